using Tqv.RNX.Dto;

namespace Tqv.Core;

/// <summary>What one part of the game asks about another that may not be there. Whoever knows the answer puts it here
/// when he is created; until then it is "off". Of an event ask first whether it can show.</summary>
public sealed class Features
{
    public Func<bool> IsAgeGateShowing { get; set; } = No;
    public Func<bool> IsTutorialRunning { get; set; } = No;
    public Func<bool> IsWordSeekerTutorialRunning { get; set; } = No;

    public Func<bool> IsForcedUpdateDue { get; set; } = No;
    public Func<bool> IsDowntimeNoticeDue { get; set; } = No;
    public Func<bool> IsAlternativeArtOn { get; set; } = No;

    public Func<bool> CanShowThemedEvent { get; set; } = No;
    public Func<bool> CanShowCollectionEvent { get; set; } = No;
    public Func<bool> CanShowWordSeekerEvent { get; set; } = No;
    public Func<bool> CanShowFillerEvent { get; set; } = No;
    public Func<bool> CanShowQuests { get; set; } = No;
    public Func<bool> CanShowStarterPacks { get; set; } = No;
    public Func<bool> CanShowDailyBonus { get; set; } = No;
    public Func<bool> CanShowEarlyGameQuest { get; set; } = No;

    public Func<bool> HasCalendar { get; set; } = No;
    public Func<bool> HasShop { get; set; } = No;
    public Func<bool> HasPuzzlePacks { get; set; } = No;
    public Func<bool> HasLeaderboard { get; set; } = No;
    public Func<bool> CanLogInToFacebook { get; set; } = No;

    public Func<bool> HasSocialGraph { get; set; } = No;
    public Func<bool> CanAddFriends { get; set; } = No;
    public Func<bool> IsGiftReminderDue { get; set; } = No;

    public Func<bool> IsBannerLoaded { get; set; } = No;
    public Func<bool> IsFullScreenAdReady { get; set; } = No;
    public Func<bool> IsRewardedAdReady { get; set; } = No;
    public Func<bool> AreConsentSettingsOffered { get; set; } = No;

    /// <summary>For the analytics, which are there before the wallet.</summary>
    public Func<int> CoinBalance { get; set; } = static () => 0;

    /// <summary>What the player's public profile says of him.</summary>
    public Func<Dictionary<string, object?>?> ProfileStats { get; set; } = static () => null;

    /// <summary>By the id of a player and the type of the badges.</summary>
    public Func<string, string?, Task<List<RewardBadge>?>> BadgesOfPlayer { get; set; } =
        static (_, _) => Task.FromResult<List<RewardBadge>?>(null);

    private static bool No() => false;
}
