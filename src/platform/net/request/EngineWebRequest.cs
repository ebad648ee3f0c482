/*
 * Sends one request and repeats it while its connection fails and retries remain. Send checks the
 * preconditions, lets the rewrite hook change the request, parses the URL and awaits SendRequest,
 * which runs one EngineWebRequestWrapper after another. The last attempt is turned into a
 * WebResult by GetResult, GivenUp or TimedOut, with the error classes taken from GetWebError. An
 * object can be sent once. Dispose may come in the middle of an attempt; the loop notices it
 * through the disposed flag and the caller gets a Canceled result.
 */
using System.Text.RegularExpressions;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.Net.EngineWebRequestImplementation;

/// <summary>A request over the real network. When its connection fails it is sent again, so servers must bear to get
/// the same request twice.</summary>
public sealed partial class EngineWebRequest : WebRequestBase
{
    private readonly Action<WebRequestBase>? rewriteHook;
    private readonly Func<IEngineWebRequestProxy>? createEngineWebRequestProxy;
    /// <summary>
    /// Counts the repeats, not the attempts: 2 allows three attempts in all.
    /// </summary>
    private readonly int maxRetries;
    private EngineWebRequestWrapper? engineWebRequestWrapper;
    private bool holdCompletion;
    private bool disposed;

    public EngineWebRequest(
        Action<WebRequestBase>? rewriteHook, NetSettings settings,
        Func<IEngineWebRequestProxy>? createEngineWebRequestProxy = null)
    {
        this.rewriteHook = rewriteHook;
        this.createEngineWebRequestProxy = createEngineWebRequestProxy;
        TimeoutTimeSpan = settings.DefaultTimeoutTimeSpan;
        ProgressTimeoutTimeSpan = settings.DefaultProgressTimeoutTimeSpan;
        maxRetries = settings.MaxInternalErrorRetries;
    }

    /// <summary>Raised for each connection that failed.</summary>
    public event EventHandler<InternalWebErrorEventArgs>? OnInternalWebError;

    public override bool HoldCompletion
    {
        get => holdCompletion;
        set
        {
            // Kept for attempts still to come, which copy it when they are made; the current one
            // is told directly.
            holdCompletion = value;
            if (WebRequest is { } attempt)
                attempt.HoldCompletion = value;
        }
    }

    /// <summary>
    /// Drops back when a new attempt begins, and is 0 before the first one and after disposal.
    /// </summary>
    public override float Progress => WebRequest?.DownloadProgress ?? 0;

    public override float UploadProgress => WebRequest?.UploadProgress ?? 0;

    /// <summary>The latest attempt.</summary>
    public EngineWebRequestWrapper? WebRequest => disposed ? null : engineWebRequestWrapper;

    /// <summary>
    /// A limit of zero or less means none. With TimeoutExcludesPreparationTasks the age of the
    /// request is not held against the limit, and each attempt gets the whole of it.
    /// </summary>
    private bool IsTimeLimited => TimeoutTimeSpan > TimeSpan.Zero && !TimeoutExcludesPreparationTasks;

    private bool IsTimeUsedUp => IsTimeLimited && AgeTimeSpan >= TimeoutTimeSpan;

    public override bool HasSent() => !disposed && base.HasSent();

    public override async Task<WebResult> Send()
    {
        MultiPreconditions preconditions = default;
        preconditions.False(disposed, "disposed");
        // Asks the base because the override here answers false once the request is disposed.
        preconditions.False(base.HasSent(), "sent");
        preconditions.NotNullOrEmpty(Url, "No URL specified for web request.");
        if (!preconditions.IsSuccessful)
            return Failure(WebError.UnknownError, preconditions.ErrorMessage);
        try
        {
            MarkSent();
            // Runs before the URL is parsed, so that an address changed by the hook is the one
            // that is used.
            rewriteHook?.Invoke(this);
            if (!Uri.TryCreate(Url, UriKind.Absolute, out var address))
                return Failure(WebError.UnknownError, $"The URL given was not valid: {Secrets.HideInUrl(Url)}.");
            RaiseStarted();
            return await SendRequest(address);
        }
        catch (OperationCanceledException)
        {
            // SendRequest throws this when it finds the request disposed; the caller gets a result
            // to read instead of an exception.
            return Failure(WebError.Canceled, "Request canceled.");
        }
        catch (Exception e)
        {
            return Failure(WebError.UnknownError, e.Message, e);
        }
    }

    /// <summary>For the log: without secrets, and of the body only its length.</summary>
    public override string ToString()
    {
        var body = Bytes is null ? "" : $"  Payload: {Bytes.Length} bytes";
        return $"{Method} {Secrets.HideInUrl(Url)}{body}\n{Secrets.HideInHeaders("request", Headers)}";
    }

    protected override void Dispose(bool disposing)
    {
        if (disposed)
            return;
        engineWebRequestWrapper?.Dispose();
        disposed = true;
        DropSubscribers();
        OnInternalWebError = null;
    }

    private static string Seconds(TimeSpan time) => $"{ConvertInvariant.ToString(time.TotalSeconds)} seconds";

    /// <summary>The status, wherever the attempt has it.</summary>
    private static int StatusOf(EngineWebRequestWrapper attempt)
    {
        // Sources in order of rank: the response code, then the STATUS header, then an error such
        // as "404: Not Found", whose first three characters are taken. The length check keeps
        // error[3] within the text. Negative or unreadable numbers end as 0, which means no
        // status.
        if (attempt.ResponseCode > 0)
            return attempt.ResponseCode;
        var text = attempt.Error is { Length: >= 5 } error && error[3] == ':' ? error[..3] : null;
        // "HTTP/1.1 404 Not Found" yields 404; a line that does not match is parsed as a bare
        // number.
        if (attempt.ResponseHeaders?.TryGetValue("STATUS", out var line) == true)
            text = StatusRegex().Match(line) is { Success: true } match ? match.Groups[1].Value : line;
        return StringUtil.TryParseInvariant(text, out int code) ? Math.Max(0, code) : 0;
    }

    [GeneratedRegex("HTTP.* ([0-9]+)")]
    private static partial Regex StatusRegex();

    private async Task<WebResult> SendRequest(Uri address)
    {
        // With maxRetries at 2 the attempts run with retries at 2, 1 and 0, and a connection lost
        // at 0 is given up. The loop has no condition of its own and ends by return or exception.
        for (var retries = maxRetries; ; retries--)
        {
            if (disposed)
                throw new OperationCanceledException();
            if (IsTimeUsedUp)
                return TimedOut();
            // All attempts share one limit: of 30 seconds, a request aged 12.4 has 17.6 left,
            // which is passed on as 18. Rounding up keeps a rest of 0.3 seconds from becoming 0,
            // which EngineWebRequestProxy treats as no limit.
            var remaining = IsTimeLimited ? TimeoutTimeSpan - AgeTimeSpan : TimeoutTimeSpan;
            using var attempt = engineWebRequestWrapper = new(
                address.AbsoluteUri, Method, Headers, Bytes, createEngineWebRequestProxy)
            {
                HoldCompletion = HoldCompletion,
                MostAnswerBytes = MostAnswerBytes,
                RequestTimeout = (int)Math.Ceiling(remaining.TotalSeconds),
                ProgressTimeout = (float)ProgressTimeoutTimeSpan.TotalSeconds,
            };

            var isFinished = await attempt.Run();
            // Goes back to the check at the top of the loop, which throws; the outcome of a
            // disposed request is not looked at.
            if (disposed)
                continue;
            var isConnectionLost =
                isFinished && IsRetryableLowLevelNetworkError(attempt.Error, attempt.RequestError);
            if (isConnectionLost)
            {
                // Listeners hear of the last failure too; the final argument tells them whether
                // retries were left.
                EventsUtil.SafeInvoke(
                    OnInternalWebError, Log<EngineWebRequest>.Instance, this,
                    new InternalWebErrorEventArgs(this, attempt.Error, retries > 0));
                if (retries > 0)
                    continue;
            }

            // The order matters: a time-out outranks whatever error text came with it. An attempt
            // that neither finished nor timed out was stopped for lack of progress.
            var result = attempt.IsWebRequestTimedOut() ? TimedOut()
                : isConnectionLost ? GivenUp(attempt)
                : isFinished ? GetResult(attempt)
                : Failure(
                    WebError.ProgressTimeout,
                    $"Request made no progress for {Seconds(ProgressTimeoutTimeSpan)} and timed out.");
            RaiseEnded(result);
            return result;
        }
    }

    private WebResult GetResult(EngineWebRequestWrapper attempt)
    {
        var error = GetWebError(attempt);
        var status = StatusOf(attempt);
        // The body of an error answer is kept, since it may explain the error; the remains of a
        // transfer that failed under another status are dropped.
        var bytes = status > 399 || error == WebError.None ? attempt.DownloadedBytes : null;
        var response = new BasicWebResponse(status, null, bytes, attempt.ResponseHeaders);
        if (Bytes is not null)
            NetworkProfiler.RegisterNetworkOutgoingTransfer(attempt.Url, (ulong)Bytes.Length);
        NetworkProfiler.RegisterNetworkIncomingTransfer(attempt.Url, (ulong)(bytes?.Length ?? 0));

        bool isRetryable;
        // A known error without an error status is judged by its kind, and success passes here
        // too, with None and no retry. UnknownError with 404 goes to the next branch and becomes
        // Status; so does a Timeout that came with 503, because the server did answer.
        if (error != WebError.UnknownError
            && response.HtmlStatusCategory is not (HtmlStatusCategory.ClientError or HtmlStatusCategory.ServerError))
        {
            isRetryable = error is WebError.Timeout or WebError.NoDns or WebError.NoInternet;
        }
        else if (response.HtmlStatus is not (HtmlStatus.Ok or HtmlStatus.Empty))
        {
            error = WebError.Status;
            isRetryable = HtmlStatusUtils.IsRetryable(response.HtmlStatus);
        }
        else
        {
            // The status is fine but the error unknown: it counts as a time-out if the limit has
            // passed by now, else it stays unknown and is not worth a retry.
            isRetryable = IsTimeUsedUp;
            error = isRetryable ? WebError.Timeout : error;
        }
        return error == WebError.None ? new(this, response) : new(this, response, isRetryable, error, attempt.Error);
    }

    private WebResult GivenUp(EngineWebRequestWrapper attempt)
    {
        var message = $"Gave up retrying after low-level network error: {attempt.Error}";
        Log<EngineWebRequest>.Warn(message);
        // Keeps the class of the last error, so that callers can still tell a missing network from
        // a failed handshake.
        return Failure(GetWebError(attempt), message);
    }

    private WebResult TimedOut() =>
        Failure(WebError.Timeout, $"Request timed out after {Seconds(TimeoutTimeSpan)}.");

    /// <summary>A failure without an answer, worth another try.</summary>
    private WebResult Failure(WebError error, string message, Exception? exception = null) =>
        new(this, null, isRetryable: true, error, message, exception: exception);
}
