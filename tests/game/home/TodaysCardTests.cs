/*
 * Plays the whole game to check today's card: opening, resuming and repairing puzzles, and the
 * change to the next day. The constructor sets a shared clock before any game starts, and Dispose
 * puts it back. Most tests go through Play, which signs in and waits for home; those about guests
 * start the game themselves. Tests then press keys or buttons, or move the clock, and poll the
 * screen until the expected state appears.
 */
using System.Globalization;
using Engine;
using Engine.Tests;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.UI.Widgets;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.Tests.Board;
using Tqv.UI.Controllers;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Tests.HomeScreen;

/// <summary>Home in the whole game, on a Monday at noon in New York.</summary>
public sealed class TodaysCardTests : IDisposable
{
    private readonly TestFolder place = new();

    public TodaysCardTests() => SetClock("2026-01-05T17:00:00Z");

    private static GameStateManager States => GameMvt.Instance.GameStateManager;

    /// <summary>
    /// Clock and cut-off are static, so they would carry over into other tests if they were not put
    /// back.
    /// </summary>
    public void Dispose()
    {
        TimeUtil.Clock = TimeProvider.System;
        Reachability.IsCutOff = false;
        place.Dispose();
    }

    [Fact]
    public void ManyTapsOpenOneBoardAndHomeRestsBeneathIt() => Play(game =>
    {
        var buttons = Buttons(game);
        // Each poll taps all the buttons again, and the slowed puzzle request leaves time for many
        // taps before home disappears.
        game.Until(() =>
        {
            Array.ForEach(buttons, static button => button.Button.OnPointerUpEvent.Invoke());
            return !game.Visible<HomePanelView>().Any();
        });

        // Taking away one board must lead straight to home; a second board opened by the extra
        // taps would be in between.
        States.PopUntilAndIncluding<GameStateBoard>();
        Assert.True(States.Current<GameStateHome>());
        Assert.Equal(["Resume", "Play", "Play"], Captions(game));
    }, "/puzzles/*=slow:0.2");

    [Fact]
    public void APuzzleThatCannotBeHadEndsInOneSentenceAndTheNextTapOpensIt() => Play(game =>
    {
        // The fault "500x1" fails a single request. The attempt while cut off must not use it up,
        // because the second Enter is the one that has to meet it.
        Reachability.IsCutOff = true;
        game.Hit(Key.Enter);
        Assert.True(game.Sees(ErrorMessages.InternetUnavailabilityMessage));
        Reachability.IsCutOff = false;

        game.Hit(Key.Enter);
        game.Until(() => game.Sees(DailyPuzzleOpener.DownloadFailed));
        // The failure is told by the pop-up alone: the block over the screen is gone and no toast
        // repeats the message.
        Assert.Empty(game.Visible<ScreenBlock>());
        Assert.Empty(game.Visible<Toast>());
        game.Press("OK");
        game.Until(() => !game.Sees("OK"));

        game.Hit(Key.Enter);
        game.Until(States.Contains<GameStateBoard>);
    }, "/puzzles/*=500x1");

    /// <summary>
    /// One letter is typed before the damage. With the grid intact it survives the new download;
    /// with the grid cut to three bytes it is lost, but the elapsed time is kept in both cases.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void ADamagedPuzzleIsFetchedAgainAndKeepsWhatCanBeRead(bool isGridWhole, int letters) => Play(game =>
    {
        game.Hit(Key.Enter);
        game.Until(() => States.GetGameMode<GameStateBoard>()?.Controller is not null);
        var player = new BoardPlayer(game, ShowPuzzleGridType.regular);
        // Waits for the timer to pass one second, so that the time compared at the end is not
        // zero.
        player.AnswerPopupsUntil(() => player.Solver.TimerElapsed > 1);
        player.Type();
        States.PopUntilAndIncluding<GameStateBoard>();
        game.Until(() => !game.Visible<GameBoardView>().Any());
        var seconds = player.Record.Elapsed;
        var database = GameMvt.Instance.LocalDatabaseManger.TqvDatabase;
        // Removing the clues damages the puzzle in both cases. That each entry has a clue again at
        // the end shows that it was fetched anew.
        database.Write($"DELETE FROM puzzle_clue");
        if (!isGridWhole)
            database.Write($"UPDATE puzzle SET grid_data = {new byte[] { 15, 15, 1 }}");

        TodaysPuzzleController.HandlePlayButtonClicked(ShowPuzzleGridType.regular);

        game.Until(() => player.Board?.Controller is not null);
        Assert.Equal(letters, player.Solver.Puzzle.Cells.Count(static cell => !cell.IsEmpty));
        Assert.True(seconds > 0 && seconds == player.Solver.TimerElapsed);
        Assert.All(player.Solver.Puzzle.EntriesAcrossDown, static entry => Assert.NotEmpty(entry.Clue));
    });

    [Fact]
    public void TheCardFollowsThePlayerThroughHisDayAndIntoTheNext() => Play(game =>
    {
        var panel = game.Visible<HomePanelView>().Single();
        Assert.Equal([HomeSections.TodaysPuzzle], panel.ShownSections);
        Solve(game, ShowPuzzleGridType.regular);
        game.Until(() => game.Sees("Level: 2 |") && game.Sees("Streak 1 day"));
        Assert.Equal(["Replay", "Play", "Play"], Captions(game));

        Solve(game, ShowPuzzleGridType.mini);
        Solve(game, ShowPuzzleGridType.midi);
        Assert.Equal([HomeSections.StreakInfo, HomeSections.TodaysPuzzle], panel.ShownSections);
        Assert.Equal(500, game.Visible<TodaysPuzzleView>().Single().Size.Y);

        // Beneath a pop-up the new day waits.
        game.Hit(Key.Escape);
        game.Until(() => game.Sees("Quit the game?"));
        // This is 22:00:05 on Monday evening in New York: the new puzzles come at 22:00 the
        // evening before their date.
        SetClock("2026-01-06T03:00:05Z");
        // Lets two seconds of loop time pass, enough to show that the card stays on Monday while
        // the pop-up is open.
        var later = game.Application.Loop.Time + 2;
        game.Until(() => game.Application.Loop.Time > later);
        Assert.True(game.Sees("Melody Monday"));
        game.Hit(Key.Escape);
        Assert.True(game.Sees("Tasty Tuesday"));
        Assert.Equal([HomeSections.TodaysPuzzle], panel.ShownSections);
        Assert.Equal(["Play", "Play", "Play"], Captions(game));
    });

    [Fact]
    public void LeftAloneHomeCountsDownAndTakesTheNextDay() => Play(static game =>
    {
        // Fifty seconds before the change the card shows 1 min, and five seconds after it 24 h 0
        // min, so the remainder is rounded up to whole minutes.
        SetClock("2026-01-06T02:59:10Z");
        game.Until(() => game.Sees("New puzzles in 1 min"));
        SetClock("2026-01-06T03:00:05Z");
        game.Until(() => game.Sees("Tasty Tuesday") && game.Sees("New puzzles in 24 h 0 min"));
    });

    [Fact]
    public void AfterAFailedSyncTheCardCanBePlayedAllTheSame() => RunningGame.Play(place, static game =>
    {
        game.Until(() => game.Sees("Play as guest"));
        game.Press("Play as guest");
        game.Until(() => game.Sees("Play"));
    }, "*user_puzzles/fetch=silent");

    [Fact]
    public void TheCommandLineOpensAPastPuzzleAtItsPrice()
    {
        // Has to be set before the game starts. With the clock on 7 January the puzzle of the 5th
        // is a past one, so it opens from the archives with payment due.
        DailyPuzzleOpener.AskedFor = new(new(2026, 1, 5), ShowPuzzleGridType.mini);
        SetClock("2026-01-07T17:00:00Z");
        RunningGame.Play(place, static game =>
        {
            game.Until(() => game.Sees("Play as guest"));
            game.Press("Play as guest");
            game.Until(States.Contains<GameStateBoard>);
            Assert.True(States.GetGameMode<GameStateBoard>()!.Context is
            {
                paymentDue: true, showPuzzleOrigin: ShowPuzzleOrigin.archives,
                showPuzzleGridType: ShowPuzzleGridType.mini,
            });
        });
    }

    private static void SetClock(string time) =>
        TimeUtil.Clock = new ShiftedClock(DateTimeOffset.Parse(time, CultureInfo.InvariantCulture));

    /// <summary>
    /// Takes only buttons directly inside a puzzle slot. They come in the order regular, mini,
    /// midi, which the caption checks rely on.
    /// </summary>
    private static ActionButton[] Buttons(RunningGame game) =>
        [.. game.Visible<ActionButton>().Where(static button => button.Parent is PuzzleSlotView)];

    private static IEnumerable<string> Captions(RunningGame game) => Buttons(game).Select(static each => each.Caption);

    private static void Solve(RunningGame game, ShowPuzzleGridType size)
    {
        var player = new BoardPlayer(game, size).Begin();
        player.Fill();
        // Pop-ups after the last letter are answered until home is back, so that the next Solve
        // can start from there.
        player.AnswerPopupsUntil(() => States.Current<GameStateHome>() && game.Sees("Regular"));
    }

    private void Play(Action<RunningGame> work, string? faults = null) => RunningGame.PlaySignedIn(place, game =>
    {
        // Work starts only once the loading view is gone, so that keys and taps reach home.
        game.Until(() => game.Sees("Play") && !game.Visible<LoadingView>().Any());
        work(game);
    }, faults);
}
