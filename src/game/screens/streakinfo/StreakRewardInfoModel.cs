/*
 * Gives the view its week and the closing line, which depends on whether the streak is locked.
 */
using Tqv.Game.Managers;

namespace Tqv.UI.Models;

public sealed class StreakRewardInfoModel(StreakWeek week) : ModelBase
{
    public StreakWeek Week => week;

    public string Goal => week.IsLocked ? week.HowToUnlock : "Solve all 3 puzzle to get more rewards!";
}
