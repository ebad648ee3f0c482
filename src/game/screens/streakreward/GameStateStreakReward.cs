using Tqv.Core;
using Tqv.RNX.Dto;
using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>The gift for seven days in a row.</summary>
public sealed class GameStateStreakReward : GameStateBase<GameModeStreakRewardContext>
{
    public override void OnAdd() => CreateView<RewardOverlayView>(view => new StreakRewardController(
        new(GameMvt.Instance.StreakManager.Count, Context.reward.product_identifier!, Context.reward.quantity), view));

    // Home is active again by now, and would offer it at once.
    protected override void Abandon() => RewardPopupController.PostponePopups();
}

public sealed class GameModeStreakRewardContext : GameModeContextBase
{
    public required Product reward;
}
