/*
 * Carries out one HTTP exchange, following redirects itself. The caller sets address, headers,
 * body and limits, then calls Send, which starts Exchange on a worker thread; from then on the
 * caller watches IsDone. Exchange gets the response from Answer and the body from Download, and
 * turns each failure into Error and RequestError instead of letting it escape.
 */
using System.Net.Http;
using System.Threading;
using Engine;
using Norvo.Core.Util;

namespace Norvo.Core.Net.EngineWebRequestImplementation;

/// <summary>The exchange itself. It runs on worker threads and wakes the main thread when it is done.</summary>
public sealed class EngineWebRequestProxy : IEngineWebRequestProxy
{
    private const int MostRedirects = 10;

    private readonly Dictionary<string, string> headers = [];
    private string url = "";
    private HttpMethod method = HttpMethod.Get;
    private CancellationTokenSource? cancellation;
    private Dictionary<string, string>? responseHeaders;

    /// <summary>Set last: who sees it sees all the rest.</summary>
    private volatile bool isDone;

    public byte[]? UploadData { get; set; }

    public byte[]? DownloadData { get; private set; }

    public int MostDownloadBytes { get; set; }

    public float UploadProgress { get; private set; }

    public float DownloadProgress { get; private set; }

    public long ResponseCode { get; private set; }

    public string? Error { get; private set; }

    public EngineWebRequestError RequestError { get; private set; }

    public bool IsDone => isDone;

    public int Timeout { get; set; }

    public bool IsTimedOut => isDone && RequestError == EngineWebRequestError.Timeout;

    public static IEngineWebRequestProxy CreateProxy() => new EngineWebRequestProxy();

    public void InitializeEngineWebRequestProxy(string url, string method) =>
        (this.url, this.method) = (url, new(method));

    public IReadOnlyDictionary<string, string>? GetResponseHeaders() => responseHeaders;

    public void SetRequestHeader(string name, string value) => headers[name] = value;

    public void Send()
    {
        // The limit is in whole seconds and covers everything, redirects and download included;
        // zero or less starts no clock.
        cancellation = Timeout > 0 ? new(TimeSpan.FromSeconds(Timeout), TimeUtil.Clock) : new();
        var token = cancellation.Token;
        Task.Run(() => Exchange(token));
    }

    /// <summary>Breaks off what still runs.</summary>
    public void Dispose() => cancellation?.CancelAsync();

    private async Task Exchange(CancellationToken token)
    {
        try
        {
            using var response = await Answer(token);
            // The body comes before status and headers, so an exchange that breaks off during the
            // download leaves ResponseCode at 0 and the headers null.
            DownloadData = await Download(response, token);
            // Repeated values of one header are joined: "a" and "b" become "a, b".
            responseHeaders = response.Headers.Concat(response.Content.Headers)
                .ToDictionary(each => each.Key, each => string.Join(", ", each.Value));
            ResponseCode = (int)response.StatusCode;
            if (ResponseCode >= 400)
            {
                Error = $"HTTP/{response.Version} {ResponseCode} {response.ReasonPhrase}";
                RequestError = EngineWebRequestError.GenericHttpError;
            }
        }
        catch (Exception e)
        {
            // The token is asked first, because a cancellation can surface as different
            // exceptions. Dispose cancels the same token as the clock, so both end as TimedOut.
            // Whatever is not a TransferException, such as a stream that breaks, counts as a lost
            // connection.
            var failure = token.IsCancellationRequested
                ? TransferException.TimedOut
                : e as TransferException ?? TransferException.ConnectionLost;
            Error = failure.Message;
            RequestError = failure.Error;
        }
        // The clock of the time-out need not run on.
        cancellation!.CancelAfter(System.Threading.Timeout.InfiniteTimeSpan);
        isDone = true;
        // The empty action only makes the main loop turn. It is posted after isDone is set, so
        // that the woken loop finds the exchange done.
        Application.MainOrNull?.Loop.Post(static () => { });
    }

    private async Task<HttpResponseMessage> Answer(CancellationToken token)
    {
        if (Reachability.IsCutOff)
            throw TransferException.NoNetwork;
        var call = new HttpCall(method, new(url), headers, UploadData ?? []);
        for (var redirects = 0; ; redirects++)
        {
            // Stands inside the loop so that each redirect is checked too: one that leads from
            // https to plain http on another machine is refused.
            if (!ThisMachine.Trusts(call.Address))
                throw TransferException.AddressNotAllowed;
            using var content = new UploadContent(call.Body, progress => UploadProgress = progress);
            using var message = call.ToMessage(content);
            var response = await Answer(message, token);
            // At most eleven requests go out, the first and ten redirects. The answer to the
            // eleventh is returned as it is, even if it redirects again.
            if (redirects == MostRedirects || call.Following(response) is not { } next)
                return response;
            response.Dispose();
            call = next;
        }
    }

    private static async Task<HttpResponseMessage> Answer(HttpRequestMessage message, CancellationToken token)
    {
        try
        {
            // Returns as soon as the headers are there, which lets Download read the body piece by
            // piece and stop at the limit.
            return await HttpConnections.Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, token);
        }
        catch (HttpRequestException e)
        {
            throw TransferException.From(e, message.RequestUri!);
        }
    }

    private async Task<byte[]> Download(HttpResponseMessage response, CancellationToken token)
    {
        // Without a declared length the limit takes its place, so progress is then measured
        // against the limit: 1000 bytes of 4000 allowed show as 0.25.
        var length = response.Content.Headers.ContentLength ?? MostDownloadBytes;
        await using var stream = await response.Content.ReadAsStreamAsync(token);
        using var body = new MemoryStream();
        var piece = new byte[32 * 1024];
        int count;
        do
        {
            // A declared length above the limit is refused before any of the body is read. An
            // undeclared one is noticed after at most one piece too much; a body of exactly the
            // limit passes.
            if (Math.Max(length, body.Length) > MostDownloadBytes)
                throw TransferException.TooLarge;
            count = await stream.ReadAsync(piece, token);
            body.Write(piece, 0, count);
            DownloadProgress = (float)body.Length / Math.Max(1, length);
        }
        while (count > 0);
        return body.ToArray();
    }
}
