/*
 * Checks what follows a solved puzzle: stars and levels, sharing, the way home, the forced flow
 * and the tips. The tests that run the game open a pre-play, press Enter to start and let SolveIn
 * finish with a chosen time, since the time decides the stars. Replay does the same for a mini
 * that is already solved. Runs within one test share a folder, so a later run finds what an
 * earlier one left unsent.
 */
using Engine;
using Engine.Tests;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;
using static Tqv.Core.PuzzleManager.ShowPuzzleGridType;
using static Tqv.Tests.Screens.AroundAPuzzle;

namespace Tqv.Tests.Screens;

public sealed class PostPlayTests : IDisposable
{
    private readonly TestFolder place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_first_solve_brings_a_new_level_once_and_leads_back_home() => RunningGame.PlaySignedIn(place, game =>
    {
        object? reason = null;
        game.OpenPrePlay(0, mini);
        // Registered before the solve, so that a prompt raised on the way home cannot be missed.
        TheGame.GameEventManager.RegisterEventHandler(
            GameEventManager.AppRatePromptEventId, (_, data) => reason = data![0]);
        game.Hit(Key.Enter);
        game.SolveIn(45);
        game.Hit(Key.Enter);
        // The result first shows the old level and then climbs, so the order of these two checks
        // matters.
        Assert.Contains("Level 1", game.Texts);
        game.Until(() => game.Sees("Level 2"));

        game.Press("Share");
        Assert.StartsWith(
            "I solved today's Mini Puzzle Crossword in 45 sec. Play Now!",
            game.Application.Stage.Keyboard.Clipboard.Text);
        game.Hit(Key.Escape);
        game.Until(static () => !TheGame.GameStateManager.Contains<GameStateBoard>());
        Assert.Equal("three_stars", reason);

        // The player begins with 250 coins and pays 5 for the replay, which leaves 245. At 200 sec
        // he is slower than before, yet keeps his 3 stars, and the level is not shown rising
        // again.
        Replay(game, "Your time: :45", 200);
        Assert.Equal((3, 245), (PlayerProgression.Stars, TheGame.CoinManager.CoinBalance));
        Assert.DoesNotContain("Level 1", game.Texts);
    });

    [Fact]
    public void A_solve_that_the_server_missed_counts_later_and_a_better_replay_adds_the_difference()
    {
        RunningGame.PlaySignedIn(place, game =>
        {
            game.OpenPrePlay(0, mini);
            game.Hit(Key.Enter);
            game.SolveIn(75);
            Assert.Equal(0, PlayerProgression.Stars);
        }, "*/complete=silent");
        RunningGame.PlaySignedIn(place, game =>
        {
            // The first run got no answer to its completion and stayed at 0 stars; this run has to
            // send it again, and 75 sec gives 2. The replay in 30 sec is worth 3 and raises the
            // total from 2 to 3, not to 5.
            game.Until(static () => PlayerProgression.Stars == 2);
            Replay(game, "Your time: 1:15", 30);
            Assert.Equal((3, 2), (PlayerProgression.Stars, PlayerProgression.Level));
        }, "*/complete=slow:0.3x1");
    }

    [Fact]
    public void The_board_goes_when_a_pop_up_that_came_between_has_gone() => RunningGame.PlaySignedIn(place, game =>
    {
        game.OpenPrePlay(0, mini);
        game.Hit(Key.Enter);
        game.SolveIn(45);
        game.Press("Next");
        // Comes right after Next, while the game is on its way out of the result. Closing the
        // message must still take the board away.
        GameStateManager.ShowNoConnection(false, false, "");
        game.Until(() => game.Sees("OK") && !game.Visible<PuzzlePostPlayView>().Any());
        game.Press("OK");
        game.Until(static () => !TheGame.GameStateManager.Contains<GameStateBoard>());
    });

    [Fact]
    public void The_forced_flow_leads_from_the_mini_to_the_regular_puzzle() => RunningGame.PlaySignedIn(place, game =>
    {
        TestServers.StoreExperiment("TQV_DailyPuzzleForcedFlow", ("ForcedFlowForMinisEnabled", "True"));
        // Opening the regular puzzle once stores its record, so the flow finds it when the mini's
        // result leads there.
        game.OpenPrePlay(0, regular);
        game.LeaveBoard();
        game.OpenPrePlay(0, mini);
        game.Hit(Key.Enter);
        game.SolveIn(45);
        game.Press("Play Themed");
        game.Until(() => game.PrePlay is not null);

        Assert.Equal(regular, Solver.GridType);
    });

    [Theory]
    [InlineData(regular, 0, null, "today's Melody Monday Crossword in 95 sec. Play Now!")]
    [InlineData(midi, 9, "https://a.example",
        "the March 23, 2026 Midi Puzzle Crossword in 95 sec. Play Now! https://a.example")]
    public void What_is_shared_names_the_puzzle(ShowPuzzleGridType size, int daysOld, string? store, string expected)
    {
        // On the puzzle's own day the text says "today's"; nine days later it gives the puzzle's
        // date, not the day of sharing. Without a store address it ends after "Play Now!".
        var heading = PuzzleHeading.Sample(size, DayOfWeek.Monday);
        var model = new PuzzlePostPlayModel(heading, 95, default);
        Assert.Equal("I solved " + expected, model.GetMessageTobeShared(heading.Date.Real.AddDays(daysOld), store));
    }

    [Fact]
    public void No_tip_speaks_of_what_is_not_there()
    {
        var features = new Features();
        Assert.DoesNotContain(Tips.DidYouKnowMessages(Tips.When.Before, regular, features), IsAboutShop);
        // Shows that tips about the shop exist at all; otherwise the check above would also pass
        // on an empty list.
        features.HasShop = static () => true;
        Assert.Contains(Tips.DidYouKnowMessages(Tips.When.Before, regular, features), IsAboutShop);

        static bool IsAboutShop(string tip) => tip.Contains("shop");
    }

    private static void Replay(RunningGame game, string timeText, int seconds)
    {
        // Needs today's mini to be solved already, with timeText as its shown time. The first
        // button is Replay, which closes the pre-play and offers power-ups elsewhere; Enter then
        // starts the board.
        game.OpenPrePlay(0, mini);
        Assert.Equal("Replay 5, Review", game.Actions);
        Assert.Contains(timeText, game.Texts);
        game.Buttons.First().Button.OnPointerUpEvent.Invoke();
        game.Until(() => game.PrePlay is null && game.Visible<PowerupSelector>().Any());
        game.Hit(Key.Enter);
        game.SolveIn(seconds);
    }
}
