/*
 * Feeds chosen records to PuzzleSyncManager and checks what they become in an in-memory database.
 * The test class is itself the server API: Get hands out records on page 1 and an empty list on
 * later pages, and notes each request. A test fills records, runs SyncPuzzlesAsync and reads the
 * puzzle table or requests. The other calls throw, so a sync that tried to post would meet an
 * exception.
 */
using Norvo.Core.Util;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.RNX.Api;
using Tqv.RNX.Dto;
using Tqv.Tests.Crossword.Storage;

namespace Tqv.Tests.Crossword.Sync;

/// <summary>What becomes of the records of a server that says whatever a test wants.</summary>
public sealed class PullTests : IRNXPuzzleApi, IDisposable
{
    private readonly LocalDatabaseManger database = Databases.Create();
    private readonly PuzzleSyncManager sync;
    private readonly List<string> records = [];
    private readonly List<(int Page, string? Excluded)> requests = [];

    public PullTests()
    {
        TimeUtil.OverrideDateTimeUtc = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);
        sync = new(this, database, new(), new(), (_, _) => 0, new(null!, database));
    }

    public void Dispose()
    {
        database.Dispose();
        TimeUtil.OverrideDateTimeUtc = null;
    }

    /// <summary>
    /// The first argument is one server record, the second the row it becomes, with an empty string
    /// for no row. A missing type, in_progress and replay all yield an ordinary daily placeholder,
    /// while puzzle_pack yields none. 10260105 is a daily id too, with its odd year kept in the
    /// stored date. A percentage of 4000 is held to 100, and no completion time follows.
    /// </summary>
    [Theory]
    [InlineData("""{"puzzle_id":"20260104","data":{}}""", "KD_DAILY 2026-01-04 Sunday Stroll 0%")]
    [InlineData("""{"puzzle_id":"10260105","data":{"type":"daily","percent_complete":40}}""",
        "KD_DAILY 1026-01-05 Melody Monday 40%")]
    [InlineData("""{"puzzle_id":"20260104","data":{"type":"in_progress"}}""", "KD_DAILY 2026-01-04 Sunday Stroll 0%")]
    [InlineData("""{"puzzle_id":"20260104","data":{"type":"replay"}}""", "KD_DAILY 2026-01-04 Sunday Stroll 0%")]
    [InlineData("""{"puzzle_id":"20260104","data":{"type":"puzzle_pack"}}""", "")]
    [InlineData("""{"puzzle_id":"starter","data":{"type":"starter"}}""", "STARTER  Starter Puzzle 0%")]
    [InlineData("""{"puzzle_id":"20260104","complete":true,"completed_at":"2026-01-04T08:00:00Z"}""",
        "KD_DAILY 2026-01-04 Sunday Stroll 100% 2026-01-04 08:00:00")]
    // Nobody knows when, so it is now; and solved it is, whatever else the record says.
    [InlineData("""{"puzzle_id":"20260104","complete":true,"data":{"type":"daily","time_spent":"long"}}""",
        "KD_DAILY 2026-01-04 Sunday Stroll 100% 2026-01-05 12:00:00")]
    [InlineData("""{"puzzle_id":"20260104","data":{"type":"daily","percent_complete":4000}}""",
        "KD_DAILY 2026-01-04 Sunday Stroll 100%")]
    public async Task A_puzzle_of_the_server_gets_a_placeholder(string record, string expected)
    {
        records.Add(record);
        Assert.True(await sync.SyncPuzzlesAsync());
        // In SQLite || gives NULL as soon as one part is NULL, so the columns must hold at least
        // empty text. Without a completion time the line ends in a space, which TrimEnd removes.
        Assert.Equal(expected, string.Join('|', database.TqvDatabase.Read(
            $"""
            SELECT source_moniker || ' ' || published_date || ' ' || title || ' ' || grid_count_filled_correct || '% '
                || completed_datetime_UTC
            FROM puzzle
            """,
            row => row.GetString(0).TrimEnd())));
    }

    [Fact]
    public async Task A_puzzle_solved_elsewhere_is_finished_here_and_one_solved_here_stays()
    {
        var store = database.PuzzleDatabase;
        var ids = store.CreatePuzzles(new[] { "2026-01-05", "2026-01-04" }.Select(Databases.CreateDaily));
        // Marks the puzzle solved without filling in letters, so that a grid written by the sync
        // would show.
        store.CompletePuzzle(ids[1], completed: true);
        foreach (var date in new[] { "20260105", "20260104" })
            records.Add($$"""
                {"puzzle_id":"{{date}}","complete":true,"completed_at":"2026-01-05T08:00:00Z","time":90}
                """);

        Assert.True(await sync.SyncPuzzlesAsync());

        var puzzle = store.LoadPuzzle(ids[0], out var state, out var history);
        // The record carries no letters; the grid is filled from the puzzle's own solution.
        Assert.Equal("ARM. LOAF LANE .DEW", puzzle.Responses());
        Assert.Equal((90, "2026-01-05 08:00:00"),
            (state.TimerElapsed, history.GetUtcString(PuzzleHistoryEvent.Completed)));
        Assert.Equal("---. ---- ---- .---", store.LoadPuzzle(ids[1]).Responses());
    }

    [Fact]
    public async Task Full_pages_lead_to_the_next_and_solved_puzzles_need_not_come()
    {
        // 50 records on page 1 make the sync ask for page 2, whose empty list ends it.
        for (var day = 1; day <= 50; day++)
            records.Add($$"""{"puzzle_id":"{{PuzzleId.Of(Databases.Today.AddDays(-day))}}","complete":true}""");
        await sync.SyncPuzzlesAsync();
        Assert.Equal([(1, null), (2, null)], requests);

        requests.Clear();
        // Leaves three solved puzzles, a daily one and two whose source is changed below. The next
        // request names them for exclusion in order of id: 20260104 for the daily, an empty entry
        // for PACK, starter for the last.
        database.TqvDatabase.Write($"DELETE FROM puzzle WHERE id > 3");
        database.TqvDatabase.Write($"UPDATE puzzle SET source_moniker = 'PACK' WHERE id = 2");
        database.TqvDatabase.Write($"UPDATE puzzle SET source_moniker = 'STARTER' WHERE id = 3");
        await sync.SyncPuzzlesAsync();
        Assert.Equal((1, "20260104,,starter"), requests[0]);
    }

    Task<RNXApiResult<MultiPuzzleResponse>> IRNXPuzzleApi.Get(int page, string? puzzleIdsToExclude)
    {
        requests.Add((page, puzzleIdsToExclude));
        // Records go in as raw JSON text, so a test can send fields of the wrong type, such as a
        // time_spent of "long".
        var answer = $$"""{"puzzles":[{{(page == 1 ? string.Join(',', records) : "")}}]}""";
        return Task.FromResult(
            new RNXApiResult<MultiPuzzleResponse>(GameServerJson.Read<MultiPuzzleResponse>(answer)));
    }

    Task<RNXApiResult<PuzzleResponse>> IRNXPuzzleApi.Save(string puzzleId, PuzzleData data, int time, int stars) =>
        throw new NotSupportedException();

    Task<RNXApiResult<PuzzleResponse>> IRNXPuzzleApi.Complete(string puzzleId, PuzzleData data, int time, int stars) =>
        throw new NotSupportedException();

    Task<RNXApiResult<PuzzleResponse>> IRNXPuzzleApi.Replay(string puzzleId) => throw new NotSupportedException();
}
