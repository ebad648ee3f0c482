using Tqv.Game.Managers;
using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Behind the first click on the locked streak.</summary>
public sealed class GameStateStreakFtueOverlay : GameStateBase<GameModeStreakFtueContext>
{
    public override void OnAdd() => CreateView<StreakInfoFTUEView>(
        view => new StreakInfoFTUEController(new(Context.Week), view, Context.OnPlayHandled));
}

public sealed class GameModeStreakFtueContext : GameModeContextBase
{
    public required StreakWeek Week;

    /// <summary>Opens today's regular puzzle.</summary>
    public required Action OnPlayHandled;
}
