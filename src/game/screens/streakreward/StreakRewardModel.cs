/*
 * Holds the numbers and texts of the streak's gift for its controller. The two constants about
 * missing coins are toasts for after the pop-up has closed, the others are shown inside it.
 */
namespace Tqv.UI.Models;

/// <param name="streak">Days in a row.</param>
/// <param name="rewardId">As the server calls it.</param>
public sealed class StreakRewardModel(int streak, string rewardId, int quantity) : ModelBase
{
    public const string SINGLE_REWARD_HEADING_TEXT = "You're doing great!";
    public const string SINGLE_REWARD_DESCRIPTION_TEXT = "Play puzzles daily and keep the rewards coming";
    /// <summary>
    /// Used when nothing was paid, while PartPaid is for an amount above 0 but below Quantity.
    /// </summary>
    public const string NothingPaid = "The coins did not come. Your gift waits for your next visit.";
    public const string PartPaid = "Not all coins came. The rest waits for your next visit.";

    public int Streak => streak;

    public string RewardId => rewardId;

    public int Quantity => quantity;

    public string Title => $"Congrats on your {streak}-day streak";
}
