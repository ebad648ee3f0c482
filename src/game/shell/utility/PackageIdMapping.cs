/*
 * Holds identifiers as constants that have to match the server's letter for letter; the C# names
 * may change freely, the values may not.
 */
namespace Tqv.Utility;

/// <summary>The server's names for what rewards and gifts are made of.</summary>
public static class PackageIdMapping
{
    public const string ONE_COIN = "one_coin";
    /// <summary>
    /// The values keep "coin" in the singular for larger amounts too, so none can be derived from
    /// its C# name.
    /// </summary>
    public const string FIVE_COINS = "five_coin";
    public const string TEN_COINS = "ten_coin";
    public const string TWENTY_COINS = "twenty_coin";
    public const string THIRTY_COINS = "thirty_coin";
    public const string FIFTY_COINS = "fifty_coin";
    public const string HUNDRED_COINS = "hundred_coin";
    public const string TWOHUNDRED_COINS = "twohundred_coin";
    public const string FOURHUNDRED_COINS = "fourhundred_coin";
    public const string EIGHTHUNDRED_COINS = "eighthundred_coin";
    public const string ONE_LETTERBLAST = "one_letter_blast";
    public const string ONE_REVEALWORD = "one_reveal_word";
    public const string ONE_SEEWRONG = "one_see_wrong";
    /// <summary>
    /// Not the same identifier as ONE_REVEALWORD: the prefix is part of the value.
    /// </summary>
    public const string QUESTS_ONE_REVEALWORD = "quests_one_reveal_word";
    public const string QUESTS_ONE_SKIP = "quests_one_skip";
    public const string QUESTS_ONE_HINT = "quests_one_hint";
}
