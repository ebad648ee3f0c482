/*
 * Puts home on the stack, unless a forced update is due, and passes later wishes for a tab to the
 * home that is there; without one they come to nothing.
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
        // The mode before stays active, since home itself takes the loading screen down once its
        // view has loaded.
        Stack.Add<GameStateHome, GameModeHomeContext>(
            new() { DeactivatesPreviousGameMode = false, fbLoginReq = aFbLoginReq });
    }

    public static void ShowPuzzlePack() => Stack.GetGameMode<GameStateHome>()?.ShowPuzzlesPanel(showCalendar: false);

    public static void ShowCalendar() => Stack.GetGameMode<GameStateHome>()?.ShowPuzzlesPanel(showCalendar: true);

    public static void ShowTournament() => Stack.GetGameMode<GameStateHome>()?.ShowTourneyPanel();
}
