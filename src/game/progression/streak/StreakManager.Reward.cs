using Tqv.RNX.Dto;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

// The gift at the end of a milestone.
public partial class StreakManager
{
    private bool isGrantingReward;

    public bool ShouldShowTheReward() =>
        !isGrantingReward && model is { ShouldShowRewardOverlay: true, IsRewardGiven: false };

    /// <summary>What is due. It is <see cref="GrantReward"/> that pays it.</summary>
    public Product GetAndGrantStreakReward() =>
        new() { product_identifier = PackageIdMapping.ONE_COIN, quantity = model?.CoinRewardAmount ?? 0 };

    /// <summary>What the server doesn't pay stays due.</summary>
    /// <returns>The coins that it has paid.</returns>
    public async Task<int> GrantReward(int coinAmount)
    {
        game.JTrackManager.TrackGameAction("streak_reward", null, null, $"{Count}", null, 1);
        isGrantingReward = true;
        try
        {
            var occasion = "streak-" + TimeUtils.DateString(model!.LastRewardGrantDate);
            if (coinAmount <= 0)
                TakePaid(0);
            return await RewardHelper.GrantCoins(coinAmount, TakePaid, occasion);
        }
        finally
        {
            isGrantingReward = false;
        }
    }

    /// <summary>The coins that the milestone has gathered so far.</summary>
    public int CalculateCurrentReward() => model is null
        ? 0
        : model.GetSolvedForMilestone(ShowPuzzleGridType.regular) * Midi.ThemedStreakMultiplier
            + model.GetSolvedForMilestone(ShowPuzzleGridType.mini) * Midi.MiniStreakMultiplier
            + model.GetSolvedForMilestone(ShowPuzzleGridType.midi) * Midi.MidiStreakMultiplier;

    /// <summary>The most that one can bring.</summary>
    public int TotalCoinReward() => StreakBlobModel.MILESTONE_DAYS
        * (Midi.ThemedStreakMultiplier + Midi.MiniStreakMultiplier + Midi.MidiStreakMultiplier);

    private void TakePaid(int coins) => Change(streak =>
    {
        streak.CoinRewardAmount -= coins;
        if (streak.CoinRewardAmount > 0)
            return;
        streak.ShouldShowRewardOverlay = false;
        streak.IsRewardGiven = true;
        // On the seventh day the full week stays in sight until the next.
        if (streak.PlaceOf(game.Today) >= StreakBlobModel.MILESTONE_DAYS)
            streak.ResetStreakBlob(Midi.MidiGatingType, game.Today);
    });

    /// <summary>Its amount is settled once, so that what is paid of it stays paid.</summary>
    private void MakeRewardDue(StreakBlobModel streak)
    {
        if (streak.ShouldShowRewardOverlay)
            return;
        streak.ShouldShowRewardOverlay = true;
        streak.LastRewardGrantDate = streak.LastPlayedDate;
        streak.CoinRewardAmount = CalculateCurrentReward();
    }
}
