/*
 * Handles the closing of the frenzy pop-up: it reports the tap with frenzy's present state and
 * then takes the pop-up off the stack.
 */
using Tqv.Core;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

public sealed class FrenzyModeController : ControllerBase<FrenzyModeModel, FrenzyModeOverlayView>
{
    public FrenzyModeController(FrenzyModeModel model, FrenzyModeOverlayView view) : base(model, view) =>
        view.ONClose += HandleClose;

    private static void HandleClose()
    {
        var game = GameMvt.Instance;
        var frenzy = game.FrenzyModeManager;
        // If QomModelRegular is null, the number of letters goes out as empty text.
        game.JTrackManager.TrackUITap(
            "frenzy_ftue", frenzy.FrenzyEnabledForRegularPuzzle ? "enabled" : "disabled",
            $"{frenzy.QomModelRegular?.NoOfLettersToBeUnlock}", "continue");
        game.GameStateManager.CheckAndPopCurrent<GameStateFrenzyMode>();
    }
}
