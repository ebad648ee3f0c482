using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Offers a reward for a video.</summary>
public sealed class GameStateWatchNEarnOverlay : GameStateBase<GameModeWatchNEarnOverlayContext>
{
    public override void OnAdd() =>
        CreateView<WatchNEarnOverlayView>(view => new WatchNEarnOverlayController(new(), view, Context));
}

public sealed class GameModeWatchNEarnOverlayContext : GameModeContextBase
{
    /// <summary>Empty outside the board, where the reward is coins.</summary>
    public string powerupName = "";

    public string puzzleTrackingName = "";
}
