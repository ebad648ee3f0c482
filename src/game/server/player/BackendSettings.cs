using Norvo.Core.Util;
using Tqv.Core;
using Tqv.RNX.Dto;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>What the game takes from the server's configuration, and the server's clock.</summary>
public sealed class BackendSettings
{
    private int lastTimestamp = TimeUtils.CurrentUnixTime;
    private DateTime anchor = TimeUtil.CurrentDateTime();

    public string? AppStoreUrl { get; init; }

    public string? BadgesRootUrl { get; init; }

    public int MinRequiredStoreVersion { get; init; }

    public int MinRecommendedStoreVersion { get; init; }

    public int MaxProfileCacheTimespanSeconds { get; init; }

    public int MaxFacebookFriendsToFetch { get; init; }

    /// <summary>In Unix seconds: the time that the server told last, and what has passed here since. Until it tells
    /// one, that of the device.</summary>
    public int ServerTimestamp
    {
        get => lastTimestamp + (int)(TimeUtil.CurrentDateTime() - anchor).TotalSeconds;
        set => (lastTimestamp, anchor) = (value, TimeUtil.CurrentDateTime());
    }

    public DateTime ServerTimestampUtc => TimeUtils.GetUtcFromUnixTime(ServerTimestamp);

    /// <summary>Gives the running game new settings, with a clock that starts from the device's.</summary>
    public static void LoadSettings(CrosswordVavozConfig config) => GameMvt.Instance.BackendSettings = new()
    {
        AppStoreUrl = config.AppStoreUrl,
        BadgesRootUrl = config.BadgesRootUrl,
        MinRequiredStoreVersion = config.MinSupportedClientVersion,
        MinRecommendedStoreVersion = config.MinRecommendedClientVersion,
        MaxProfileCacheTimespanSeconds = config.ProfileCacheTTLSeconds,
        MaxFacebookFriendsToFetch = config.MaxFacebookFriendsToFetch,
    };
}
