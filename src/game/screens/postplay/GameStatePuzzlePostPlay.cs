/*
 * Puts the post-play screen on the stack with the controller of the solved puzzle as its context.
 */
using Tqv.Game.Core.Controllers;
using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Lies over a board whose puzzle has just been solved.</summary>
public sealed class GameStatePuzzlePostPlay : GameStateBase<GameModePuzzlePostPlayOverlayContext>
{
    public override void OnAdd() => CreateView<PuzzlePostPlayView>(view => new PuzzlePostPlayController(view, Context));

    /// <summary>
    /// The reward popups also come when the state is abandoned, not only when the controller closes
    /// the overlay.
    /// </summary>
    protected override void Abandon() => RewardPopupController.ShowPuzzlePostPlayPopups(Context.puzzleController);
}

public sealed class GameModePuzzlePostPlayOverlayContext : GameModeContextBase
{
    // later: CollectionEventCollector
    public required SolverPuzzleController puzzleController;
}
