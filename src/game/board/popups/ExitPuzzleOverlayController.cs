/*
 * Carries out the player's answer when asked whether to leave a puzzle. Yes closes the pop-up,
 * tells whoever opened it through the context's onClose, and then takes the board off the stack;
 * no removes the pop-up alone.
 */
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Controllers;

public sealed class ExitPuzzleOverlayController : ControllerBase<ExitPuzzleOverlayModel, ExitPuzzleOverlayView>
{
    private readonly TqvGame game = GameMvt.Instance;
    private readonly GameModeExitPuzzleOverlayContext context;

    public ExitPuzzleOverlayController(
        ExitPuzzleOverlayModel model, ExitPuzzleOverlayView view, GameModeExitPuzzleOverlayContext context)
        : base(model, view)
    {
        this.context = context;
        view.OnYesPressed += HandleYesPressed;
        view.OnNoPressed += HandleNOPressed;
    }

    /// <summary>
    /// Only today's puzzle has its first leaving noted; once HasExitedTodayPuzzle is true, nothing
    /// more is written.
    /// </summary>
    private void HandleYesPressed()
    {
        // later: StarterPuzzle, whose first leaving is noted as "starter_puzzle_exit"
        if (context.puzzleOrigin == ShowPuzzleOrigin.today && !game.TutorialManager.HasExitedTodayPuzzle())
            game.LocalDatabaseManger.TryWrite(static database =>
                database.SettingDatabase.SaveSetting(TutorialManager.TodayPuzzleExit, bool.TrueString));
        game.GameStateManager.CheckAndPopCurrent<GameStateExitPuzzleOverlay>();
        // Called while the board is still on the stack, so the callback can run before the board
        // is removed.
        context.onClose?.Invoke("yes");
        game.GameStateManager.PopUntilAndIncluding<GameStateBoard>();
        // later: CollectionEvent and FillerEventManager, whose puzzles lead back to their screens
    }

    /// <summary>
    /// Does not call onClose, so the opener hears only of a yes.
    /// </summary>
    private void HandleNOPressed() => game.GameStateManager.PopUntilAndIncluding<GameStateExitPuzzleOverlay>();
}
