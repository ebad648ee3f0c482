/*
 * Opens the explanation of the locked streak over the screen below, which stays active. Without a
 * streak week there is nothing to explain, and the click leads straight to the puzzle.
 */
using Tqv.GameStates;

namespace Tqv.Core;

public partial class GameStateManager
{
    /// <param name="onPlayHandled">Opens today's regular puzzle.</param>
    public static void StateStreakInfoFTUE(Action onPlayHandled)
    {
        if (GameMvt.Instance.StreakManager.Week is { } week)
            Stack.Add<GameStateStreakFtueOverlay, GameModeStreakFtueContext>(
                new() { DeactivatesPreviousGameMode = false, Week = week, OnPlayHandled = onPlayHandled });
        else
            onPlayHandled();
    }
}
