namespace Tqv.RNX.Api;

/// <summary>One player whom a search has found.</summary>
public sealed class FriendSearchResponse
{
    public string? id;
    public string? name;
    public string? norvo_account_id;
    public int coins;
    public string? locale;
    public int offset;
}
