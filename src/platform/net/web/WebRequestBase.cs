using System.Text;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>A request: filled in, sent once, disposed by whoever asked for it. Its task always ends with a
/// result.</summary>
public abstract class WebRequestBase : IDisposable
{
    private long? sentTimestamp;

    public event EventHandler<WebRequestEventArgs>? OnRequestStarted;

    public event EventHandler<WebRequestEventArgs>? OnError;

    public event EventHandler<WebRequestEventArgs>? OnSuccess;

    public virtual string? Url { get; set; }

    public virtual WebMethod Method { get; set; }

    public virtual Dictionary<string, string> Headers { get; } = [];

    /// <summary>The form that the body was made of.</summary>
    public Dictionary<string, string>? Parameters { get; set; }

    /// <summary>Time since it was sent.</summary>
    public virtual TimeSpan AgeTimeSpan =>
        sentTimestamp is { } sent ? TimeUtil.Clock.GetElapsedTime(sent) : TimeSpan.Zero;

    /// <summary>Zero is no time-out.</summary>
    public virtual TimeSpan TimeoutTimeSpan { get; set; }

    /// <summary>How long it may stand still; zero is for ever.</summary>
    public virtual TimeSpan ProgressTimeoutTimeSpan { get; set; }

    /// <summary>Gives every attempt the whole time, not what the ones before have left.</summary>
    public virtual bool TimeoutExcludesPreparationTasks { get; set; }

    public virtual byte[]? Bytes { get; set; }

    /// <summary>A longer answer is refused.</summary>
    public virtual int MostAnswerBytes { get; set; } = 64 * 1024 * 1024;

    /// <summary>The body as text.</summary>
    public virtual string? Text
    {
        get => Bytes is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
        set => Bytes = value is null ? null : Encoding.UTF8.GetBytes(value);
    }

    /// <summary>Keeps back the answer that has come, to try out slow networks.</summary>
    public virtual bool HoldCompletion { get; set; }

    /// <summary>The share of the answer that has come.</summary>
    public abstract float Progress { get; }

    public abstract float UploadProgress { get; }

    public abstract Task<WebResult> Send();

    public virtual bool HasSent() => sentTimestamp is not null;

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);

    protected void MarkSent() => sentTimestamp = TimeUtil.Clock.GetTimestamp();

    protected void RaiseStarted() => Raise(OnRequestStarted, null);

    protected void RaiseEnded(WebResult result) => Raise(result.PeekSuccessful() ? OnSuccess : OnError, result);

    protected void DropSubscribers() => OnRequestStarted = OnError = OnSuccess = null;

    private void Raise(EventHandler<WebRequestEventArgs>? handlers, WebResult? result) =>
        EventsUtil.SafeInvoke(handlers, Log<WebRequestBase>.Instance, this, new WebRequestEventArgs(result, this));
}
