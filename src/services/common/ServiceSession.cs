using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>The signed-in player as the servers know him.</summary>
public class ServiceSession
{
    public ServiceSession(string? password, Juid juid, Snid snid, Snuid snuid, long? deviceIdentifier)
    {
        if (!Preconditions.True(juid != default, "The Juid passed in cannot be a default Juid"))
            return;
        Password = password;
        Juid = juid;
        Snid = snid;
        Snuid = snuid;
        DeviceIdentifier = deviceIdentifier;
    }

    /// <summary>Raised for every token, be it the same again.</summary>
    public event EventHandler? TokenSet;

    public event EventHandler? PidChanged;

    /// <summary>Never sent.</summary>
    public string? Password { get; }

    public Juid Juid { get; }

    public Pid PlayerId { get; private set; }

    public Snid Snid { get; }

    public Snuid Snuid { get; }

    public string? Token { get; private set; }

    public DateTime Expires { get; private set; }

    public bool HasToken => Token is not null;

    public bool Ready => HasToken;

    public bool HasPlayerId { get; private set; }

    public long? DeviceIdentifier { get; }

    public void SetToken(string? token, DateTime expires)
    {
        if (!Preconditions.NotNull(token, "token"))
            return;
        Token = token;
        Expires = expires;
        TokenSet?.Invoke(this, EventArgs.Empty);
    }

    public void SetPlayerId(Pid playerId)
    {
        var isOther = playerId != PlayerId;
        PlayerId = playerId;
        HasPlayerId = true;
        if (isOther)
            PidChanged?.Invoke(this, EventArgs.Empty);
    }
}
