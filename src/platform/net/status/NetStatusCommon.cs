/*
 * Keeps the online flag and raises its events, whoever reports: a subclass through ActiveCheck, or
 * callers through the Notify methods. Each report ends in the IsOnline setter, except a success
 * that proves nothing. Beside that, one request at a time is timed, from NotifyRequestStarted to
 * the next success or error, to tell whether the network is slow. The periodic series calls
 * ActiveCheck, waits, and repeats until it is stopped or replaced. After disposal reports are
 * ignored and the state reads as offline.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>What all ways of watching the network share: the state with its events, and how fast it answers. For the
/// main thread.</summary>
public abstract class NetStatusCommon(NetSettings settings, ThreadDispatcherBase threadDispatcher) : NetStatusBase
{
    private bool online;
    private bool firstCheckPerformed;

    /// <summary>The series of checks that runs now.</summary>
    private object? periodicCheck;

    /// <summary>Whether a request is being timed; one at a time is.</summary>
    private bool checkingRequest;

    /// <summary>When the timed request begins to count as slow.</summary>
    private TimeSpan lagTime = TimeSpan.MaxValue;

    /// <summary>
    /// The verdict on the last request that ended; it stands until the next report.
    /// </summary>
    private bool lagging;

    public override event EventHandler? WentOnline;

    public override event EventHandler? WentOffline;

    public override event EventHandler? StatusChanged;

    public override event EventHandler? ConnectionUpdated;

    public override event EventHandler? FirstCheckPerformed;

    public override bool IsOnline
    {
        get => !IsDisposed && online;
        set
        {
            if (!Preconditions.False(IsDisposed, "disposed"))
                return;
            var wasOnline = online;
            var isFirst = !firstCheckPerformed;
            // Both fields change before any event is raised, so handlers already see the new
            // state.
            online = value;
            firstCheckPerformed = true;

            Raise(ConnectionUpdated);
            if (isFirst)
                Raise(FirstCheckPerformed);
            // The flag starts as false, so a first report of false raises ConnectionUpdated and
            // FirstCheckPerformed, but not WentOffline.
            if (value == wasOnline)
                return;
            Raise(value ? WentOnline : WentOffline);
            Raise(StatusChanged);
        }
    }

    /// <summary>
    /// Slow if the last finished request was, or if the one being timed has already passed its
    /// limit, though no answer has come yet.
    /// </summary>
    public override bool IsLagging => !IsDisposed && (lagging || (checkingRequest && IsLate));

    protected NetSettings Settings { get; } = settings;

    protected ThreadDispatcherBase ThreadDispatcher { get; } = threadDispatcher;

    protected bool IsDisposed { get; private set; }

    protected bool IsCheckingPeriodically => periodicCheck is not null;

    private bool IsLate => Now >= lagTime;

    /// <summary>A clock that never jumps.</summary>
    private static TimeSpan Now => TimeUtil.Clock.GetElapsedTime(0);

    public override Task WaitUntilOnline() => IsDisposed || online
        ? Task.CompletedTask
        : NextRaise(handler => WentOnline += handler, handler => WentOnline -= handler);

    /// <summary>
    /// On disposal the action is not called at all; otherwise it gets false when the time-out comes
    /// first.
    /// </summary>
    public override Task RunWhenOnline(Action<bool> action, TimeSpan timeout) => IsDisposed
        ? Task.CompletedTask
        : WaitUntilOnline().CallbackWithTimeout((_, timedOut) => action(!timedOut), timeout, ThreadDispatcher);

    public override Task WaitForFirstCheck() => IsDisposed || firstCheckPerformed
        ? Task.CompletedTask
        : NextRaise(handler => FirstCheckPerformed += handler, handler => FirstCheckPerformed -= handler);

    public override void StartPeriodicCheck()
    {
        // The new object is stored before the call starts, so the loop finds its own series in the
        // field at its first test.
        if (Preconditions.False(IsDisposed, "disposed") && !IsCheckingPeriodically)
            _ = CheckPeriodically(periodicCheck = new());
    }

    public override void StopPeriodicCheck() => periodicCheck = null;

    public override void NotifyRequestStarted(TimeSpan timeout)
    {
        if (IsDisposed || checkingRequest || timeout <= TimeSpan.Zero)
            return;
        checkingRequest = true;
        // With a time-out of 10 seconds and a fraction of 0.5, the request counts as slow from 5
        // seconds after now.
        lagTime = Now + timeout * Settings.LagSignalThresholdFraction;
    }

    public override void NotifyRequestSuccess() => NotifyRequestSuccess(new(null, null));

    public override void NotifyRequestSuccess(WebRequestEventArgs args)
    {
        if (IsDisposed)
            return;
        // What has not left this machine proves nothing.
        if (args.Request?.Url?.StartsWith("file://", StringComparison.OrdinalIgnoreCase) != true
            && args.Result?.ErrorInfo?.Error.ErrorType is not (WebError.BadRequest or WebError.Canceled))
            IsOnline = true;
        checkingRequest = false;
        // Compares the moment of this report with the limit set at the start: a limit at 5 seconds
        // and an answer after 6 leave lagging true. The limit starts at the greatest value, so
        // nothing is late before a first request was timed.
        lagging = IsLate;
    }

    public override void NotifyRequestError()
    {
        if (IsDisposed)
            return;
        IsOnline = false;
        checkingRequest = false;
        lagging = false;
    }

    protected abstract Task ActiveCheck();

    protected override void Dispose(bool disposing)
    {
        IsDisposed = true;
        periodicCheck = null;
    }

    protected void Raise(EventHandler? handlers) =>
        EventsUtil.SafeInvoke(handlers, Log<NetStatusCommon>.Instance, this, EventArgs.Empty);

    /// <summary>
    /// Gives a task that ends at the next raise of an event. The handler removes itself first,
    /// because a second SetResult would throw.
    /// </summary>
    private static Task NextRaise(Action<EventHandler> subscribe, Action<EventHandler> unsubscribe)
    {
        var source = new TaskCompletionSource();
        subscribe(End);
        return source.Task;

        void End(object? sender, EventArgs args)
        {
            unsubscribe(End);
            source.SetResult();
        }
    }

    /// <summary>
    /// The object stands for one run of the loop. Stopping and starting again during a delay puts
    /// another object in the field, so the old loop ends when it wakes and two never go on side by
    /// side.
    /// </summary>
    private async Task CheckPeriodically(object series)
    {
        while (periodicCheck == series)
        {
            await ActiveCheck();
            // A check may take long; if the series was stopped meanwhile, there is no point in
            // waiting once more.
            if (periodicCheck == series)
                await TaskUtil.Delay(Settings.PeriodicCheckDelayTimeSpan, ThreadDispatcher);
        }
    }
}
