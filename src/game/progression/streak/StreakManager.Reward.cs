using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

// The gift at the end of a milestone.
public partial class StreakManager
{
    private readonly bool isGrantingReward = false; // later: RewardHelper

    public bool ShouldShowTheReward() =>
        !isGrantingReward && model is { ShouldShowRewardOverlay: true, IsRewardGiven: false };

    /// <summary>The coins that the milestone has gathered so far.</summary>
    public int CalculateCurrentReward() => model is null
        ? 0
        : model.GetSolvedForMilestone(ShowPuzzleGridType.regular) * Midi.ThemedStreakMultiplier
            + model.GetSolvedForMilestone(ShowPuzzleGridType.mini) * Midi.MiniStreakMultiplier
            + model.GetSolvedForMilestone(ShowPuzzleGridType.midi) * Midi.MidiStreakMultiplier;

    /// <summary>The most that one can bring.</summary>
    public int TotalCoinReward() => StreakBlobModel.MILESTONE_DAYS
        * (Midi.ThemedStreakMultiplier + Midi.MiniStreakMultiplier + Midi.MidiStreakMultiplier);

    /// <summary>Its amount is settled once, so that what is paid of it stays paid.</summary>
    private void MakeRewardDue(StreakBlobModel streak)
    {
        if (streak.ShouldShowRewardOverlay)
            return;
        streak.ShouldShowRewardOverlay = true;
        streak.CoinRewardAmount = CalculateCurrentReward();
    }
}
