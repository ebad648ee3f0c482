using Tqv.RNX.Dto;

namespace Tqv.RNX.Api;

/// <summary>The player behind an id of the game server.</summary>
public sealed class MatchingRnxIdsResponse
{
    public string? fb_id;
    public string? id;
    public string? juid;
    public string? norvo_account_id;
    public Dictionary<string, ScopedFacebookInfo>? app_scoped_facebook_info;
    public int badge_count;
    public List<RewardBadge>? badges;
    public List<RewardBadge>? latest_badges;
}
