using System.Text;
using Norvo.Core;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Tqv.RNX.Api;

namespace Tqv.RNX;

/// <summary>Opens the player's session with the game server, and holds it.</summary>
public sealed class RnxChannel(RNXAuthApi authApi, SecretStore secrets) : IDisposable
{
    public const string StoredSessionKey = "rnxkeyVersion3";

    private static readonly Snid GameNetwork = Snid.GetOrCreateSnid(2, "GamesPallwick");

    /// <summary>The disk is waited for elsewhere.</summary>
    private Task storing = Task.CompletedTask;

    public Snid Snid => GameNetwork;

    /// <summary>Null until one was opened. It lives on the server by itself, whatever becomes of the account's token.
    /// </summary>
    public RNXServiceSession? Session { get; private set; }

    /// <summary>It is stored with the session, and no server takes it.</summary>
    public static string GenerateLoginPassword(string? userName) =>
        Convert.ToBase64String(Encoding.UTF8.GetBytes($"{userName}:"));

    /// <summary>A failure leaves the player the session that he has, if it still counts.</summary>
    /// <param name="juid">The number of the account that the token belongs to.</param>
    public async Task<SessionResult> SetSessionFromWux(RNXTokenForWUX token, string juid, string? facebookToken = null)
    {
        var account = new Juid(juid);
        // The request would carry the old player's token, and bring the new one the old one's record.
        if (Session?.Juid != account)
            Session = null;
        var answer = await authApi.SessionsCreateForWUX(token.Token);
        if (answer.IsNotAuthorized)
            Session = null; // The server knows it no more; the next try goes with the account's token.
        if (!answer.IsSuccessful || string.IsNullOrEmpty(answer.SuccessValue.id))
            return new(ConnectError.Unknown, Snid, answer.ErrorInfo);

        var player = answer.SuccessValue;
        var session = new RNXServiceSession(GenerateLoginPassword(player.login_lower), account, Snid, new(player.id));
        session.SetToken(token.Token, token.Expiry);
        session.SetNetworkToken(token.Token, token.Expiry);
        session.SetFacebookToken(facebookToken);
        session.SetPlayerId(Pid.FromJuid(account));
        Session = session;
        StoreSessionForWux(session);
        return new(Snid, player);
    }

    public void Dispose() => storing.Wait();

    private void StoreSessionForWux(RNXServiceSession session)
    {
        var record = Json.Serialize(new Dictionary<string, object?>
        {
            ["userkey"] = session.Password,
            ["userId"] = $"{session.Snuid}",
            ["juid"] = $"{session.Juid}",
            ["token"] = session.Token,
            ["playerId"] = $"{session.PlayerId}",
            ["expires"] = TimeUtil.DateTimeToTimestamp(session.Expires),
            ["snid"] = (int)session.Snid,
            ["networktoken"] = session.NetworkToken,
            ["networktokenexpires"] = TimeUtil.DateTimeToTimestamp(session.NetworkTokenExpires),
            ["facebooktoken"] = session.FacebookToken,
        })!;
        storing = storing.ContinueWith(_ => secrets.Set(StoredSessionKey, record), TaskScheduler.Default);
    }
}
