/*
 * Carries the streak week from the game state to the view.
 */
using Tqv.Game.Managers;

namespace Tqv.UI.Models;

public sealed class StreakInfoFTUEModel(StreakWeek week) : ModelBase
{
    public StreakWeek Week => week;
}
