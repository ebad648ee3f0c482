/*
 * Keeps one shared entry per reward, with its names and picture path, and leads three kinds of key
 * to it. Inventory items and reward types go through the Of switches, string ids through the ById
 * table. An unknown key never fails but gets a fallback, which depends on the method asked.
 */
using Engine;

namespace Tqv.Game.Managers;

/// <summary>How rewards look and what they are called, under all the names that they come by. What has no picture of
/// its own looks like coins.</summary>
public static class RewardSpriteHelper
{
    /// <summary>
    /// These entries must stand above ById: static fields are initialised in the order of the text,
    /// and the table would otherwise be filled with nulls.
    /// </summary>
    private static readonly Reward Coin = new("Coin", "Coins", "items/coin");
    private static readonly Reward SeeWrong = new("See Wrong", "See Wrong", "powers/see-wrong");
    private static readonly Reward RevealWord = new("Reveal Word", "Reveal Word", "powers/reveal-word");
    private static readonly Reward LetterBlast = new("Letter Blast", "Letter Blast", "powers/letter-blast");
    private static readonly Reward Badge = new("Badge", "Badges", "mirel/cheer");

    /// <summary>
    /// Keys must match exactly, including case. Coin ids are absent, so "one_coin" reaches Coin
    /// only as the fallback.
    /// </summary>
    private static readonly Dictionary<string, Reward> ById = new()
    {
        ["one_see_wrong"] = SeeWrong,
        ["powerup_see_wrong"] = SeeWrong,
        ["one_reveal_word"] = RevealWord,
        ["powerup_reveal_word"] = RevealWord,
        ["one_letter_blast"] = LetterBlast,
        ["powerup_letter_blast"] = LetterBlast,
        ["egq_letterblast"] = LetterBlast,
        ["egq_letterblasttablet"] = LetterBlast,
        ["earlygamequest_mirel_badge"] = Badge,
        ["egq_mirelbadgetablet"] = Badge,
    };

    public static PictureSource GetRewardImage(WeeklyChallengeInventoryItem item) => Of(item).Image;

    /// <summary>
    /// The choice shows only for coins, "Coin" or "Coins"; the other entries that Of returns have
    /// equal forms.
    /// </summary>
    public static string GetRewardName(WeeklyChallengeInventoryItem item, bool isSingular) =>
        isSingular ? Of(item).Name : Of(item).Plural;

    public static PictureSource GetRewardImageByType(RewardType type) => Of(type).Image;

    public static string GetRewardNameByType(RewardType type) => Of(type).Plural;

    public static PictureSource GetStreakRewardSprite(string id) => ById.GetValueOrDefault(id, Coin).Image;

    public static string GetStreakRewardName(string id) => ById.GetValueOrDefault(id, Coin).Name;

    /// <summary>
    /// The fallback here is RevealWord, so "one_coin" gives the reveal-word picture, not the coin.
    /// </summary>
    public static PictureSource GetEarlyQuestRewardSprite(string name) =>
        ById.GetValueOrDefault(name, RevealWord).Image;

    /// <summary>
    /// None and ExpiringPuzzle come out as Coin too.
    /// </summary>
    private static Reward Of(WeeklyChallengeInventoryItem item) => item switch
    {
        WeeklyChallengeInventoryItem.HintRevealWord => RevealWord,
        WeeklyChallengeInventoryItem.HintLetterBlast => LetterBlast,
        WeeklyChallengeInventoryItem.HintSeeWrong => SeeWrong,
        _ => Coin,
    };

    private static Reward Of(RewardType type) => type switch
    {
        RewardType.SeeWrong => SeeWrong,
        RewardType.LetterBlast => LetterBlast,
        RewardType.RevealWord => RevealWord,
        _ => Coin,
    };

    private sealed record Reward(string Name, string Plural, string Picture)
    {
        /// <summary>
        /// Looked up at each access, not when the static entries are built.
        /// </summary>
        public PictureSource Image => Pictures.Get(Picture);
    }
}
