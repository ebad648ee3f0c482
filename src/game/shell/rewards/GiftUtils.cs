/*
 * Narrows the reward ids down to four that count as gifts, and leaves their pictures to
 * RewardSpriteHelper.
 */
using Engine;

namespace Tqv.Game.Managers;

public static class GiftUtils
{
    /// <summary>Null, and no name, for what is no gift.</summary>
    public static PictureSource? GetGiftItemImage(string itemType, out string displayName)
    {
        displayName = itemType switch
        {
            "one_coin" => "Coins",
            "powerup_see_wrong" or "powerup_reveal_word" or "powerup_letter_blast" =>
                RewardSpriteHelper.GetStreakRewardName(itemType),
            _ => "",
        };
        // The name is tested first because the sprite lookup would give coins for an unknown id.
        return displayName.Length == 0 ? null : RewardSpriteHelper.GetStreakRewardSprite(itemType);
    }
}
