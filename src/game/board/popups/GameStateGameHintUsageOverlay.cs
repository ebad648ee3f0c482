/*
 * Opens the question about a power-up when the state is added, building the model from the
 * context's id and grid type. The context must be filled before that, since the model looks up the
 * price while it is constructed.
 */
using Tqv.UI.Controllers;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Tqv.GameStates;

/// <summary>Asks before a power-up is paid with coins for the first time.</summary>
public sealed class GameStateGameHintUsageOverlay : GameStateBase<GameModeGameHintUsageOverlayContext>
{
    public override void OnAdd() => CreateView<GameHintUsageOverlayView>(
        view => new GameHintUsageOverlayController(new(Context.hintId, Context.gridType), view, Context));
}

public sealed class GameModeGameHintUsageOverlayContext : GameModeContextBase
{
    public string hintId = "";
    /// <summary>
    /// Runs on yes only, after the overlay has been popped.
    /// </summary>
    public Action? onAccept;
    public ShowPuzzleGridType gridType;
}
