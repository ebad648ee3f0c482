namespace Norvo.Core.Net;

/// <summary>Why a request failed.</summary>
public enum WebError
{
    None = 1,
    UnknownError = -1,
    NoInternet = -2,
    NoDns = -3,
    Timeout = -4,

    /// <summary>The server answered with an error status.</summary>
    Status = -6,

    ProgressTimeout = -7,

    /// <summary>The address is malformed or not allowed.</summary>
    BadRequest = -8,

    SslError = -9,

    /// <summary>The connection was lost during the exchange.</summary>
    NetworkingError = -10,

    Canceled = -11,
}
