namespace Tqv.RNX.Api;

/// <summary>The player behind an id of the social network.</summary>
public sealed class MatchingFbIdsResponse
{
    public string? fb_uid;
    public string? id;
    public string? juid;
    public string? norvo_account_id;
}
