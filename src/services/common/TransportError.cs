namespace Norvo.Mvt.Services.Common;

/// <summary>Why a request brought no answer of the service.</summary>
public enum TransportError
{
    None = 1,
    Unknown = -1,

    /// <summary>The web request failed, be it with an error status.</summary>
    InternalError = -2,

    CouldNotSerializeRequest = -3,
    CouldNotDeserializeResponse = -4,
    Timeout = -5,

    /// <summary>Nothing was sent: there is no client any more, or no place to send to.</summary>
    PreconditionFailed = -6,
}
