/*
 * Exercises the puzzle store against an in-memory SQLite database, from creating and saving
 * through completing, resetting and deleting. Each test gets its own instance, whose constructor
 * stops the clock at noon UTC on 2026-01-05 and whose Dispose releases it. Tests write through
 * Store and read back through Load, for grid, state and history, or through Record and Records,
 * for the row's summary; counts of clues and single columns come straight from SQL.
 */
using Microsoft.Data.Sqlite;
using Norvo.Core.Util;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;
using static Tqv.Game.Core.IO.PuzzleDatabase;

namespace Tqv.Tests.Crossword.Storage;

public sealed class PuzzleDatabaseTests : IDisposable
{
    private readonly LocalDatabaseManger manager = Databases.Create();

    /// <summary>
    /// The override is static and outlives the test, so Dispose has to set it back to null.
    /// </summary>
    public PuzzleDatabaseTests() => TimeUtil.OverrideDateTimeUtc = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);

    private PuzzleDatabase Store => manager.PuzzleDatabase;

    public void Dispose()
    {
        TimeUtil.OverrideDateTimeUtc = null;
        manager.Dispose();
    }

    [Fact]
    public void A_saved_puzzle_comes_back_as_it_was_left()
    {
        var puzzle = Databases.CreateDaily("2026-01-05");
        var id = Store.CreatePuzzles([puzzle]).Single();
        // A puzzle that was never saved still loads with a selection, its first entry.
        Assert.Equal(puzzle.GetFirstEntry().GridAddress, Load(id).PuzzleControllerState!.Selection);

        puzzle.At(0, 0).Response = "A";
        puzzle.At(0, 1).Response = "X";
        puzzle.At(3, 3).Response = "Ä";
        var saved = new PuzzlePersistor(puzzle, new()
        {
            Selection = new(new(1, 2), GridDirection.Down), TimerElapsed = 75, CanAutoCheck = true,
        });
        // The clock moves on an hour so that Saved, 13:00, can be told from Acquired, 12:00.
        TimeUtil.OverrideDateTimeUtc += TimeSpan.FromHours(1);
        Store.SavePuzzle(id, saved);

        var loaded = Load(id);
        var differences = new List<string>();
        PuzzlePersistor.Diff(saved, loaded, differences);
        Assert.Empty(differences);
        Assert.Equal("AX-. ---- ---- .--Ä", loaded.Puzzle.Responses());
        Assert.Equal(puzzle.Description.URN_Digest, loaded.Puzzle.Description.URN_Digest);
        Assert.Equal("2026-01-05 12:00:00", loaded.PuzzleHistory!.GetUtcString(PuzzleHistoryEvent.Acquired));
        Assert.Equal("2026-01-05 13:00:00", loaded.PuzzleHistory.GetUtcString(PuzzleHistoryEvent.Saved));
        // Letters count whether right or wrong: A is right, X and Ä are not, and three of the 14
        // cells are filled.
        Assert.Equal(3f / 14, Record(id).CompletionPercent);
    }

    [Fact]
    public void Grid_and_completion_are_stored_together()
    {
        var puzzle = Databases.CreateDaily("2026-01-05");
        var id = Store.CreatePuzzles([puzzle]).Single();
        var state = new PuzzleControllerState();
        Store.SetField(PuzzleColumn.payment_due, "True", id);
        Store.IncrementStatistic(PuzzleColumn.hint_reveal_word, id);
        Assert.True(Record(id).PaymentDue);

        puzzle.At(0, 0).Response = "A";
        // One letter is enough here: completing marks the puzzle as solved without asking for a
        // full grid, stores the letters it is given and lifts the payment due set above.
        Store.CompletePuzzle(id, new PuzzlePersistor(puzzle, state));
        Assert.True(Load(id).PuzzleControllerState!.Completed);
        Assert.Equal("A--. ---- ---- .---", Load(id).Puzzle.Responses());
        Assert.False(Record(id).PaymentDue);

        puzzle.At(0, 0).Response = null;
        var cleared = new PuzzlePersistor(puzzle, state);
        // Resetting undoes this, down to the hint counter raised above, and leaves the history in
        // the persistor passed in without a completion date.
        Store.ResetPuzzle(id, cleared);
        Assert.False(Record(id).IsCompleted);
        Assert.False(cleared.PuzzleHistory!.IsDateSet(PuzzleHistoryEvent.Completed));
        Assert.Equal("---. ---- ---- .---", Load(id).Puzzle.Responses());
        Assert.Equal(0L, manager.TqvDatabase.SelectScalar($"SELECT hint_reveal_word FROM puzzle"));

        // Only one puzzle exists, so id + 1 names none; completing and loading both refuse it.
        Assert.Throws<ArgumentException>(() => Store.CompletePuzzle(id + 1, new PuzzlePersistor(puzzle, state)));
        Assert.Throws<ArgumentException>(() => Store.LoadPuzzle(id + 1));
    }

    [Fact]
    public void A_puzzle_that_is_there_already_stops_the_whole_batch()
    {
        Store.CreatePuzzles([Databases.CreateDaily("2026-01-05")]);

        // The first of the two is new and would go in by itself; the clash of the second has to
        // take it back, clues included, so 8 remain and not 16.
        Assert.Throws<SqliteException>(() => Store.CreatePuzzles(
            [Databases.CreateDaily("2026-01-04"), Databases.CreateDaily("2026-01-05")]));

        Assert.Equal("2026-01-05", Assert.Single(Records()).Published?.ToString("yyyy-MM-dd"));
        Assert.Equal(8L, manager.TqvDatabase.SelectScalar($"SELECT count(*) FROM puzzle_clue"));
        // Succeeds only if the failed batch left nothing behind that clashes with this date.
        Store.CreatePuzzles([Databases.CreateDaily("2026-01-04")]);
    }

    [Fact]
    public void A_placeholder_has_a_share_but_no_grid_and_gives_way_to_the_next()
    {
        Store.CreatePuzzleProxies([new Proxy { CompletionPercent = 10 }]);
        // Both proxies carry the same digest, so this one replaces the first; its 40 percent is
        // kept as the share 0.4.
        var id = Store.CreatePuzzleProxies([new Proxy { CompletionPercent = 40, PaymentDue = true }]).Single();

        var record = Assert.Single(Records());
        Assert.Equal((id, 0.4f, true, true, false),
            (record.ID, record.CompletionPercent, record.IsProxy, record.PaymentDue, record.IsCompleted));
        Assert.Null(record.CompletedLocal);
        Assert.Throws<FormatException>(() => Store.LoadPuzzle(id));
    }

    [Fact]
    public void Todays_puzzles_of_each_size_are_found_under_their_stored_dates()
    {
        // The stored year tells the size: 2026 regular, 1026 mini, 1526 midi, all for the same
        // day. Yesterday's puzzle is there to be passed over.
        var ids = Store.CreatePuzzles(
            new[] { "2026-01-05", "1026-01-05", "1526-01-05", "2026-01-04" }.Select(Databases.CreateDaily));
        Assert.Equal(ids[..3], new[]
        {
            Store.GetTodayPuzzleRecord(), Store.GetTodayMiniPuzzleRecord(), Store.GetTodayMidiPuzzleRecord(),
        }.Select(record => record!.ID));
        Assert.False(Store.IsExactlyOneMoreTodayPuzzleCompleted(ShowPuzzleGridType.mini));

        Store.CompletePuzzle(ids[0], completed: true);
        Assert.True(Store.IsTodayPuzzleCompleted());
        // The size passed in is left out of the count: the regular puzzle is one more beside the
        // mini, but none beside itself.
        Assert.True(Store.IsExactlyOneMoreTodayPuzzleCompleted(ShowPuzzleGridType.mini));
        Assert.False(Store.IsExactlyOneMoreTodayPuzzleCompleted(ShowPuzzleGridType.regular));

        Store.CompletePuzzle(ids[2], completed: true);
        Assert.True(Store.IsOtherTwoTodayPuzzleCompleted(ShowPuzzleGridType.mini));
        // Two others are solved now, so exactly one no longer holds.
        Assert.False(Store.IsExactlyOneMoreTodayPuzzleCompleted(ShowPuzzleGridType.mini));
        Assert.False(Store.IsTodayAllPuzzlesCompleted());

        Store.CompletePuzzle(ids[1], completed: true);
        Assert.True(Store.IsTodayAllPuzzlesCompleted());
    }

    [Fact]
    public void A_deleted_puzzle_leaves_its_groups_and_no_clues()
    {
        var ids = Store.CreatePuzzles(new[] { "2026-01-05", "2026-01-04" }.Select(Databases.CreateDaily));
        Store.AssignPuzzlesToGroup("Gems", ids);
        // Assigning a member again adds no second entry, as the equal lists show.
        Store.AssignPuzzleToGroup(ids[0], "Gems");
        Assert.Equal(ids, Store.GetGroupAssignees("Gems"));

        Store.DeletePuzzle(ids[0]);

        Assert.Equal(ids[1..], Store.GetGroupAssignees("Gems"));
        Assert.False(Store.IsGroupMember("Gems", ids[0]));
        Assert.Empty(Store.GetGroupAssignees("gems"));
        // Two puzzles had 16 clues; the deleted one took its 8 along.
        Assert.Equal(8L, manager.TqvDatabase.SelectScalar($"SELECT count(*) FROM puzzle_clue"));
    }

    [Fact]
    public void Flags_of_a_puzzle_are_false_until_they_are_set()
    {
        var id = Store.CreatePuzzles([Databases.CreateDaily("2026-01-05")]).Single();
        Assert.False(Store.GetAlmostThereShown(id));
        Store.SetAlmostThereShown(id);
        Assert.True(Store.GetAlmostThereShown(id));
        Assert.False(Store.GetAlmostThereShown(id + 1));
    }

    private PuzzlePersistor Load(int id)
    {
        var puzzle = Store.LoadPuzzle(id, out var state, out var history);
        return new(puzzle, state, history);
    }

    private List<PuzzleRecord> Records() => PuzzleRecord.SelectPuzzlesByQualifier(manager.TqvDatabase);

    private PuzzleRecord Record(int id) =>
        PuzzleRecord.SelectPuzzlesByQualifier(manager.TqvDatabase, $"WHERE id = {id}").Single();

    private sealed class Proxy : PuzzleProxy
    {
        public override void SetParameters(Dictionary<PuzzleColumn, object?> parameters)
        {
            // The base goes first, so that the values below win if it sets the same keys.
            base.SetParameters(parameters);
            parameters[PuzzleColumn.urn_digest] = "digest";
            parameters[PuzzleColumn.sync_data] = "{}";
        }
    }
}
