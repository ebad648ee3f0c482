/*
 * Puts a waiting line in front of another client. Requests made here are wrapped as QueuedRequest,
 * whose Send enqueues a turn through ScheduleRequest; PumpQueue hands out the turns in order while
 * a slot is free and the network is up. A request reports OnRequestBegins and OnRequestEnded
 * around its sending, and the latter pumps again, which keeps the queue moving. While offline, one
 * shared wait ends either in a new pump or in a purge of the queue.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>Something to do between two requests. <paramref name="failure"/> says that the queue was given up before.
/// </summary>
public delegate void DelayedWebRequest(bool failure);

/// <summary>Sends the requests of another client in order, a few at a time, and only while the network works. For the
/// main thread.</summary>
public sealed class QueuedWebClient(
    WebClientBase wrappedClient, NetStatusBase netStatus, NetSettings settings, ThreadDispatcherBase threadDispatcher)
    : WebClientBase
{
    public const int MaxRequestQueueSize = 256;

    /// <summary>Called when their turn comes, or with the reason why it never will.</summary>
    private readonly Queue<Action<string?>> requestQueue = new();

    /// <summary>
    /// Raised and lowered by QueuedRequest alone; a delayed request runs within its turn and takes
    /// no slot.
    /// </summary>
    private int activeRequests;
    private bool waitingForInternet;
    private bool pumpingQueue;
    private bool disposed;

    public override Action<WebRequestBase>? RewriteHook
    {
        get => wrappedClient.RewriteHook;
        set => wrappedClient.RewriteHook = value;
    }

    /// <summary>
    /// With a limit of 4, three active requests leave room for one more, and four leave none.
    /// </summary>
    public bool IsClearAndOnline => activeRequests < settings.MaxConcurrentRequests && netStatus.IsOnline;

    public override WebRequestBase? CreateRequest(string url, IReadOnlyDictionary<string, string>? parameters) =>
        Preconditions.False(disposed, "disposed") ? Wrap(wrappedClient.CreateRequest(url, parameters)) : null;

    public override WebRequestBase? CreateRequest(WebMethod method, string url, byte[]? payload) =>
        Preconditions.False(disposed, "disposed") ? Wrap(wrappedClient.CreateRequest(method, url, payload)) : null;

    public void QueueDelayedRequest(DelayedWebRequest requestFunc)
    {
        if (Preconditions.False(disposed, "disposed") & Preconditions.NotNull(requestFunc, "requestFunc"))
            ScheduleRequest(problem => EventsUtil.SafeInvoke(
                requestFunc.Invoke, Log<QueuedWebClient>.Instance, problem is not null));
    }

    /// <summary>False when the queue is full.</summary>
    internal bool ScheduleRequest(Action<string?> turn)
    {
        var hasRoom = requestQueue.Count < MaxRequestQueueSize;
        if (hasRoom)
            requestQueue.Enqueue(turn);
        PumpQueue();
        return hasRoom;
    }

    internal void OnRequestBegins() => activeRequests++;

    internal void OnRequestEnded()
    {
        activeRequests--;
        PumpQueue();
    }

    protected override void Dispose(bool disposing)
    {
        if (disposed)
            return;
        // Set before the purge, so that a failure handler cannot create new requests here.
        // Requests already running are not stopped.
        disposed = true;
        PurgeRequests("The QueuedWebClient is being disposed.");
    }

    private QueuedRequest? Wrap(WebRequestBase? request) =>
        request is null ? null : Adopt(new QueuedRequest(this, request));

    private void PumpQueue()
    {
        // A turn can lead back here by scheduling more or by ending at once. The inner call
        // returns, and the outer loop sees the change when it tests its condition again, so turns
        // do not nest.
        if (pumpingQueue || requestQueue.Count == 0)
            return;
        if (!netStatus.IsOnline)
        {
            WaitForInternet();
            return;
        }
        pumpingQueue = true;
        while (IsClearAndOnline && requestQueue.TryDequeue(out var turn))
            turn(null);
        pumpingQueue = false;
    }

    private void WaitForInternet()
    {
        var timeout = settings.WebQueueWaitForInternetTimeoutTimeSpan;
        // One wait serves the whole queue and its clock is not restarted: with a time-out of 30
        // seconds, a request that arrives 20 seconds into the wait is purged 10 seconds later.
        if (waitingForInternet)
            return;
        if (timeout == TimeSpan.Zero)
        {
            Log<QueuedWebClient>.Warn("No Internet connection.  Purging all pending requests.");
            PurgeRequests("No Internet connection, failing immediately.");
            return;
        }

        waitingForInternet = true;
        netStatus.WaitUntilOnline().CallbackWithTimeout(
            (_, _) =>
            {
                // Cleared first, so that a turn which schedules again during the pump or the purge
                // can begin a new wait.
                waitingForInternet = false;
                if (netStatus.IsOnline)
                {
                    PumpQueue();
                    return;
                }
                Log<QueuedWebClient>.Warn(
                    "No Internet connection available after {0} seconds.  Purging all pending requests.", timeout);
                PurgeRequests($"No Internet connection after {timeout}");
            },
            timeout, threadDispatcher);
    }

    /// <summary>Fails what waits now; whoever tries again at once waits anew.</summary>
    private void PurgeRequests(string message)
    {
        // Turns run foreign code that may enqueue again, and a Queue must not change while it is
        // enumerated.
        Action<string?>[] purged = [.. requestQueue];
        requestQueue.Clear();
        foreach (var turn in purged)
            turn($"Purging all web requests: {message}");
    }
}
