using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Tqv.RNX;

/// <summary>The player's session with the game server. Its three ids hold the same number.</summary>
public sealed class RNXServiceSession(string? password, Juid juid, Snid snid, Snuid snuid)
    : ServiceSession(password, juid, snid, snuid, null)
{
    /// <summary>The token of the player's account, by which the session was opened.</summary>
    public string? NetworkToken { get; private set; }

    public DateTime NetworkTokenExpires { get; private set; }

    public bool HasNetworkToken => NetworkToken is not null;

    public string? FacebookToken { get; private set; }

    public void SetNetworkToken(string token, DateTime expires) =>
        (NetworkToken, NetworkTokenExpires) = (token, expires);

    public void SetFacebookToken(string? token) => FacebookToken = token;
}
