namespace Norvo.Mvt.Services.QOM;

/// <summary>Why a whole request failed. The server writes the names in capitals, with underscores between the words.
/// </summary>
public enum QOMServiceError
{
    InvalidPayload = -117,
    MaxRequestBodySizeExceeded = -116,
    UnexpectedResult = -115,
    BadGateway = -114,
    LookupErrorAttributeDefinitions = -113,
    LookupInvalidClientidGroups = -112,
    LookupErrorClientidGroups = -111,

    /// <summary>Nothing was sent: an argument or the session is missing.</summary>
    InternalError = -110,

    ClientTimeout = -109,
    ExperimentAssignmentFailure = -108,
    InvalidMessagePayload = -107,
    InvalidPayloadAssignMulti = -106,
    JuidNotFound = -105,
    SnidAndUserIdNotFound = -104,
    InvalidPayloadAssign = -103,
    InvalidContentType = -102,
    InvalidAuthorization = -101,
    PathNotFound = -100,

    /// <summary>There was no answer, or none of the service.</summary>
    ImplementationError = -2,

    Unknown = -1,
}
