using Tqv.RNX.Dto;
using static Tqv.Game.Managers.CoinTransaction;

namespace Tqv.Game.Managers;

// What things cost, and what they earn.
public sealed partial class CoinManager
{
    /// <summary>In force until the catalogue is there.</summary>
    private static readonly (CoinTransaction Kind, int Amount)[] BuiltInPrices =
    [
        (CreditOpenAccountBrandNewUser, 250), (CreditMoPubRewardedVideo, 5), (CreditEngineRewardedVideo, 5),
        (DebitArchivePuzzle, -10), (DebitReplayPuzzle, -10),
        (DebitArchiveMiniPuzzle, -5), (DebitReplayMiniPuzzle, -5),
        (DebitArchiveMidiPuzzle, -10), (DebitReplayMidiPuzzle, -10),
        (DebitRevealWord, -10), (DebitSeeWrong, -20), (DebitLetterBlast, -10),
        (DebitQuestsRevealPowerUp, -10), (DebitQuestsSkipPowerUp, -2), (DebitQuestsHintPowerUp, -5),
        (DebitQuestsExtend, -5), (DebitQuestsMileStone1, -10), (DebitQuestsMileStone2, -10),
        (DebitQuestsMileStone3, -10), (DebitQuestsMileStone4, -10),
        (DebitWordSeekerFlipCard, -5), (DebitWordSeekerChallenge, -5), (DebitDiscountWordSeekerChallenge, -5),
        (WeeklyTournament_BoostPackage, -30),
    ];

    private readonly Dictionary<CoinTransaction, int> prices = BuiltInPrices.ToDictionary();

    /// <summary>The digits in the kind's name: "10" for <see cref="EGQ_Debit10Coins"/>.</summary>
    public static string ExtractCoinCostAbsolute(CoinTransaction transaction) =>
        string.Concat($"{transaction}".Where(char.IsAsciiDigit));

    /// <summary>Below 0 it costs, above 0 it earns; 0 for what is free or in stock.</summary>
    public int CoinCostOfTransaction(CoinTransaction transaction) =>
        game.InventoryManager.HasInventoryOf(transaction) ? 0 : GetJustCoinCostOfTransaction(transaction);

    /// <summary>The same, whatever is in stock.</summary>
    public int GetJustCoinCostOfTransaction(CoinTransaction transaction) => prices.GetValueOrDefault(transaction);

    public void AddOrUpdateTransaction(CoinTransaction transaction, PackageDto package) => prices[transaction] =
        package.coin_cost == 0 && package.GetCoinProduct() is { } coins ? coins.quantity : -package.coin_cost;
}
