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
        // later: ("Restart", Bootstrap.Reload)
    ];

    public override void OnAdd() => CreateView<NotBuiltView>(view =>
    {
        view.Show("", Doors); // later: AccountStoreBase.GetLastUsedAccount()
        GameMvt.Instance.GameEventManager.FireEvent(GameEventManager.LoadingComplete, true);
        // later: GameStateManager.DeactivateSpecificGameMode<GameStateLoading>()
        return null;
    });
}
