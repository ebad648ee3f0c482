/*
 * Builds the streak's info pop-up when its state is added: the week from the context becomes the
 * model, and the controller joins that to the view.
 */
using Tqv.Game.Managers;
using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Behind the info button of the streak.</summary>
public sealed class GameStateStreakRewardInfo : GameStateBase<GameModeStreakRewardInfoContext>
{
    public override void OnAdd() =>
        CreateView<StreakRewardInfoView>(view => new StreakRewardInfoController(new(Context.Week), view));
}

public sealed class GameModeStreakRewardInfoContext : GameModeContextBase
{
    public required StreakWeek Week;
}
