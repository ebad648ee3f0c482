/*
 * Names each reason for a change of coins, and serves as the key for prices and stock. The sign of
 * the amount, not the name, decides whether coins come or go. CoinManager sends the member's name
 * to the server, so renaming one changes the request.
 */
namespace Tqv.Game.Managers;

/// <summary>The ways in which coins come and go. The server's package of the same name holds the price.</summary>
public enum CoinTransaction
{
    /// <summary>
    /// From here to 5 there is no built-in price: unless the catalogue sets one they cost 0, and
    /// posting them moves no coins.
    /// </summary>
    PlayTodaysPuzzle = 0,
    ResumeFreePuzzle = 1,
    ResumePaidPuzzle = 2,
    AcquireBonusPuzzle = 3,
    AcquireStarterPuzzle = 4,
    ResumeWordSeekerChallenge = 5,

    /// <summary>The stored balance is taken up again.</summary>
    Initialization = 10,

    CreditOpenAccountBrandNewUser = 100,
    CreditFacebookLoginReward = 101,
    CreditPushNotificationsEnabledReward = 102,
    CreditMoPubRewardedVideo = 103,
    CreditEngineRewardedVideo = 104,
    CreditVungle = 105,
    CreditTapjoyRewardedVideo = 106,

    DebitArchivePuzzle = 200,
    DebitReplayPuzzle = 201,
    DebitArchiveMiniPuzzle = 202,
    DebitReplayMiniPuzzle = 203,
    DebitBonusPuzzle = 204,
    DebitRevealWord = 205,
    DebitSeeWrong = 206,
    DebitLetterBlast = 207,
    DebitPuzzlePack = 208,
    DebitArchiveMidiPuzzle = 209,
    DebitReplayMidiPuzzle = 210,
    DebitQuestsRevealPowerUp = 211,
    DebitQuestsSkipPowerUp = 212,
    DebitQuestsHintPowerUp = 213,
    DebitQuestsExtend = 214,
    DebitQuestsMileStone1 = 215,
    DebitQuestsMileStone2 = 216,
    DebitQuestsMileStone3 = 217,
    DebitQuestsMileStone4 = 218,
    /// <summary>
    /// The digits matter: ExtractCoinCostAbsolute reads "10" out of this name. The price itself
    /// isn't built in.
    /// </summary>
    EGQ_Debit10Coins = 219,
    EGQ_Debit20Coins = 220,
    EGQ_Debit30Coins = 221,
    EGQ_Debit40Coins = 222,
    EGQ_Debit50Coins = 223,
    EGQ_Debit60Coins = 224,
    EGQ_Debit70Coins = 225,
    EGQ_Debit80Coins = 226,
    EGQ_Debit90Coins = 227,
    EGQ_Debit100Coins = 228,
    WeeklyTournament_BoostPackage = 229,
    DebitWordSeekerFlipCard = 230,
    DebitWordSeekerChallenge = 231,
    DebitDiscountWordSeekerChallenge = 232,

    BackendAdjustment = 300,
}
