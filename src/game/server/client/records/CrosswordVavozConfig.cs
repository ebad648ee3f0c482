namespace Tqv.RNX.Dto;

/// <summary>What the game server tells every device at its start.</summary>
public sealed class CrosswordVavozConfig
{
    public bool IsServerDown;

    /// <summary>Whether signing in with Apple may be offered.</summary>
    public bool ShouldActivateSiwa;

    public string? ServerDownText;
    public int MinSupportedClientVersion;
    public int MinRecommendedClientVersion;
    public int MinLegalConsentVersion;
    public int ProfileCacheTTLSeconds;
    public int MaxFacebookFriendsToFetch;
    public string? AppStoreUrl;
    public string? PuzzleUrl;
    public string? BonusPuzzleUrl;
    public string? BadgesRootUrl;
    public int HttpTimeoutSeconds;
    public int MigrationRetry;
    public int MigrationTimeout;
    public List<string>? LoadingTexts;
}
