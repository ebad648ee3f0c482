/*
 * Shows the streak's gift and has it paid out. The button starts Claim, which asks the
 * StreakManager for the coins and then calls Close with the balance from before and the amount
 * paid. Close removes the pop-up, tells the player if coins are missing, and lets home show those
 * that came. Tracking follows each stage: earned on showing, the tap, and claimed after a payment.
 */
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

public sealed class StreakRewardController : ControllerBase<StreakRewardModel, RewardOverlayView>
{
    private readonly TqvGame game = GameMvt.Instance;

    public StreakRewardController(StreakRewardModel model, RewardOverlayView view) : base(model, view)
    {
        view.OkayPressed += () => game.Forget(Claim());
        view.InitializeStreakReward(
            model.Title, RewardSpriteHelper.GetStreakRewardName(model.RewardId), model.Quantity,
            StreakRewardModel.SINGLE_REWARD_HEADING_TEXT, StreakRewardModel.SINGLE_REWARD_DESCRIPTION_TEXT,
            RewardSpriteHelper.GetStreakRewardSprite(model.RewardId));
        game.JTrackManager.TrackSocial("streak", "reward", "earned", null, null, null, "", model.Streak);
        game.JTrackManager.TrackUIView("streak_reward", "reward", $"{model.Streak}", model.RewardId, model.Quantity);
    }

    /// <summary>The pop-up stays until the server has answered, so that the coins have home to fly to.</summary>
    private async Task Claim()
    {
        view.ShowClaiming();
        game.JTrackManager.TrackUITap("streak_reward", "claim", $"{model.Streak}", model.RewardId, model.Quantity);
        // Read before the grant, which may change the balance; home counts up from this number.
        var before = game.CoinManager.CoinBalance;
        // Stays 0 if the grant throws, so the finally block still closes the pop-up and reports
        // that nothing came. The exception itself travels on to game.Forget.
        var paid = 0;
        try
        {
            paid = await game.StreakManager.GrantReward(model.Quantity);
        }
        finally
        {
            // Once the game has ended, its screens and toasts are left alone.
            if (!game.Ended.IsCancellationRequested)
                Close(before, paid);
        }
    }

    private void Close(int balanceBefore, int paid)
    {
        var states = game.GameStateManager;
        // Removed by reference rather than popped as the current state, since another state may
        // have come on top during the wait for the server.
        if (states.GetGameMode<GameStateStreakReward>() is { } state)
            states.Remove(state);
        // A part payment goes through both halves: with 30 of 50 paid on a balance of 100, the
        // toast says that some are missing, and home still counts from 100 to 130.
        if (paid < model.Quantity)
        {
            // The gift is still open, and home would otherwise offer it again at once.
            RewardPopupController.PostponePopups();
            game.ViewManager.ShowToast(paid == 0 ? StreakRewardModel.NothingPaid : StreakRewardModel.PartPaid);
        }
        if (paid == 0)
            return;
        states.GetGameMode<GameStateHome>()?.ShowRewardGrant(balanceBefore, balanceBefore + paid);
        var name = TrackHelper.GetTrackName(model.RewardId);
        game.JTrackManager.TrackEconomyEarned(
            "earn", isPaidCredit: false, paid, new(name, $"{model.Streak}", null, null, null));
        game.JTrackManager.TrackSocial("streak", "reward", "claimed", name, $"{paid}", null, "", 1);
    }
}
