/*
 * Drives one attempt through a proxy that does the actual exchange. The constructor hands the
 * proxy its address, method, body and headers; Run then sends it and looks once a tick until there
 * is an answer, a time-out or a disposal. After that the properties are read for the outcome. A
 * made-up answer from FakeResponse ends the wait and takes precedence over the proxy's error,
 * headers and body wherever it has a value. Once disposed, most getters return neutral values
 * instead of asking the proxy.
 */
using System.Text;
using Engine;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Net.EngineWebRequestImplementation;

/// <summary>One attempt of a request. Its answer can be made up, to try out what follows.</summary>
public sealed class EngineWebRequestWrapper : IDisposable
{
    private readonly IEngineWebRequestProxy proxy;
    private (string? Error, IReadOnlyDictionary<string, string>? Headers, string? Text)? fake;
    /// <summary>
    /// Counts from construction, not from Run, until the first change of progress sets it anew.
    /// </summary>
    private long lastProgressChangeTime = TimeUtil.Clock.GetTimestamp();
    private float lastProgress;
    private bool disposed;

    public EngineWebRequestWrapper(
        string url, WebMethod method, IReadOnlyDictionary<string, string> headers, byte[]? bytesToUpload,
        Func<IEngineWebRequestProxy>? createEngineWebRequestProxy)
    {
        Url = url;
        proxy = (createEngineWebRequestProxy ?? EngineWebRequestProxy.CreateProxy)();
        // The proxy has to know address and method before it is given body, headers or limits.
        proxy.InitializeEngineWebRequestProxy(url, method.ToString().ToUpperInvariant());
        proxy.UploadData = bytesToUpload;
        foreach (var (name, value) in headers)
            proxy.SetRequestHeader(name, value);
    }

    public string Url { get; }

    public bool HoldCompletion { get; set; }

    /// <summary>Seconds; 0 is for ever.</summary>
    public float ProgressTimeout { get; set; }

    /// <summary>Whole seconds; 0 is no time-out.</summary>
    public int RequestTimeout
    {
        get => disposed ? 0 : proxy.Timeout;
        set
        {
            if (!disposed)
                proxy.Timeout = value;
        }
    }

    public int MostAnswerBytes { set => proxy.MostDownloadBytes = value; }

    public string? Error => disposed ? null : fake?.Error ?? proxy.Error;

    public EngineWebRequestError RequestError => disposed ? EngineWebRequestError.Unknown : proxy.RequestError;

    public IReadOnlyDictionary<string, string>? ResponseHeaders =>
        disposed ? null : fake?.Headers ?? proxy.GetResponseHeaders();

    /// <summary>
    /// The made-up text is looked at before the disposed flag, so it can still be read after
    /// disposal, unlike the bytes of the proxy.
    /// </summary>
    public byte[]? DownloadedBytes =>
        fake?.Text is { } text ? Encoding.UTF8.GetBytes(text) : disposed ? null : proxy.DownloadData;

    public int ResponseCode => disposed ? 0 : (int)proxy.ResponseCode;

    public float DownloadProgress => disposed ? 0 : proxy.DownloadProgress;

    public float UploadProgress => disposed ? 0 : proxy.UploadProgress;

    /// <summary>
    /// A made-up answer counts even while HoldCompletion is set; that flag holds back only a real
    /// one.
    /// </summary>
    private bool IsFinished => fake is not null || (!disposed && proxy.IsDone && !HoldCompletion);

    /// <summary>
    /// The sum lets movement in either direction count as progress.
    /// </summary>
    public float GetProgress() => DownloadProgress + UploadProgress;

    public bool IsWebRequestTimedOut() => !disposed && proxy.IsTimedOut;

    public bool IsWebRequestProgressTimedOut() => ProgressTimeout > 0
        && TimeUtil.Clock.GetElapsedTime(lastProgressChangeTime).TotalSeconds > ProgressTimeout;

    /// <summary>Ends on the main thread; true when an answer or an error has come.</summary>
    public async Task<bool> Run()
    {
        if (!disposed)
            await EngineTaskUtil.RunEngineCoroutine(WaitForEnd());
        return IsFinished;
    }

    public void FakeResponse(string? error, IReadOnlyDictionary<string, string>? responseHeaders, string? text)
    {
        if (!disposed)
            fake = (error, responseHeaders, text);
    }

    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        proxy.Dispose();
    }

    private IEnumerator<Wait?> WaitForEnd()
    {
        var hasEnded = false;
        try
        {
            // Sends even when an answer was made up beforehand; the loop below is then skipped at
            // once.
            proxy.Send();
            while (!disposed && !IsFinished && !IsWebRequestTimedOut() && !IsWebRequestProgressTimedOut())
            {
                yield return null;
                var progress = GetProgress();
                // Without movement the time stamp stays as it is, so the stall keeps growing
                // towards ProgressTimeout.
                if (progress == lastProgress)
                    continue;
                lastProgress = progress;
                lastProgressChangeTime = TimeUtil.Clock.GetTimestamp();
            }
            // Reached on a time-out too, so the proxy stays open and the caller can still ask
            // which limit was hit. Only an exception or an early stop leaves this false.
            hasEnded = true;
        }
        finally
        {
            // Whoever stops this before its time wants no connection left behind.
            if (!hasEnded)
                Dispose();
        }
    }
}
