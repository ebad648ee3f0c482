/*
 * Gives the screen tests their shared steps as extension members of RunningGame: opening a
 * pre-play, reading its buttons and coins, solving the board and leaving it. OpenPrePlay comes
 * first, because it also brings up the board state that Solver reads. The steps wait through
 * Until, which turns the game until a condition holds.
 */
using Engine;
using Norvo.UI.Widgets;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.Tests.Board;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;
using static Tqv.Game.Core.IO.PuzzleDatabase;

namespace Tqv.Tests.Screens;

/// <summary>What a player does before and after a puzzle.</summary>
internal static class AroundAPuzzle
{
    public static TqvGame TheGame => GameMvt.Instance;

    /// <summary>
    /// Fails when no board state is open, so a test that needs the solver after leaving must keep
    /// it beforehand.
    /// </summary>
    public static SolverPuzzleController Solver =>
        TheGame.GameStateManager.GetGameMode<GameStateBoard>()!.Controller!.PuzzleController;

    extension(RunningGame game)
    {
        public PuzzlePrePlayView? PrePlay => game.Visible<PuzzlePrePlayView>().SingleOrDefault();

        public string CoinsLeft => game.Visible<Pill>().Single(pill => pill.IsIn<PuzzlePrePlayView>()).Text;

        public IEnumerable<ActionButton> Buttons =>
            game.Visible<ActionButton>().Where(static button => button.IsIn<PuzzlePrePlayView>());

        /// <summary>The buttons, each with its price.</summary>
        public string Actions => string.Join(", ",
            game.Buttons.Select(static button => $"{button.Caption} {button.Price}".Trim()));

        public void OpenPrePlay(int daysAgo, ShowPuzzleGridType size)
        {
            game.Until(static () => TheGame.GameStateManager.Current<GameStateHome>() && TheGame.CoinManager.Initialized
                && TheGame.GameLoadingManager.GetTask(GameLoadingStep.FetchOptimizations).IsCompleted);
            var (store, today) = (BoardPlayer.Store, TheGame.Today);
            var date = new DailyDate(today.AddDays(-daysAgo), size);
            // A puzzle without a record is created here as unpaid, so nothing has to be
            // downloaded. An existing record is left alone, and a puzzle paid earlier stays paid.
            if (store.GetAnyPuzzleRecord(date.Stored) is null)
                store.SetField(PuzzleColumn.payment_due, "True", store.CreatePuzzles([BoardPlayer.PuzzleOf(date)])[0]);
            TheGame.DailyPuzzleOpener.Open(
                date, daysAgo == 0 ? ShowPuzzleOrigin.today : ShowPuzzleOrigin.archives, "calendar");
            game.Until(() => game.PrePlay is { IsDeaf: false });
        }

        public void UntilTimerRuns()
        {
            // Compares with the time at the start, because a resumed puzzle does not begin at 0.
            var before = Solver.TimerElapsed;
            game.Until(() => Solver.TimerElapsed > before);
        }

        public void LeaveBoard()
        {
            TheGame.GameStateManager.PopUntilAndIncluding<GameStateBoard>();
            game.Until(() => !game.Visible<GameBoardView>().Any());
        }

        /// <summary>Ends when the result is there.</summary>
        public void SolveIn(int seconds)
        {
            // The clock must be running before its time is replaced. The letters are then typed
            // without waiting in between, so the time set here is the one the result shows.
            game.UntilTimerRuns();
            Solver.TimerElapsed = seconds;
            while (!Solver.Completed)
                Solver.KeyboardLetter(Solver.SelectedCell.Solution);
            game.Until(() => game.Visible<PuzzlePostPlayView>().Any());
        }
    }

    /// <summary>
    /// Counts the node itself as well as its ancestors; above the root Parent is null and the
    /// answer is false.
    /// </summary>
    private static bool IsIn<T>(this Node node) => node is T || node.Parent?.IsIn<T>() == true;
}
