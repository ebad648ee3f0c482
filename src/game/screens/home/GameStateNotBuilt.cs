/*
 * Fills the place of home: when added, it gives its view the player's id and the doors, fires
 * LoadingComplete and only then deactivates the loading state, so that the new view is filled
 * before the old goes.
 */
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Stands where home will be.</summary>
public sealed class GameStateNotBuilt : GameStateBase<GameModeContextBase>
{
    /// <summary>A new feature puts its door here.</summary>
    private static readonly (string Label, Action Open)[] Doors =
    [
        ("Restart", Bootstrap.Reload),
    ];

    public override void OnAdd() => CreateView<NotBuiltView>(view =>
    {
        var game = GameMvt.Instance;
        view.Show($"Player {game.RnxSession?.PlayerId}", Doors);
        game.GameEventManager.FireEvent(GameEventManager.LoadingComplete, true);
        game.GameStateManager.DeactivateSpecificGameMode<GameStateLoading>();
        return null;
    });
}
