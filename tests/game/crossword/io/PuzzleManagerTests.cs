/*
 * Checks which puzzle the manager picks as a gift or as the latest unplayed one, with the clock
 * held at noon UTC on 5 March 2022. Store fills the game's database by stored dates, in which a
 * mini of 2022 bears the year 1022. Dispose closes the game and releases the static clock.
 */
using Norvo.Core.Net;
using Norvo.Core.Util;
using Tqv.Game.Core.Models;
using Tqv.Tests.Crossword.Storage;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Tests.Crossword.IO;

public sealed class PuzzleManagerTests : IDisposable
{
    /// <summary>
    /// Built before the clock is set, since field initializers run ahead of the constructor's body.
    /// </summary>
    private readonly PuzzleGame game = new(new WebClientNoOp(), new("http://localhost/"), null);

    /// <summary>Three days after the first mini.</summary>
    public PuzzleManagerTests() => TimeUtil.OverrideDateTimeUtc = new(2022, 3, 5, 12, 0, 0, DateTimeKind.Utc);

    public void Dispose()
    {
        game.Dispose();
        TimeUtil.OverrideDateTimeUtc = null;
    }

    [Fact]
    public void A_gift_is_a_past_puzzle_of_its_size_that_the_player_does_not_have()
    {
        Store("1022-03-04", "2022-03-03", "2022-03-02");
        // Equal days collapse in the set, so Single demands that three choices in a row agree.
        // Only the mini of the 4th is owned; the stored 2nd and 3rd are regular puzzles and don't
        // stand in the way of the minis of those days.
        var days = new HashSet<DailyDate?>();
        for (var time = 0; time < 3; time++)
            days.Add(game.Puzzles.ChooseRandomExpiringPuzzle(out _, ShowPuzzleGridType.mini));

        Assert.InRange(Assert.Single(days)!.Value.Real, new(2022, 3, 2), new(2022, 3, 3));
        Assert.Equal(Mini(3), game.Puzzles.GetLatestUnplayedPuzzle(out var wasCompleted, ShowPuzzleGridType.mini));
        Assert.False(wasCompleted);
    }

    [Fact]
    public void With_everything_played_a_gift_was_solved_long_ago_or_there_is_none()
    {
        var store = game.Database.PuzzleDatabase;
        TimeUtil.OverrideDateTimeUtc += TimeSpan.FromDays(200);
        // The clock now stands 203 days after 2 March, so these 203 minis reach up to the day
        // before it.
        Store([.. Enumerable.Range(0, 203).Select(day => TimeUtils.DateString(Mini(2).Stored.AddDays(day)))]);
        Store("2020-01-01");
        // The first of these is a regular puzzle, and the minis are 202 and 102 days old. Only the
        // older mini is given again.
        foreach (var date in new[] { new DateTime(2020, 1, 1), Mini(3).Stored, Mini(3).Stored.AddDays(100) })
            store.CompletePuzzle(store.GetAnyPuzzleRecord(date)!.ID, completed: true);

        Assert.Equal(Mini(3), game.Puzzles.ChooseRandomExpiringPuzzle(out var wasCompleted, ShowPuzzleGridType.mini));
        Assert.True(wasCompleted);

        store.CompletePuzzle(store.GetAnyPuzzleRecord(Mini(3).Stored)!.ID, completed: false);
        Assert.Null(game.Puzzles.ChooseRandomExpiringPuzzle(out wasCompleted, ShowPuzzleGridType.mini));
        Assert.False(wasCompleted);
    }

    private static DailyDate Mini(int day) => new(new(2022, 3, day), ShowPuzzleGridType.mini);

    private void Store(params string[] storedDates) =>
        game.Database.PuzzleDatabase.CreatePuzzles(storedDates.Select(Databases.CreateDaily));
}
