/*
 * Opens sessions and tells from a request's token which player is calling. OpenSession finds or
 * creates the player row, then stores the hash of a fresh random token with an end 30 days ahead.
 * CallerOf hashes the token it is sent and looks for a session with that hash that has not ended.
 * Both go through Hash, so a change there cuts off the sessions already stored.
 */
using System.Security.Cryptography;
using System.Text;
using LocalBackend.Data;
using LocalBackend.Requests;

namespace LocalBackend.Players;

/// <summary>Knows whose token it is. Of a token the file holds only a hash.</summary>
internal sealed class PlayerService(TimeProvider clock) : IService
{
    private const string Scheme = "token ";
    private const int LastBeforeFirst = 100_000;

    private static readonly TimeSpan SessionTime = TimeSpan.FromDays(30);

    public string Name => "players";

    public string[] Steps { get; } =
    [
        $"""
        CREATE TABLE player (id INTEGER PRIMARY KEY AUTOINCREMENT, created TEXT NOT NULL);
        INSERT INTO sqlite_sequence (name, seq) VALUES ('player', {LastBeforeFirst});
        CREATE TABLE session (
            token_hash TEXT PRIMARY KEY, player_id INTEGER NOT NULL, issued TEXT NOT NULL, ends TEXT NOT NULL);
        """,
    ];

    /// <param name="player">Created if need be; null stands for the first one.</param>
    public (int Player, string Token) OpenSession(Transaction data, int? player)
    {
        // Null passes, since comparing null gives false; 100000 is refused and 100001 is the
        // lowest number allowed.
        if (player <= LastBeforeFirst)
            throw new ArgumentOutOfRangeException(nameof(player), $"Players have numbers above {LastBeforeFirst}.");

        var now = clock.GetUtcNow();
        // On an empty table min still gives one row, holding NULL; the insert then lets SQLite
        // number the player, starting at 100001.
        player ??= data.Query($"SELECT min(id) FROM player", row => row.IsDBNull(0) ? (int?)null : row.GetInt32(0))[0];
        // The update changes nothing, but it makes RETURNING give the id of a player who already
        // exists; DO NOTHING would return no row.
        var id = data.Query(
            $"""
            INSERT INTO player (id, created) VALUES ({player}, {now})
            ON CONFLICT DO UPDATE SET created = created RETURNING id
            """,
            row => row.GetInt32(0))[0];

        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        data.Execute($"DELETE FROM session WHERE ends <= {now}");
        data.Execute($"INSERT INTO session VALUES ({Hash(token)}, {id}, {now}, {now + SessionTime})");
        return (id, token);
    }

    /// <exception cref="Refusal">The request bears no token that counts.</exception>
    public Player CallerOf(Request request)
    {
        if (request.Authorization is { } header && header.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase))
        {
            var hash = Hash(header[Scheme.Length..]);
            var found = request.Data.Query(
                $"SELECT player_id FROM session WHERE token_hash = {hash} AND ends > {clock.GetUtcNow()}",
                row => new Player(row.GetInt32(0)));
            if (found is [var player])
                return player;
        }
        throw new Refusal(401, "no_session", "This needs the token of a session.");
    }

    private static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
