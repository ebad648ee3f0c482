/*
 * Adds the headers to a request, sends it through the web client and turns the outcome into a
 * ServiceClientResult. DoRequest puts in who is asking and hands over to DoSimpleRequest, which
 * checks the address, builds the body and goes on to Send. On the way back DoRequest shows the
 * response to NoticeEndOfSession, which raises the events when a 403 says that the session is
 * over. The request counter, its value at the last OnReady and the valid flag are shared between
 * calls, and keep a late answer for an old session from ending the new one.
 */
using System.IO.Compression;
using System.Text;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Norvo.Mvt.Services.Common;

/// <summary>Sends the requests over HTTP, and notices when the servers have ended the player's session.</summary>
public class ServiceClient(WebClientBase webClient, ServicesSettings settings, DeviceInfoBase deviceInfo)
    : ServiceClientCommon
{
    private const string AccountNotFound = "wux.account.accountNotFound";

    /// <summary>
    /// Settings gives null after disposal; the requests read this field, so one still under way
    /// keeps its settings.
    /// </summary>
    private readonly ServicesSettings ownSettings = settings;
    private int currentRequestId;

    /// <summary>The first request that can have gone out with the present session.</summary>
    private int sessionRestoredRequestId;

    private bool isSessionValid;

    public override ServicesSettings? Settings => Preconditions.False(IsDisposed, "disposed") ? ownSettings : null;

    protected override async Task<ServiceClientResult<string>> DoRequest(
        string uri, WebMethod method, string? jsonStr, ServiceSession? session, ServicesSettings? settings,
        Headers? headers)
    {
        settings ??= ownSettings;
        var allHeaders = Copy(headers);
        allHeaders["app-id"] = settings.NorvoAppId ?? "";
        var speaker = session ?? Session;
        // Speaking for the app drops even a session given with the request. With no speaker, the
        // check after the answer leaves the player's session alone.
        if (IsInternalAuth || settings.ForceInternalAuth)
        {
            allHeaders["auth-type"] = "app";
            speaker = null;
        }
        else if (speaker is { HasToken: true })
        {
            allHeaders["Authorization"] = $"token {speaker.Token}";
            allHeaders["network-id"] = ConvertInvariant.ToString((int)speaker.Snid);
        }

        // Has to be read before the call, which raises the counter. If OnReady ran at 3, an answer
        // to request 2 belongs to an earlier session and is ignored.
        var requestId = currentRequestId;
        var result = await DoSimpleRequest(uri, method, jsonStr, allHeaders, settings);
        if (session is null && speaker is not null && requestId >= sessionRestoredRequestId)
            NoticeEndOfSession(result.Response);
        return result;
    }

    protected override async Task<ServiceClientResult<string>> DoSimpleRequest(
        string uri, WebMethod method, string? jsonStr, Headers? headers, ServicesSettings? settings)
    {
        settings ??= ownSettings;
        // "/a" and "a" lead to the same address. Nothing is put in between, so the slash has to
        // come from NorvoServiceUrl.
        var url = settings.NorvoServiceUrl + (uri.StartsWith('/') ? uri[1..] : uri);
        var isTrusted = Uri.TryCreate(url, UriKind.Absolute, out var address) && ThisMachine.Trusts(address);
        if (!Preconditions.True(
            isTrusted, "'{0}' is neither encrypted nor on this machine", isTrusted ? url : Secrets.HideInUrl(url)))
            return new(TransportError.PreconditionFailed, errorMessage: "The address of the service can't be trusted");

        // A GET drops its text without a word.
        var body = method == WebMethod.Get || jsonStr is null ? null : Encoding.UTF8.GetBytes(jsonStr);
        var compressed = body?.Length >= settings.MinimumCompressionLength ? Compress(body) : null;
        if (webClient.CreateRequest(method, url, compressed ?? body) is not { } request)
            return new(TransportError.PreconditionFailed, errorMessage: "The web client is disposed");

        var allHeaders = Copy(headers);
        if (body is not null)
            allHeaders.TryAdd("Content-Type", "application/json");
        if (compressed is not null)
        {
            if (allHeaders.ContainsKey("Content-Encoding"))
                Log<ServiceClient>.Warn("Overwriting the provided Content-Encoding headers with gzip.");
            allHeaders["Content-Encoding"] = "gzip";
        }
        // The web client repeats what got lost; by this the servers know a change that they have made already.
        if (method != WebMethod.Get)
            allHeaders.TryAdd("Request-Id", $"{Guid.NewGuid()}");
        // Keeps the id that DoRequest or the caller has set, whereas client-id below replaces the
        // caller's.
        allHeaders.TryAdd("app-id", settings.NorvoAppId ?? "");
        allHeaders["client-id"] = ConvertInvariant.ToString((int)deviceInfo.ClientId);
        if (JtAppLoadId is { } appLoadId)
            allHeaders["Jt-App-Load-Id"] = ConvertInvariant.ToString(appLoadId);
        foreach (var (name, value) in allHeaders)
            request.Headers[name] = value;
        request.TimeoutExcludesPreparationTasks = settings.TimeoutExcludesPreparationTasks;
        // Comes after the refusals above, so only requests that are really sent get a number.
        currentRequestId++;
        return await Send(request, settings);
    }

    protected override void OnReady()
    {
        isSessionValid = true;
        sessionRestoredRequestId = currentRequestId;
    }

    /// <summary>The caller's headers stay as they are, and names differ by more than their case.</summary>
    protected static Dictionary<string, string> Copy(Headers? headers)
    {
        var copy = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            copy[name] = value;
        return copy;
    }

    /// <summary>Null when that saves nothing.</summary>
    private static byte[]? Compress(byte[] body)
    {
        using var compressed = new MemoryStream();
        // The inner block closes the gzip stream before the length is read, as its last bytes are
        // written only then; leaveOpen keeps the memory stream usable.
        using (var gzip = new GZipStream(compressed, CompressionLevel.Fastest, leaveOpen: true))
            gzip.Write(body);
        return compressed.Length < body.Length ? compressed.ToArray() : null;
    }

    private async Task<ServiceClientResult<string>> Send(WebRequestBase request, ServicesSettings settings)
    {
        var sending = request.Send();
        var isInTime = new TaskCompletionSource<bool>();
        // SetResult throws when called twice, so the callback may come only once.
        _ = sending.CallbackWithTimeout(
            (_, isTimedOut) => isInTime.SetResult(!isTimedOut),
            settings.ServiceTimeoutTimeSpan, settings.ThreadDispatcher);
        // The request isn't cancelled here; its later answer is just not looked at.
        if (!await isInTime.Task)
            return new(TransportError.Timeout, request, isRetryable: true);
        // Must come before the await, which would throw for a cancelled task.
        if (sending.IsCanceled)
            return new(TransportError.Unknown, request, errorMessage: "Web request canceled.");

        var answer = await sending;
        if (!answer.IsSuccessful)
            return Failure("Web request error.", answer.ErrorInfo);
        return string.IsNullOrEmpty(answer.Response?.Text) && !ownSettings.AllowNullHttpResponses
            ? Failure("Response text is null, which is not allowed by ServicesSettings.", null)
            : new(answer.Response?.Text, request, answer.Response);

        // Passes the response on even in a failure, because DoRequest looks there for the 403 that
        // ends a session.
        ServiceClientResult<string> Failure(string message, ErrorInfo? reason) =>
            new(TransportError.InternalError, request, answer.Response, message, reason, answer.IsRetryable);
    }

    /// <summary>Once for each session.</summary>
    private void NoticeEndOfSession(IWebResponse? response)
    {
        if (!isSessionValid || response is not { Status: 403 })
            return;
        var error = PbrErrorUtils.GetPbrError(response);
        var message = response.GetHeader(PbrErrorUtils.MessageHeader);
        // An AuthException counts only with the message for a missing account; with another
        // message the session goes on.
        var isEnd = error is PbrError.AuthExpired or PbrError.AuthInvalidated or PbrError.NetworkTokenInvalid
            || (error is PbrError.AuthException
                && AccountNotFound.Equals(message, StringComparison.OrdinalIgnoreCase));
        if (!isEnd)
            return;
        // Cleared before the events: if a handler brings a new session and OnReady sets the flag
        // again, that must not be undone.
        isSessionValid = false;
        RaiseSessionExpired();
        RaiseAuthenticationFailed(error, message);
    }
}
