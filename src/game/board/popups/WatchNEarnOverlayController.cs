/*
 * Handles the answer to a video offer. A power-up name in the context makes it a boost, which
 * changes the view's texts and adds a report of the player's choice. Either answer pops the
 * overlay before the tracking starts.
 */
using Tqv.Core;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;
using static Tqv.UI.Models.WatchNEarnOverlayModel;

namespace Tqv.UI.Controllers;

public sealed class WatchNEarnOverlayController : ControllerBase<WatchNEarnOverlayModel, WatchNEarnOverlayView>
{
    private readonly GameModeWatchNEarnOverlayContext context;

    public WatchNEarnOverlayController(
        WatchNEarnOverlayModel model, WatchNEarnOverlayView view, GameModeWatchNEarnOverlayContext context)
        : base(model, view)
    {
        // Has to come before IsBoost is read, which looks into this field.
        this.context = context;
        view.OnPopUpClosed += HandlePopUpEvent;
        if (IsBoost)
            view.InitializeForBoost();
    }

    private bool IsBoost => context.powerupName.Length > 0;

    private void HandlePopUpEvent(PopUpAction action)
    {
        var game = GameMvt.Instance;
        game.GameStateManager.CheckAndPopCurrent<GameStateWatchNEarnOverlay>();
        if (action == PopUpAction.watch)
        {
            game.JTrackManager.TrackSocial(
                "ads", "earn_popup", null, null, null, null, "", game.CoinManager.CoinBalance);
            // later: AdManager shows a video or prepares one, with the source powerup for a boost, else earnPopup
        }
        // A boost reports both answers, 1 for watch and 0 for close, while a declined offer of
        // coins reports nothing.
        if (IsBoost)
            game.JTrackManager.TrackUITap(
                context.puzzleTrackingName, "w2e_powerup", context.powerupName, "popup",
                action == PopUpAction.watch ? 1 : 0);
    }
}
