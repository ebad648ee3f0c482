/*
 * Opens pop-ups over the board by adding their states with a filled context, leaving the previous
 * game mode active beneath them.
 */
using Tqv.GameStates;
using Tqv.Utility;

namespace Tqv.Core;

public partial class GameStateManager
{
    private const string FrenzyPopupShownKey = "frenzy_mode_popup_shown";

    /// <summary>Once in an installation, when no other pop-up is showing.</summary>
    public static void FrenzyModePopUp() => AfterPopups(static () =>
    {
        // The check is made when the callback runs, not when it is handed over: if two calls wait,
        // the second finds 1 and returns.
        if (KeyValueStore.GetInt(FrenzyPopupShownKey) != 0)
            return;
        // Stored before the pop-up is added, so it counts as shown however the player leaves it.
        KeyValueStore.SetInt(FrenzyPopupShownKey, 1);
        Stack.Add<GameStateFrenzyMode, GameModeFrenzyModeContext>(new() { DeactivatesPreviousGameMode = false });
    });

    /// <param name="aPowerupName">As analytics call it; empty offers coins.</param>
    public static void ShowWatchNEarnOverlay(string aPowerupName, string aPuzzleTrackingName) =>
        Stack.Add<GameStateWatchNEarnOverlay, GameModeWatchNEarnOverlayContext>(new()
        {
            DeactivatesPreviousGameMode = false, powerupName = aPowerupName, puzzleTrackingName = aPuzzleTrackingName,
        });
}
