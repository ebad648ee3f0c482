/*
 * Checks star goals, solve counts, best times and streaks. InGame runs a test's work in a game of
 * its own without signing in, and Solve writes finished puzzles straight into that game's store.
 * The manager's figures are static, so tests call Initialize or OnSync to have them counted again
 * from the store.
 */
using Engine.Tests;
using Norvo.Mvt.Services.QOM;
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.Tests.Crossword.Storage;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;
using static Tqv.Core.PuzzleManager.ShowPuzzleGridType;
using static Tqv.Game.Core.IO.PuzzleDatabase;
using static Tqv.Game.Managers.PlayerStatsManager;

namespace Tqv.Tests.Progression;

public class PlayerStatsManagerTests
{
    private static DateTime Today => GameMvt.Instance.Today;

    /// <summary>
    /// The goal itself is already too late: a regular puzzle earns 3 stars at 599 seconds, 2 at 600
    /// and 1 at 1200.
    /// </summary>
    [Theory]
    [InlineData(regular, 600, 1200)]
    [InlineData(mini, 60, 120)]
    [InlineData(midi, 360, 480)]
    public void A_star_is_lost_at_the_second_of_its_goal(ShowPuzzleGridType size, int three, int two)
    {
        Reset();
        Assert.Equal([3, 2, 2, 1], new[] { three - 1, three, two - 1, two }.Select(time => GetStarCount(time, size)));
    }

    [Fact]
    public void Goals_come_from_the_experiments_until_the_next_game()
    {
        InGame(() =>
        {
            TestServers.StoreExperiment(
                "TQV_Minis_Star_Goals", ("ThreeStarThreshold", "abc"), ("TwoStarThreshold", "5"));
            Initialize();
            // Goals are given in minutes. "abc" becomes 0 and "5" is taken, while midi keeps its
            // usual 6 and 8; the second game, with a new folder, is back at 1 and 2 for mini.
            Assert.Equal((new StarGoals(0, 5), new StarGoals(6, 8)), (GetStarGoals(mini), GetStarGoals(midi)));
        });
        InGame(() => Assert.Equal(new(1, 2), GetStarGoals(mini)));
    }

    [Fact]
    public void Counts_and_times_keep_the_sizes_apart() => InGame(() =>
    {
        Solve(0, regular, 500);
        Solve(7, regular, 401, isArchive: true);
        Solve(30, regular, 300);
        Solve(0, mini, 40);
        Initialize();

        Assert.Equal((4, 3, 1, 0), (AllCompletedPuzzles, AllCompletedRegularPuzzles, AllCompletedMiniPuzzles,
            AllCompletedMidiPuzzles));
        Assert.Equal((3, 1), (DailyCompletedPuzzles, DailyArchiveCompletedPuzzles));
        // Only the regular puzzles of today and of 7 days ago share this weekday; 30 days ago was
        // another one.
        Assert.Equal(2, CountDayOfWeekCompletedPuzzles(Today.DayOfWeek));
        Assert.Equal((300, 40, null), (BestDailySolveTimeForRegular, BestDailySolveTimeForMini,
            BestDailySolveTimeForMidi));
        // The average of 500 and 401 is 450.5, cut to 450; the solve of 30 days ago is already
        // outside the range.
        Assert.Equal((401, 450), (GetBestSolveTime(Today.DayOfWeek), ThirtyDayAverageSolveTimeForRegular));
    });

    [Fact]
    public void Replays_raise_the_daily_counts_and_a_pull_corrects_the_regular_ones() => InGame(() =>
    {
        Solve(0, regular, 500);
        Solve(0, mini, 40);
        Initialize();
        OnPuzzleCompleted(DailyPuzzleAgent.Moniker, Today, false, regular);
        OnPuzzleCompleted(DailyPuzzleAgent.Moniker, Today, false, mini);
        Assert.Equal((2, 2, 2), (AllCompletedPuzzles, DailyCompletedPuzzles, DailyCompletedMiniPuzzles));

        // The sync brings the regular count back to the one stored puzzle but leaves mini at 2.
        // Only when the store is empty does mini drop to 0 as well.
        OnSync();
        Assert.Equal((1, 2), (DailyCompletedPuzzles, DailyCompletedMiniPuzzles));

        GameMvt.Instance.LocalDatabaseManger.Reset();
        OnSync();
        Assert.Equal(0, DailyCompletedMiniPuzzles);
    });

    [Fact]
    public void A_streak_ends_behind_a_puzzle_that_was_solved_late() => InGame(() =>
    {
        TestServers.StoreExperiment("DVK_streak_badging", ("Enabled", "True"));
        Solve(0, regular, 1);
        Solve(1, mini, 1);
        Solve(2, mini, 1);
        Solve(2, regular, 1, daysLate: 1);
        Solve(3, mini, 1);

        // Today, yesterday and the day before give 3. The late regular puzzle ends the run there,
        // so the mini of three days ago is not counted.
        Assert.Equal(3, GetActiveDailyPuzzleSolveStreak(Today));
        Assert.Null(GetActiveDailyPuzzleSolveStreak(Today.AddDays(-1)));
        DailyPuzzleSolveStreakEpoch = Today.AddDays(-1);
        Assert.Equal(1, GetActiveDailyPuzzleSolveStreak(Today.AddDays(-1), false));
    });

    /// <summary>Nobody signs in, so nothing comes from the server.</summary>
    private static void InGame(Action work)
    {
        using var place = new TestFolder();
        RunningGame.Play(place, game =>
        {
            game.Until(static () => GameMvt.InstanceOrNull is not null);
            work();
        });
    }

    private static void Solve(
        int daysAgo, ShowPuzzleGridType size, int seconds, bool isArchive = false, int daysLate = 0)
    {
        // Needs a running game. No completion is announced, so counts read afterwards need an
        // Initialize.
        var (store, day) = (GameMvt.Instance.LocalDatabaseManger.PuzzleDatabase, Today.AddDays(-daysAgo));
        var id = store.CreatePuzzles([Databases.CreateDaily(TimeUtils.DateString(new DailyDate(day, size).Stored))])[0];
        store.SetField(PuzzleColumn.title, DailyPuzzleAgent.GetPuzzlePersistenceName(day.DayOfWeek), id);
        store.SetField(PuzzleColumn.timer_elapsed, $"{seconds}", id);
        store.SetField(PuzzleColumn.purchased, $"{isArchive}", id);
        // A puzzle with daysLate 1 is finished at 15 hours into the day after its own, which makes
        // it late for a streak.
        store.SetField(
            PuzzleColumn.completed_datetime_UTC, TimeUtils.DateTimeString(day.AddDays(daysLate).AddHours(15)), id);
    }
}
