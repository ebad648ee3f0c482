/*
 * Creates the frenzy view and its controller when the state is added; the context has nothing to
 * pass on, so the lambda can be static.
 */
using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Explains the player's first frenzy.</summary>
public sealed class GameStateFrenzyMode : GameStateBase<GameModeFrenzyModeContext>
{
    public override void OnAdd() =>
        CreateView<FrenzyModeOverlayView>(static view => new FrenzyModeController(new(), view));
}

public sealed class GameModeFrenzyModeContext : GameModeContextBase;
