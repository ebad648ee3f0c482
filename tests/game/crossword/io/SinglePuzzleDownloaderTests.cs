/*
 * Fetches puzzles from a test server through a whole game and checks both the returned ID and the
 * puzzle table, since a failed fetch must also leave the table as it was. Play and Fetch come from
 * the base class; Play takes the faults the server is to show as text.
 */
using Tqv.Game.Core.IO;
using Tqv.Utility;

namespace Tqv.Tests.Crossword.IO;

public sealed class SinglePuzzleDownloaderTests : OnlineTest
{
    [Fact]
    public void Puzzles_asked_for_at_once_come_each_under_its_own_date()
    {
        string[] dates = ["2026-01-05", "1026-01-05", "1526-01-05", "2026-01-05"];

        var (ids, records) = Play("phone", async game =>
            (await Task.WhenAll(dates.Select(date => Fetch(game, date))),
                PuzzleRecord.SelectPuzzlesByQualifier(game.Database.TqvDatabase)));

        // Two requests for one date share a record, so four requests leave three rows. Zip stops
        // at the third date and leaves the repeated ID out.
        Assert.Equal(ids[0], ids[3]);
        Assert.Equal(
            dates[..3].Zip(ids), records.Select(each => (TimeUtils.DateString(each.Published!.Value), (int?)each.ID)));
        Assert.Equal(["Melody Monday"], records.Select(each => each.Title).Distinct());
    }

    [Theory]
    [InlineData("2026-01-07", "nowhere=500")]
    [InlineData("2026-01-05", "puzzles=503x1")]
    [InlineData("2026-01-05", "puzzles=cutx4")]
    public void A_puzzle_that_does_not_come_changes_nothing(string date, string faults) => Play("phone", async game =>
    {
        Assert.Null(await Fetch(game, date));
        Assert.Empty(PuzzleRecord.SelectPuzzlesByQualifier(game.Database.TqvDatabase));
        // The same game must succeed afterwards, so a failure may leave nothing behind that blocks
        // another try.
        Assert.NotNull(await Fetch(game, "2026-01-05"));
        return true;
    }, faults);

    [Fact]
    public void A_stored_puzzle_goes_only_when_the_new_one_is_there() => Play("phone", async game =>
    {
        var database = game.Database.TqvDatabase;
        await Fetch(game, "2026-01-05");
        // The elapsed time marks the old record: 75 means that it is still there, 0 that a new one
        // took its place.
        database.Write($"UPDATE puzzle SET timer_elapsed = 75");
        // The trigger lets the new puzzle fail at its clues, in the middle of being stored. The
        // old record survives only if its removal is undone together with the failed insertion.
        database.Write($"CREATE TRIGGER full BEFORE INSERT ON puzzle_clue BEGIN SELECT RAISE(ABORT, 'full'); END");

        Assert.Null(await Fetch(game, "2026-01-05"));
        Assert.Equal(75, Assert.Single(PuzzleRecord.SelectPuzzlesByQualifier(database)).Elapsed);

        database.Write($"DROP TRIGGER full");
        Assert.NotNull(await Fetch(game, "2026-01-05"));
        Assert.Equal(0, Assert.Single(PuzzleRecord.SelectPuzzlesByQualifier(database)).Elapsed);
        return true;
    });
}
