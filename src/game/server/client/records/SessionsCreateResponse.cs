namespace Tqv.RNX.Dto;

/// <summary>Who the game server says has signed in.</summary>
public sealed class SessionsCreateResponse
{
    public string? id;
    public string? name;
    public string? facebook_name;
    public string? fb_uid_string;
    public string? norvo_account_id;
    public string? login_lower;
    public int coins;
    public DateTime created_at;
    public DateTime updated_at;
    public Dictionary<string, int>? inventory_items;
}
