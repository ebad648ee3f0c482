/*
 * Runs the screen after a solve: it builds the model from the solver and the player's progress,
 * fills the view, reports the result and answers the two buttons. What the buttons do depends on
 * forcedFlowEnabled, settled once in the constructor. Normally the primary one shares and the
 * secondary one closes; in the forced flow the primary one goes home and the secondary one opens
 * today's other puzzle.
 */
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Controllers;

/// <summary>Shows what a solve has brought, and leads on.</summary>
public sealed class PuzzlePostPlayController : ControllerBase<PuzzlePostPlayModel, PuzzlePostPlayView>
{
    private const string UiName = "postplay_screen";

    private readonly TqvGame game = GameMvt.Instance;
    private readonly SolverPuzzleController solver;

    /// <summary>The main action leads to today's other puzzle.</summary>
    private readonly bool forcedFlowEnabled;

    public PuzzlePostPlayController(PuzzlePostPlayView view, GameModePuzzlePostPlayOverlayContext context)
        : base(CreateModel(context.puzzleController), view)
    {
        solver = context.puzzleController;
        view.HandlePrimaryButtonPressed += PrimaryButtonPressed;
        view.HandleSecondaryButtonPressed += SecondaryButtonPressed;
        view.Initialize(model);
        view.SetTrivia(Tips.Draw(Tips.When.After, Size, game.Features, hasAllStars: model.StarsEarned == 3));
        forcedFlowEnabled = ShouldEnabledForcedFlow();
        if (forcedFlowEnabled)
            view.ActivateForcedFlow();
        // Must come before PrevLevel is overwritten, as it reports the level before the solve
        // beside the present one.
        TrackResult();
        // A new level is shown once.
        PlayerProgression.PrevLevel = PlayerProgression.Level;
    }

    private ShowPuzzleGridType Size => model.Heading.Date.Size;

    private static int EventValue => 0; // later: WeeklyTournamentManager and the events, for regular puzzles

    private static PuzzlePostPlayModel CreateModel(SolverPuzzleController solver) =>
        new(PuzzleHeading.Of(solver.Puzzle), solver.TimerElapsed, PlayerProgression.GetProgress());

    /// <summary>
    /// True only for today's puzzle, if its size has the flow turned on and the other size is still
    /// unsolved. After today's regular puzzle, for instance, an unsolved mini is offered; sizes
    /// other than these two have no such flow.
    /// </summary>
    private bool ShouldEnabledForcedFlow()
    {
        var (ftue, store) = (game.FtueManager, game.LocalDatabaseManger.PuzzleDatabase);
        return model.Heading.Date.Real == game.Today && Size switch
        {
            ShowPuzzleGridType.regular =>
                ftue.RegularDailyPuzzleForcedFlowEnabled && !store.IsTodayMiniPuzzleCompleted(),
            ShowPuzzleGridType.mini => ftue.MinisDailyPuzzleForcedFlowEnabled && !store.IsTodayPuzzleCompleted(),
            _ => false,
        };
    }

    private void PrimaryButtonPressed()
    {
        if (!forcedFlowEnabled)
        {
            HandleSharePressed();
            return;
        }
        // The overlay has to go first, so that the home panel is asked for with this state off the
        // stack.
        CloseOverlay();
        game.GameStateManager.GetGameMode<GameStateHome>()?.ShowHomePanel();
    }

    private void SecondaryButtonPressed()
    {
        // later: AdManager shows a full-screen advert first
        if (forcedFlowEnabled)
            PlayOtherTodayPuzzle();
        else
            CloseOverlay();
    }

    private void PlayOtherTodayPuzzle()
    {
        // Takes the board away along with everything above it, so that the other puzzle doesn't
        // open on top of the solved one. This path skips CloseOverlay and its "next" tap.
        game.GameStateManager.PopUntilAndIncluding<GameStateBoard>();
        TodaysPuzzleController.HandlePlayButtonClicked(
            Size == ShowPuzzleGridType.regular ? ShowPuzzleGridType.mini : ShowPuzzleGridType.regular);
    }

    private void CloseOverlay()
    {
        game.GameStateManager.CheckAndPopCurrent<GameStatePuzzlePostPlay>();
        // The popups need the solver after the state has been popped, which is why the controller
        // keeps it in a field.
        RewardPopupController.ShowPuzzlePostPlayPopups(solver);
        TrackTap("next");
    }

    private void HandleSharePressed()
    {
        // Without backend settings the address is null, and the message simply ends without one.
        view.Stage!.Keyboard.Clipboard.Text = model.GetMessageTobeShared(game.Today, game.BackendSettings?.AppStoreUrl);
        game.ViewManager.ShowToast("Copied");
        TrackTap("share");
    }

    private void TrackTap(string button) =>
        game.JTrackManager.TrackUITap(UiName, button, solver.PuzzleTrackingType, solver.PuzzleTrackingName, EventValue);

    private void TrackResult()
    {
        var (track, type, day) = (game.JTrackManager, solver.PuzzleTrackingType, solver.PuzzleTrackingDOW);
        var (stars, before, level) = (PlayerProgression.Stars, PlayerProgression.PrevLevel, PlayerProgression.Level);
        track.TrackGameAction("progression", $"{model.StarsEarned}", $"{before}", $"{level}", null, stars);
        // ShareBefore is set only if the solve brought a new level; otherwise no "level_up" is
        // sent.
        if (model.Level.ShareBefore is not null)
            track.TrackUIView("progression", "level_up", $"{stars}", $"{before}", level);
        var isRegular = Size == ShowPuzzleGridType.regular;
        // Best times are sent for Sunday puzzles only. The regular size gives
        // "best_weekly_puzzle_time", the mini "best_mini_weekly_puzzle_time"; a size without a
        // best time sends 0.
        if (model.Heading.Date.Real.DayOfWeek == DayOfWeek.Sunday)
            track.TrackUIView(UiName, $"best_{(isRegular ? "" : $"{Size}_")}weekly_puzzle_time", type, day,
                isRegular
                    ? KeyValueStore.GetLong(PlayerStatsManager.BestTimeKey)
                    : PlayerStatsManager.GetBestDailySolveTime(Size) ?? 0);
        track.TrackUIView(
            UiName, "tournament_lb_position", type, isRegular ? day : solver.PuzzleDateForTracking, EventValue);
    }
}
