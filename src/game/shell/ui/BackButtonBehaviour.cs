using Engine;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;

namespace Tqv.UI;

/// <summary>Leads back from a screen that has no use of its own for the Escape key. Its node lies below all screens;
/// pop-ups answer for themselves.</summary>
public sealed class BackButtonBehaviour(GameStateManager states, Features features, GameEventManager events)
    : Component, IKeyHandler
{
    public bool OnKey(KeyPress key)
    {
        if (key.Key != Key.Escape)
            return false;
        if (states.IsCurrentStateAnOverlay() || features.IsTutorialRunning() || features.IsWordSeekerTutorialRunning())
            return true;
        if (states.Current<GameStateHome>())
            GameStateManager.StateShowExitPopup();
        else
            events.FireEvent(GameEventManager.AndroidNativeBackButtonPress);
        return true;
    }
}
