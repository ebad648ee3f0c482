/*
 * Stores one row per player and puzzle and answers the game's requests to list, look up, save,
 * complete, replay and clear it. The writing handlers check what was sent, change the row in a
 * single SQL statement and, except for Clear, answer with the row as it then stands, read back
 * through Find and Read. A row moves from unfinished to complete and, by a replay, back again; its
 * stars outlast that step. The conflict clauses decide what a repeated or late request may still
 * change, so the answer can differ from what the device sent.
 */
using System.Data;
using System.Text.Json;
using System.Text.Json.Nodes;
using LocalBackend.Data;
using LocalBackend.Economy;
using LocalBackend.Game;
using LocalBackend.Identity;
using LocalBackend.Requests;
using Microsoft.Data.Sqlite;

namespace LocalBackend.Progress;

/// <summary>Keeps each player's puzzles, so that they come back on another device.</summary>
internal sealed class ProgressService : IGameService
{
    private const int PageSize = 50;

    /// <summary>What a record still says when its puzzle is started again.</summary>
    private static readonly string[] KeptInReplay = ["type", "published_at", "paymentDue"];

    public string Name => "progress";

    /// <summary>
    /// The CHECK ties complete to completed_at: a statement that changes one must change the other
    /// too, or SQLite rejects it. The UNIQUE pair is what sends the inserts below into their ON
    /// CONFLICT branch.
    /// </summary>
    public string[] Steps { get; } =
    [
        """
        CREATE TABLE user_puzzles (
            id INTEGER PRIMARY KEY,
            player_id INTEGER NOT NULL,
            puzzle_id TEXT NOT NULL,
            complete INTEGER NOT NULL DEFAULT 0,
            replayed INTEGER NOT NULL DEFAULT 0,
            stars INTEGER NOT NULL DEFAULT 0,
            time INTEGER NOT NULL DEFAULT 0,
            data TEXT NOT NULL DEFAULT '{}',
            created_at TEXT NOT NULL,
            updated_at TEXT NOT NULL,
            completed_at TEXT,
            UNIQUE (player_id, puzzle_id),
            CHECK (complete = (completed_at IS NOT NULL)));
        CREATE INDEX user_puzzles_in_order ON user_puzzles (player_id, id);
        """,
    ];

    /// <summary>
    /// The two handlers that only read are mapped with ForPlayer, the four that change rows with
    /// ForPlayerOnce.
    /// </summary>
    public void Map(Routes routes)
    {
        routes.ForPlayer("POST", "pelq/user_puzzles/fetch", Fetch);
        routes.ForPlayer("GET", "pelq/user_puzzles/status", Tell);
        routes.ForPlayerOnce("POST", "pelq/user_puzzles/save_puzzle_progress", Save);
        routes.ForPlayerOnce("POST", "pelq/user_puzzles/complete", Complete);
        routes.ForPlayerOnce("POST", "pelq/user_puzzles/replay_puzzle", Replay);
        routes.ForPlayerOnce("POST", "pelq/user_puzzles/clear", Clear);
    }

    /// <summary>The best of each puzzle, also of one that is being replayed.</summary>
    public static int CountStars(Transaction data, int player) => data.Query(
        $"SELECT coalesce(sum(stars), 0) FROM user_puzzles WHERE player_id = {player}", row => row.GetInt32(0))[0];

    private static Answer Fetch(Request request, Player player)
    {
        // Page 1 skips nothing and page 3 skips 100 rows. The 1L makes the sum a long, so a huge
        // page number doesn't overflow.
        var skipped = (request.Fields.GetNumber("page", 1) - 1L) * PageSize;
        // The ids travel as one JSON array, so the SQL stays the same for any number of them.
        // Without the field it is an empty array, which excludes nothing. Split doesn't trim, so a
        // blank after a comma becomes part of the id.
        var excluded = JsonSerializer.Serialize(request.Fields.GetOptionalText("ids_to_exclude")?.Split(',') ?? []);
        // Exclusion comes before LIMIT and OFFSET, so pages are counted over the rows that remain.
        // Ordering by id keeps a puzzle in its place when it is updated.
        var puzzles = request.Data.Query(
            $"""
            SELECT * FROM user_puzzles
            WHERE player_id = {player.Id} AND puzzle_id NOT IN (SELECT value FROM json_each({excluded}))
            ORDER BY id LIMIT {PageSize} OFFSET {skipped}
            """,
            Read);
        return new JsonObject
        {
            ["puzzles"] = new JsonArray([.. puzzles]),
            ["coin_balance"] = Wallet.Of(request, player).Coins,
            ["stars"] = CountStars(request.Data, player.Id),
        };
    }

    private static Answer Tell(Request request, Player player)
    {
        var puzzleId = Progress.CheckPuzzleId(request.FindQuery("puzzle_id"));
        // A puzzle without a row is no error: the answer then has just these two fields.
        return Find(request, player, puzzleId) ?? new JsonObject { ["puzzle_id"] = puzzleId, ["complete"] = false };
    }

    /// <summary>Stars are earned by completing alone: those of a save are what the player would get now.</summary>
    private static Answer Save(Request request, Player player)
    {
        var sent = Progress.From(request.Fields);
        // WHERE NOT complete leaves a finished row untouched, so a late save from another device
        // can't overwrite it; the player gets the finished row back.
        request.Data.Execute(
            $"""
            INSERT INTO user_puzzles (player_id, puzzle_id, time, data, created_at, updated_at)
            VALUES ({player.Id}, {sent.PuzzleId}, {sent.Time}, {sent.Record}, {request.Now}, {request.Now})
            ON CONFLICT DO UPDATE SET time = excluded.time, data = excluded.data, updated_at = excluded.updated_at
            WHERE NOT complete
            """);
        // Never null, as the row was either inserted just now or was there to cause the conflict.
        return Find(request, player, sent.PuzzleId)!;
    }

    /// <summary>The first completion stands; a later one can only bring more stars.</summary>
    private static Answer Complete(Request request, Player player)
    {
        var sent = Progress.From(request.Fields);
        // Names on the right of SET read the row as it was before the update, so iif(complete,
        // ...) still sees the old value although complete = 1 stands first. A row finished with 2
        // stars in 300 that is completed again with 3 stars in 200 ends with 3 stars and 300.
        // After a replay complete is 0, so the new time, data and completion date are taken, while
        // stars still keep the higher number.
        request.Data.Execute(
            $"""
            INSERT INTO user_puzzles
                (player_id, puzzle_id, complete, stars, time, data, created_at, updated_at, completed_at)
            VALUES ({player.Id}, {sent.PuzzleId}, 1, {sent.Stars}, {sent.Time}, {sent.Record},
                {request.Now}, {request.Now}, {request.Now})
            ON CONFLICT DO UPDATE SET
                complete = 1,
                stars = max(stars, excluded.stars),
                time = iif(complete, time, excluded.time),
                data = iif(complete, data, excluded.data),
                updated_at = excluded.updated_at,
                completed_at = coalesce(completed_at, excluded.completed_at)
            """);
        return Find(request, player, sent.PuzzleId)!;
    }

    private static Answer Replay(Request request, Player player)
    {
        var puzzleId = Progress.PuzzleIdFrom(request.Fields);
        var record = Find(request, player, puzzleId)?["data"]!.AsObject() ?? [];
        // ToArray takes the names first, because removing from the record while walking through it
        // would throw.
        foreach (var name in record.Select(each => each.Key).Except(KeptInReplay).ToArray())
            record.Remove(name);
        // Stars are not in the SET list, so the player keeps them. WHERE complete makes a second
        // replay in a row change nothing: neither replayed nor the progress made since moves. A
        // puzzle without a row gets a fresh one with replayed at 0.
        request.Data.Execute(
            $"""
            INSERT INTO user_puzzles (player_id, puzzle_id, created_at, updated_at)
            VALUES ({player.Id}, {puzzleId}, {request.Now}, {request.Now})
            ON CONFLICT DO UPDATE SET
                complete = 0, completed_at = NULL, replayed = replayed + 1, time = 0,
                data = {record.ToJsonString()}, updated_at = excluded.updated_at
            WHERE complete
            """);
        return Find(request, player, puzzleId)!;
    }

    private static Answer Clear(Request request, Player player)
    {
        var puzzleId = Progress.PuzzleIdFrom(request.Fields);
        // The stars go with the row, so CountStars falls as well. Clearing a puzzle that has no
        // row gives the same empty answer.
        request.Data.Execute($"DELETE FROM user_puzzles WHERE player_id = {player.Id} AND puzzle_id = {puzzleId}");
        return new JsonObject();
    }

    /// <summary>
    /// SingleOrDefault would throw on two rows, which the UNIQUE pair rules out.
    /// </summary>
    private static JsonObject? Find(Request request, Player player, string puzzleId) => request.Data
        .Query($"SELECT * FROM user_puzzles WHERE player_id = {player.Id} AND puzzle_id = {puzzleId}", Read)
        .SingleOrDefault();

    /// <summary>
    /// Needs every column it names, hence the SELECT * in its queries. The stored data is parsed so
    /// that it goes out as nested JSON, not as a quoted string.
    /// </summary>
    private static JsonObject Read(SqliteDataReader row) => new()
    {
        ["id"] = row.GetInt32("id"),
        ["puzzle_id"] = row.GetString("puzzle_id"),
        ["complete"] = row.GetBoolean("complete"),
        ["replayed"] = row.GetInt32("replayed"),
        ["stars"] = row.GetInt32("stars"),
        ["time"] = row.GetInt32("time"),
        ["created_at"] = row.GetString("created_at"),
        ["completed_at"] = row.IsDBNull("completed_at") ? null : row.GetString("completed_at"),
        ["data"] = JsonNode.Parse(row.GetString("data")),
        ["bonus_feature_package_granted"] = false,
        ["boost"] = false,
    };
}
