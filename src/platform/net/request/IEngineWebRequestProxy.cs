namespace Norvo.Core.Net.EngineWebRequestImplementation;

/// <summary>One exchange with a server, looked at from the main thread once a tick.</summary>
public interface IEngineWebRequestProxy : IDisposable
{
    void InitializeEngineWebRequestProxy(string url, string method);

    /// <summary>The body to send.</summary>
    byte[]? UploadData { get; set; }

    /// <summary>The body that came, once all of it is there.</summary>
    byte[]? DownloadData { get; }

    /// <summary>A longer body is refused.</summary>
    int MostDownloadBytes { set; }

    float UploadProgress { get; }

    float DownloadProgress { get; }

    /// <summary>The status, 0 without an answer.</summary>
    long ResponseCode { get; }

    /// <summary>Null when all went well.</summary>
    string? Error { get; }

    EngineWebRequestError RequestError { get; }

    bool IsDone { get; }

    IReadOnlyDictionary<string, string>? GetResponseHeaders();

    void Send();

    void SetRequestHeader(string name, string value);

    /// <summary>Whole seconds; 0 is no time-out.</summary>
    int Timeout { get; set; }

    bool IsTimedOut { get; }
}
