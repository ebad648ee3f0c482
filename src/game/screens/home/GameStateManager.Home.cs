/*
 * Leads to home by stacking its state over the active mode, unless a forced update is due: then
 * nothing is stacked.
 */
using Tqv.GameStates;

namespace Tqv.Core;

public partial class GameStateManager
{
    public static void StateHomeScreen(bool aFbLoginReq = false)
    {
        if (GameMvt.Instance.Features.IsForcedUpdateDue())
        {
            NotYet("StateForceUpdatePopup");
            return;
        }
        // later: GameStateHome, which gets aFbLoginReq
        Stack.Add<GameStateNotBuilt, GameModeContextBase>(new() { DeactivatesPreviousGameMode = false });
    }
}
