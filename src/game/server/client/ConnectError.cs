namespace Tqv.RNX;

/// <summary>Why there is no session with the game server.</summary>
public enum ConnectError
{
    Unknown = -1,
    InternalError = -2,
    NotEnabled = -3,
    NoToken = -4,
    ExpiredToken = -5,
    ServiceLoginFailed = -6,
    NotYetImplemented = -7,
}
