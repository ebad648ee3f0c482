using Tqv.UI.Controllers;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Tqv.GameStates;

/// <summary>Asks before the player leaves the board.</summary>
public sealed class GameStateExitPuzzleOverlay : GameStateBase<GameModeExitPuzzleOverlayContext>
{
    public override void OnAdd() =>
        CreateView<ExitPuzzleOverlayView>(view => new ExitPuzzleOverlayController(new(), view, Context));
}

public sealed class GameModeExitPuzzleOverlayContext : GameModeContextBase
{
    public ShowPuzzleOrigin puzzleOrigin;

    /// <summary>Called with "yes" just before the board goes.</summary>
    public Action<string>? onClose;
}
