/*
 * Holds back a wrapped request until the owning QueuedWebClient grants it a turn. Send only hands
 * TakeTurn to the client and returns the task of sendTaskSrc; TakeTurn later sends the wrapped
 * request, or fails the task when the queue was given up. Settings and progress pass straight
 * through to the wrapped request, while its results are rebuilt to name this object as their
 * request. Once the outcome is known the object disposes itself, and the wrapped request with it.
 */
using Norvo.Core.Tasks;

namespace Norvo.Core.Net;

/// <summary>A request that waits for its turn. It is disposed when it ends.</summary>
internal sealed class QueuedRequest : WebRequestBase
{
    private readonly QueuedWebClient webClient;
    private readonly WebRequestBase wrapped;
    private readonly TaskCompletionSource<WebResult> sendTaskSrc = new();
    private bool isQueued;
    private bool disposed;

    public QueuedRequest(QueuedWebClient webClient, WebRequestBase request)
    {
        this.webClient = webClient;
        wrapped = request;
        wrapped.OnRequestStarted += (_, _) => RaiseStarted();
        // Passed on unchanged, the result would point to the wrapped request instead of the object
        // that the caller holds.
        wrapped.OnError += (_, args) => RaiseEnded(WrapResult(args.Result!));
        wrapped.OnSuccess += (_, args) => RaiseEnded(WrapResult(args.Result!));
    }

    public override string? Url
    {
        get => wrapped.Url;
        set => wrapped.Url = value;
    }

    public override WebMethod Method
    {
        get => wrapped.Method;
        set => wrapped.Method = value;
    }

    public override Dictionary<string, string> Headers => wrapped.Headers;

    public override TimeSpan AgeTimeSpan => wrapped.AgeTimeSpan;

    public override TimeSpan TimeoutTimeSpan
    {
        get => wrapped.TimeoutTimeSpan;
        set => wrapped.TimeoutTimeSpan = value;
    }

    public override TimeSpan ProgressTimeoutTimeSpan
    {
        get => wrapped.ProgressTimeoutTimeSpan;
        set => wrapped.ProgressTimeoutTimeSpan = value;
    }

    public override bool TimeoutExcludesPreparationTasks
    {
        get => wrapped.TimeoutExcludesPreparationTasks;
        set => wrapped.TimeoutExcludesPreparationTasks = value;
    }

    public override byte[]? Bytes
    {
        get => wrapped.Bytes;
        set => wrapped.Bytes = value;
    }

    public override int MostAnswerBytes
    {
        get => wrapped.MostAnswerBytes;
        set => wrapped.MostAnswerBytes = value;
    }

    public override bool HoldCompletion
    {
        get => wrapped.HoldCompletion;
        set => wrapped.HoldCompletion = value;
    }

    public override float Progress => wrapped.Progress;

    public override float UploadProgress => wrapped.UploadProgress;

    public override bool HasSent() => wrapped.HasSent();

    public override Task<WebResult> Send()
    {
        if (disposed)
            return Task.FromResult(Failure(WebError.UnknownError, "QueuedRequest is disposed"));
        if (isQueued)
            return sendTaskSrc.Task;
        isQueued = true;
        // TakeTurn may run before ScheduleRequest returns, so isQueued is set beforehand and the
        // task may already be complete here.
        if (webClient.ScheduleRequest(TakeTurn))
            return sendTaskSrc.Task;
        // With the flag cleared, a later Send can try for a place again; sendTaskSrc stays unset
        // for it.
        isQueued = false;
        return Task.FromResult(Failure(WebError.UnknownError, "QueuedRequest is overflown"));
    }

    public override string? ToString() => wrapped.ToString();

    protected override void Dispose(bool disposing)
    {
        if (disposed)
            return;
        disposed = true;
        DropSubscribers();
        wrapped.Dispose();
        // Takes effect only if no result was set before: a finished request keeps its outcome, and
        // a caller still waiting is released.
        sendTaskSrc.TrySetResult(Failure(WebError.Canceled, "Request canceled."));
    }

    private void TakeTurn(string? problem)
    {
        // A request disposed while it waited lets its turn pass without counting as active, so the
        // pump goes on to the next.
        if (disposed)
            return;
        if (problem is not null)
        {
            sendTaskSrc.TrySetResult(Failure(WebError.UnknownError, problem));
            Dispose();
            return;
        }
        webClient.OnRequestBegins();
        wrapped.Send()
            .CallbackOrForwardErrors(sendTaskSrc, ended => WrapResult(ended.Result))
            .Callback(_ =>
            {
                // The slot is given back when the wrapped send has ended, not in Dispose, so a
                // request disposed early still counts until then. OnRequestEnded comes last
                // because it may start the next request at once.
                Dispose();
                webClient.OnRequestEnded();
            });
    }

    private WebResult WrapResult(WebResult result) => result.ErrorInfo is { } error
        ? new(
            this, result.Response, result.IsRetryable, error.Error.ErrorType, error.Message, error.InnerError,
            error.Exception)
        : new(this, result.Response);

    private WebResult Failure(WebError error, string message) => new(this, null, isRetryable: true, error, message);
}
