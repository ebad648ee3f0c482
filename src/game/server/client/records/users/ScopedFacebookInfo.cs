namespace Tqv.RNX.Api;

/// <summary>Who a player is on the social network for one game.</summary>
public sealed class ScopedFacebookInfo
{
    public string? game_type;
    public string? fb_uid;
    public bool has_facebook_permissions;
}
