/*
 * Puts the pop-up with the streak's gift over the active screen, which stays active.
 */
using Tqv.GameStates;
using Tqv.RNX.Dto;

namespace Tqv.Core;

public partial class GameStateManager
{
    public static void StateStreakReward(Product reward) =>
        Stack.Add<GameStateStreakReward, GameModeStreakRewardContext>(
            new() { DeactivatesPreviousGameMode = false, reward = reward });
}
