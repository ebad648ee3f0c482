/*
 * Lets code end a request by hand, before or after it is sent. SetSuccess and SetError store an
 * ending; if Send has already made a task, that task completes, otherwise Send completes it on the
 * spot. The ended event hangs on the task, so it needs a Send.
 */
using Norvo.Core.Tasks;

namespace Norvo.Core.Net;

/// <summary>A request that touches no network: code decides how it ends.</summary>
public class WebRequestManual : WebRequestBase
{
    private TaskCompletionSource<WebResult>? sendTcs;
    private WebResult? result;
    private bool disposed;

    public WebRequestManual(WebMethod method, string url, byte[]? bytes) => (Method, Url, Bytes) = (method, url, bytes);

    public override float Progress => sendTcs is { Task.IsCompleted: true } ? 1 : 0;

    public override float UploadProgress => HasSent() ? 1 : 0;

    public override Task<WebResult> Send()
    {
        var source = sendTcs = new();
        // Attached before the start event, whose handlers may already end the request.
        source.Task.Callback(ended => RaiseEnded(ended.Result));
        RaiseStarted();
        MarkSent();
        if (result is not null)
            source.TrySetResult(result);
        return source.Task;
    }

    public void SetSuccess(IWebResponse? response) => SetResult(new(this, response));

    public void SetError(bool isRetryable, WebError error, string? message) =>
        SetResult(new(this, null, isRetryable, error, message));

    protected override void Dispose(bool disposing)
    {
        if (!disposing || disposed)
            return;
        disposed = true;
        // A request that waits ends as canceled; one that has ended keeps its task's first result.
        SetError(false, WebError.Canceled, "disposing");
    }

    private void SetResult(WebResult ending)
    {
        result = ending;
        // The first ending wins for a task, hence Try: a later one changes the stored result but
        // not the task.
        sendTcs?.TrySetResult(ending);
    }
}
