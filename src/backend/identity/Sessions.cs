using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using LocalBackend.Data;
using LocalBackend.Game;
using LocalBackend.Requests;

namespace LocalBackend.Identity;

/// <summary>Hands out tokens and knows whose they are. Of a token the file holds a hash, and for some minutes the
/// sealed answer that brought it, in case that got lost.</summary>
internal sealed class Sessions(TimeSpan length)
{
    // The game signs in anew after any of the last three, so they are said for no other reason.
    public const string NoToken = "pbr.auth.malformedauth";
    public const string Expired = "pbr.auth.expired";
    public const string Ended = "pbr.auth.invalidated";
    public const string NoPlayer = "pbr.auth.exception";

    /// <summary>The way in which guests sign in.</summary>
    public const string GuestMethod = "INSTALL_CREDENTIALS";

    private const string Scheme = "token ";

    /// <summary>The player whom a request's token names.</summary>
    public Player CallerOf(Request request) => request.Caller = FindOwner(request, TokenOf(request)).Player;

    /// <summary>What the file holds of a request's token.</summary>
    public static string HashOf(Request request) => Hash(TokenOf(request));

    public (Player Player, DateTimeOffset Ends) FindOwner(Request request, string token)
    {
        var found = request.Data.Query(
            $"""
            SELECT player_id, ends, ended, deleted IS NOT NULL
            FROM session JOIN player ON player.id = player_id WHERE token_hash = {Hash(token)}
            """,
            row => (Id: row.GetInt32(0), Ends: Timestamp.Read(row.GetString(1)), HasEnded: row.GetBoolean(2),
                IsDeleted: row.GetBoolean(3)));
        return found switch
        {
            [{ IsDeleted: true }] => throw new Refusal(403, NoPlayer, "wux.account.accountNotFound"),
            [] or [{ HasEnded: true }] => throw new Refusal(403, Ended, "There is no such session."),
            [var session] when session.Ends <= request.Now => throw new Refusal(403, Expired, "The session is over."),
            _ => (new(found[0].Id, request.AppId), found[0].Ends),
        };
    }

    /// <summary>Older sessions stay: requests may be on their way with them.</summary>
    public JsonObject Open(Request request, Install install)
    {
        var token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        var ends = request.Now + length;
        request.Data.Execute($"DELETE FROM session WHERE ends <= {request.Now - length}");
        request.Data.Execute(
            $"""
            INSERT INTO session (token_hash, player_id, issued, ends, install_id, contexts)
            VALUES ({Hash(token)}, {install.PlayerId}, {request.Now}, {ends}, {install.Id}, {GuestMethod})
            """);
        return new JsonObject
        {
            ["token"] = token,
            ["issued_at"] = $"{request.Now.ToUnixTimeSeconds()}",
            ["expires_at"] = $"{ends.ToUnixTimeSeconds()}",
            ["auth_context"] = new JsonArray(GuestMethod),
        };
    }

    /// <summary>Ends those of the game server too. Answers how many sign-ins there were.</summary>
    public static int EndAll(Transaction data, int player, DateTimeOffset now)
    {
        GameSessions.EndAll(data, player);
        return data.Execute($"UPDATE session SET ended = 1 WHERE player_id = {player} AND NOT ended AND ends > {now}");
    }

    private static string TokenOf(Request request) =>
        request.Authorization is { } header && header.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase)
            ? header[Scheme.Length..]
            : throw new Refusal(401, NoToken, "This needs the token of a session.");

    private static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
