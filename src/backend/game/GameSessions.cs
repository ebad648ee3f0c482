using LocalBackend.Data;
using LocalBackend.Identity;
using LocalBackend.Requests;

namespace LocalBackend.Game;

/// <summary>A session of the game server goes by the token of the sign-in, but lives by itself as long as it is used.
/// </summary>
internal static class GameSessions
{
    private static readonly TimeSpan Length = TimeSpan.FromDays(30);

    /// <summary>Noting each use would have every request wait for the disk.</summary>
    private static readonly TimeSpan NotedEvery = TimeSpan.FromHours(1);

    /// <summary>After a second sign-in the game asks with the old token and goes on with the new one, so the newer
    /// tokens of the same device count too.</summary>
    public static void Open(Request request)
    {
        request.Data.Execute($"DELETE FROM game_session WHERE used <= {request.Now - Length}");
        request.Data.Execute(
            $"""
            REPLACE INTO game_session
            SELECT session.token_hash, session.player_id, {request.Now}
            FROM session AS shown JOIN session ON session.rowid >= shown.rowid
                AND session.player_id = shown.player_id AND session.install_id IS shown.install_id
            WHERE shown.token_hash = {Sessions.HashOf(request)} AND NOT session.ended
            """);
    }

    public static Player CallerOf(Request request)
    {
        var hash = Sessions.HashOf(request);
        var found = request.Data.Query(
            $"""
            SELECT player_id, used FROM game_session JOIN player ON player.id = player_id
            WHERE token_hash = {hash} AND used > {request.Now - Length} AND deleted IS NULL
            """,
            row => (Id: row.GetInt32(0), Used: Timestamp.Read(row.GetString(1))));
        if (found is not [var session])
            throw new Refusal(401, Sessions.Ended, "There is no such session.");
        if (session.Used <= request.Now - NotedEvery)
            request.Data.Execute($"UPDATE game_session SET used = {request.Now} WHERE token_hash = {hash}");
        return request.Caller = new(session.Id, request.AppId);
    }

    public static void EndAll(Transaction data, int player) =>
        data.Execute($"DELETE FROM game_session WHERE player_id = {player}");
}
