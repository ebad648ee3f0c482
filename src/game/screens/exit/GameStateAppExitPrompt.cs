/*
 * Shows the exit prompt as soon as the state is added: Quit closes the main window, Stay pops this
 * state again.
 */
using Engine;
using Tqv.Core;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Asks before Escape on home ends the program.</summary>
public sealed class GameStateAppExitPrompt : GameStateBase<GameModeContextBase>
{
    public override void OnAdd() => CreateView<AppExitPromptView>(static view =>
    {
        view.Initialize(
            static () => Application.Main.Close(),
            GameMvt.Instance.GameStateManager.CheckAndPopCurrent<GameStateAppExitPrompt>);
        return null;
    });
}
