/*
 * Opens the explanation of the streak over the active screen; without a streak week, nothing
 * happens.
 */
using Tqv.GameStates;

namespace Tqv.Core;

public partial class GameStateManager
{
    public static void ShowStreakRewardInfo()
    {
        if (GameMvt.Instance.StreakManager.Week is { } week)
            Stack.Add<GameStateStreakRewardInfo, GameModeStreakRewardInfoContext>(
                new() { DeactivatesPreviousGameMode = false, Week = week });
    }
}
