namespace Norvo.Mvt.Services.Common;

/// <summary>Why the gateway before the services refused a request.</summary>
public enum PbrError
{
    AppConfigError,
    AuthError,
    AuthExpired,
    AuthInvalidated,
    AuthException,
    InvalidAuthCode,
    JwtConfigError,
    Malformed,
    NetworkTokenInvalid,
    ServiceUnavailable,
    Timeout,

    /// <summary>A category that we don't know.</summary>
    Undefined,

    /// <summary>The gateway had nothing to say.</summary>
    None,
}
