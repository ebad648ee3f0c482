using Norvo.Core.Util;
using Tqv.RNX.Dto;

namespace Tqv.RNX;

/// <summary>How the opening of a session with the game server ended.</summary>
public sealed class SessionResult : Result<ConnectError>
{
    public SessionResult(Snid snid, SessionsCreateResponse sessionData) => (Snid, SessionData) = (snid, sessionData);

    public SessionResult(ConnectError error, Snid snid, ErrorInfo? innerError = null)
        : base(new(error, null, innerError)) => Snid = snid;

    public Snid Snid { get; }

    /// <summary>Null after a failure.</summary>
    public SessionsCreateResponse? SessionData { get; }
}
