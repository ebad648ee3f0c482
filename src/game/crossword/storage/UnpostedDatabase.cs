using Norvo.Core.Util;
using Tqv.Utility;

namespace Tqv.SQLite;

public enum UnpostedKind { complete, replay, score }

/// <param name="Body">What the server needs to know beside the puzzle's id.</param>
public sealed record UnpostedChange(long Id, string PuzzleId, UnpostedKind Kind, string Body);

/// <summary>What players did and the servers have yet to hear of, in the order in which it happened. It belongs to
/// the player named in it, whoever plays now.</summary>
public sealed class UnpostedDatabase
{
    private readonly TqvDatabase database;

    public UnpostedDatabase(TqvDatabase database)
    {
        this.database = database;
        database.Write($"""
            CREATE TABLE IF NOT EXISTS unposted (
                id INTEGER PRIMARY KEY NOT NULL,
                player_id TEXT NOT NULL,
                puzzle_id TEXT NOT NULL,
                kind TEXT NOT NULL,
                body TEXT NOT NULL,
                time TEXT NOT NULL)
            """);
    }

    /// <returns>The id of the change, higher than those of all that wait.</returns>
    public long Add(string playerId, string puzzleId, UnpostedKind kind, string body)
    {
        var now = TimeUtils.DateTimeString(TimeUtil.CurrentDateTime());
        return (long)database.SelectScalar($"""
            INSERT INTO unposted (player_id, puzzle_id, kind, body, time)
            VALUES ({playerId}, {puzzleId}, {kind.ToString()}, {body}, {now}) RETURNING id
            """)!;
    }

    public List<UnpostedChange> GetChanges(string playerId) => database.Read(
        $"SELECT id, puzzle_id, kind, body FROM unposted WHERE player_id = {playerId} ORDER BY id",
        row => new UnpostedChange(
            row.GetInt64(0), row.GetString(1), Enum.Parse<UnpostedKind>(row.GetString(2)), row.GetString(3)));

    public void Remove(long id) => database.Write($"DELETE FROM unposted WHERE id = {id}");

    /// <summary>Hands over what somebody did before anybody had signed in.</summary>
    internal void AssignTo(string playerId) =>
        database.Write($"UPDATE unposted SET player_id = {playerId} WHERE player_id = ''");
}
