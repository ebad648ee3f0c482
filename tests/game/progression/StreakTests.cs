/*
 * Checks how the daily streak grows, ends and pays its gift across restarts of the game, with the
 * clock set by hand. Play sets the date, starts a signed-in game on the test's folder and waits
 * for the streak to load, so what one run stored meets the next. Inside a run, Expect reports
 * puzzles as solved through Open and Finish and then compares the week, the header and the server,
 * while Claim takes the gift through its popup. Faults are text rules handed to Play that spoil
 * chosen requests of that run.
 */
using Engine.Tests;
using Norvo.Core.Util;
using Norvo.UI.Widgets;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Controllers;
using Tqv.UI.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;
using static Tqv.Core.PuzzleManager.ShowPuzzleGridType;

namespace Tqv.Tests.Progression;

/// <summary>The whole game, started once for each day. A week reads as in <see cref="StreakWeek.Sample"/>.</summary>
public sealed class StreakTests : IDisposable
{
    /// <summary>
    /// Start of a fault rule for grant requests; the tests append the fault, as in 500x1 for a
    /// single 500 answer.
    /// </summary>
    private const string Grant = "*packages/grant=";

    /// <summary>
    /// Day 0. At 17:00 UTC, adding whole days moves the date by exactly that many and stays clear
    /// of midnight UTC.
    /// </summary>
    private static readonly DateTime FirstNoon = new(2026, 1, 5, 17, 0, 0, DateTimeKind.Utc);

    private readonly TestFolder place = new();

    /// <summary>Every day gets the puzzles of the first.</summary>
    public StreakTests()
    {
        // Copies the day 0 puzzle of every size under the names of days 1 to 9. A test that runs
        // on day 10 can therefore look at the streak but has no copied puzzle to solve.
        var shelf = Directory.CreateDirectory(place.File("backend/puzzles")).FullName;
        foreach (var size in Enum.GetValues<ShowPuzzleGridType>())
            for (var day = 1; day < 10; day++)
                File.Copy(Path.Combine(AppContext.BaseDirectory, "puzzles/KD_DAILY", Name(size, 0)),
                    Path.Combine(shelf, Name(size, day)));

        static string Name(ShowPuzzleGridType size, int day) =>
            TimeUtils.DateString(new DailyDate(FirstNoon.AddDays(day), size).Stored) + ".json";
    }

    private static TqvGame Game => GameMvt.Instance;

    private static StreakManager Streak => Game.StreakManager;

    public void Dispose()
    {
        // The override is static and would otherwise carry over into whatever test runs next.
        TimeUtil.OverrideDateTimeUtc = null;
        place.Dispose();
    }

    [Fact]
    public void TenDaysWithOneMissedAndOneSolvedLate()
    {
        Play(0, game => Expect(game, 0, "-"));
        Play(1, game => Expect(game, 0, "-"));
        // Two days without a solve must not even send a streak, so the request log is searched as
        // well as the count.
        Assert.DoesNotContain("set_streak", File.ReadAllText(place.File("backend/requests.log")));
        Play(1, game => Expect(game, 1, "Rm", mini, regular));
        Play(2, game => Expect(game, 2, "Rm M", midi));
        // Day 3 is not over yet, so the count of 2 stands. On day 4 it has been missed, and the
        // count falls to 0 before the mini makes it 1.
        Play(3, game => Expect(game, 2, "Rm M -"));
        Play(4, game =>
        {
            Expect(game, 0, "-");
            Expect(game, 1, "m", mini);
        });
        Play(5, game =>
        {
            // Opened on day 5 and finished on day 6, the mini counts for day 5: the count is 2 and
            // day 6 is still empty until the regular puzzle makes it 3. Credited to day 6, it
            // would leave day 5 missed and break the streak.
            var begun = Open(game, mini);
            SetDay(6);
            Finish(game, begun);
            Expect(game, 2, "m m -");
            Expect(game, 3, "m m R", regular);
        });
        Play(7, game => Expect(game, 4, "m m R m", mini));
        // The first set_streak gets a 500. Expect waits until the server holds 5, so this passes
        // only if the count is sent again.
        Play(8, game => Expect(game, 5, "m m R m m", mini), faults: "*set_streak=500x1");
        Play(9, game => Expect(game, 6, "m m R m m RmM", regular, mini, midi));
    }

    [Fact]
    public void WhatTheServerDoesNotPayOfTheGiftStaysDue()
    {
        var coins = StartOnSeventhDay("RmM RmM RmM RmM RmM RmM");
        Play(6, game =>
        {
            // Seven days of three puzzles earn 21 coins. The first claim meets a 500 and gets
            // nothing; in the second, one grant succeeds and the next fails, so 20 coins arrive
            // and 1 stays due.
            Expect(game, 7, "RmM RmM RmM RmM RmM RmM RmM", regular, mini, midi);
            Claim(game, "21 Coins", StreakRewardModel.NothingPaid);
            Claim(game, "21 Coins", StreakRewardModel.PartPaid);
            Assert.Equal(coins + 20, Game.CoinManager.CoinBalance);
        }, $"{Grant}500x1,{Grant}slow:0x1,{Grant}500x1");

        // Paid, but no answer ever comes.
        Play(7, game => Claim(game, "1 Coin", StreakRewardModel.NothingPaid), $"{Grant}drop");
        Play(7, game =>
        {
            // While a coin is due the old week stays open, and the mini becomes its eighth day;
            // after the claim the week begins with that mini. The balance ends at coins + 21, not
            // + 22, because the coin whose answer was dropped is not granted twice.
            Expect(game, 8, "RmM RmM RmM RmM RmM RmM RmM m", mini);
            Claim(game, "1 Coin", $"{coins + 21}");
            Expect(game, 8, "m");
            Assert.False(Streak.ShouldShowTheReward());
            Assert.Equal(coins + 21, Game.CoinManager.CoinBalance);
        });
    }

    [Fact]
    public void AGiftThatIsEarnedOutlastsTheStreak()
    {
        var coins = StartOnSeventhDay("R m M R m M");
        Play(6, game =>
        {
            Expect(game, 7, "R m M R m M m", mini);
            // The seventh day has just its mini, and the gift is not offered yet. In the test
            // above, where that day had all three puzzles, it was.
            Assert.False(Streak.ShouldShowTheReward());
        });
        // Days 7 to 9 were missed, yet the 7 coins can still be claimed. The one dropped answer is
        // made good within the same claim, and the coins are added once.
        Play(10, game =>
        {
            Claim(game, "7 Coins", $"{coins + 7}");
            Expect(game, 0, "-");
        }, $"{Grant}dropx1");
    }

    [Fact]
    public void UnderStreakGatingADayWithoutItsRegularPuzzleEndsTheWeekButNotTheCount()
    {
        place.SetExperiment("TQV_MidiHelper_Config", """{"midi_gating_type": "StreakGating"}""");
        Play(0, game =>
        {
            Assert.True(Streak.Week!.IsLocked);
            Expect(game, 1, "R", regular);
            Assert.False(Streak.Week!.IsLocked);
        });
        Play(1, game => Expect(game, 2, "R m", mini));
        // Day 1 had a mini but no regular puzzle, so the week starts empty while the count keeps
        // its 2.
        Play(2, game => Expect(game, 2, "-"));
    }

    [Fact]
    public void TheLaterOfTheTwoCopiesHolds()
    {
        // The first blob request passes and the later ones get a 500, so the solve of day 0 is
        // kept in the local copy alone. The next run must take its week from there.
        Play(0, game => Expect(game, 1, "m", mini), faults: "*streakBlob*=slow:0x1,*streakBlob*=500");
        Play(1, game =>
        {
            Expect(game, 1, "m -");
            // Another device saves meanwhile, so the next save is refused at first.
            var stored = ReadBlob(game);
            Assert.True(game.Await(Game.Storage.SaveBlob(
                new(new(Game.PlayerId), "streakBlob"), stored.Blob, stored.Cas, false, null, true)).IsSuccessful);
            Expect(game, 2, "m R", regular);
            // The server's copy must hold 2 before the local one is damaged, because the next run
            // has to restore the week from it.
            game.Until(() => StreakBlobModel.Parse(ReadBlob(game).Blob)!.Streak == 2);
            KeyValueStore.SetString(StreakManager.STREAK_BLOB, "{damaged");
        });
        Play(1, game => Expect(game, 2, "m R"));
    }

    [Fact]
    public void ADayThatAnotherDeviceHasCountedIsNotCountedAgain()
    {
        Play(0, game => Expect(game, 1, "m", mini));
        Play(1, game =>
        {
            Expect(game, 1, "m -");
            // Sets 2 on the server and syncs it into the game. Solving on that day then marks the
            // week with R but leaves the count at 2 instead of raising it to 3.
            game.Await(Game.RnxApiPackage.RnxUserData.SetStreak(2));
            game.Await(Game.UserDataSyncManager.SyncUserDataAsync(true));
            Expect(game, 2, "m R", regular);
        });
    }

    [Fact]
    public void ListsOfUnequalLengthGoAndTheCountStays()
    {
        // The themed list has one entry and the mini list none, so the days are dropped while
        // Streak stays 9. Writing the model and reading it back must give the same text.
        var model = StreakBlobModel.Parse("""{"Streak":9,"PuzzlesInMileStone":{"themed":[true],"mini":[]}}""")!;

        Assert.Equal((9, 0, false), (model.Streak, model.Days.Count, model.HasPlayed));
        Assert.Equal($"{model}", $"{StreakBlobModel.Parse($"{model}")}");
    }

    private static void SetDay(int day) => TimeUtil.OverrideDateTimeUtc = FirstNoon.AddDays(day);

    private static Norvo.Mvt.Services.Storage.BlobData ReadBlob(RunningGame game) =>
        game.Await(Game.Storage.GetBlob(new(new(Game.PlayerId), "streakBlob"), default, null)).Blob!;

    /// <summary>
    /// Fetches the newest daily puzzle of this size and builds its solver directly, without going
    /// through the screens.
    /// </summary>
    private static SolverPuzzleController Open(RunningGame game, ShowPuzzleGridType size)
    {
        var daily = Game.PuzzleManager.DailyPuzzleAgent;
        var id = game.Await(Game.PuzzleManager.SinglePuzzleDownloader.Acquire(
            new DatePuzzleToken(daily, new DailyDate(daily.LatestDateAvailable, size).Stored), ShowPuzzleOrigin.today));
        var solver = new SolverPuzzleController(
            null, Game.User.Settings, ShowPuzzleOrigin.today, size, () => daily.LatestDateAvailable)
        {
            puzzleID = id!.Value,
        };
        solver.Initialize(Game.LocalDatabaseManger.PuzzleDatabase.LoadPuzzle(id.Value, out var state), state);
        return solver;
    }

    private static void Finish(RunningGame game, SolverPuzzleController solver)
    {
        // Enters no letters: it reports the puzzle as completed and turns the loop until the
        // follow-up work is done, so that a later CheckStreak sees the solve.
        var followUps = Game.PuzzleManager.PuzzleSyncManager.OnPuzzleCompleted(solver);
        game.Until(() => followUps.IsCompleted);
    }

    /// <summary>Solves these and comes home; then the header, the week and the server must agree.</summary>
    private static void Expect(RunningGame game, int count, string week, params ShowPuzzleGridType[] solved)
    {
        foreach (var size in solved)
            Finish(game, Open(game, size));
        var check = Streak.CheckStreak();
        game.Until(() => check.IsCompleted);

        // The check has finished, so the week is compared at once, while the header and the server
        // may lag and are polled. The plural starts at 2, so a lost streak reads "0 day".
        Assert.Equal(StreakWeek.Sample(week).Days, Streak.Week!.Days);
        game.Until(() => game.Sees($"Streak {count} day{(count > 1 ? "s" : "")}"));
        game.Until(() =>
            (int?)game.Await(Game.RnxApiPackage.RnxUserData.Pull()).SuccessValue.puzzle_streak!["count"] == count);
    }

    /// <summary>Comes home, finds the gift and claims it. Whatever comes of that, it isn't offered again at once.
    /// </summary>
    private static void Claim(RunningGame game, string offered, string outcome)
    {
        RewardPopupController.ShowPopups();
        game.Until(() => game.Visible<ActionButton>().Any(each => each is { Caption: "Claim", Interactable: true }));
        Assert.Contains(offered, game.Texts);
        game.Press("Claim");
        game.Until(() => !Game.GameStateManager.Contains<GameStateStreakReward>() && game.Sees(outcome));
        // Goes on until the condition has been asked 61 times, so that a popup coming straight
        // back would be caught by the check for home.
        var ticks = 0;
        game.Until(() => ++ticks > 60);
        Assert.True(Game.GameStateManager.Current<GameStateHome>());
    }

    private void Play(int day, Action<RunningGame> work, string? faults = null)
    {
        // The date is set before the game starts, so that loading already happens on that day.
        SetDay(day);
        RunningGame.PlaySignedIn(place, game =>
        {
            game.Await(Game.GameLoadingManager.GetTask(GameLoadingStep.StreakBlobLoaded));
            work(game);
        }, faults);
    }

    /// <summary>Leaves a player who has played on the days 0 to 5.</summary>
    /// <returns>His coins.</returns>
    private int StartOnSeventhDay(string week)
    {
        var days = StreakWeek.Sample(week).Days;
        var last = FirstNoon.Date.AddDays(days.Count - 1);
        var coins = 0;
        Play(0, _ =>
        {
            coins = Game.CoinManager.CoinBalance;
            // Six days end on day 5, so a run on day 6 continues the streak. That date is also
            // later than anything saved on day 0. The three lists come from the same days and so
            // have equal length, without which parsing would drop them.
            KeyValueStore.SetString(StreakManager.STREAK_BLOB, new StreakBlobModel
            {
                Streak = days.Count, LastPlayedDate = last, StreakDataUpdatedDate = last, UTCTimeAtSave = last,
                PuzzlesInMileStone = new()
                {
                    [StreakBlobModel.THEMED] = [.. days.Select(day => day.Regular)],
                    [StreakBlobModel.MINIS] = [.. days.Select(day => day.Mini)],
                    [StreakBlobModel.MIDIS] = [.. days.Select(day => day.Midi)],
                },
            }.ToString());
        });
        return coins;
    }
}
