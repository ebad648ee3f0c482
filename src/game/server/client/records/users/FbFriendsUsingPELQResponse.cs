namespace Tqv.RNX.Api;

public sealed class FbFriendsUsingPELQResponse
{
    /// <summary>The JSON of the friends, as the social network gave it.</summary>
    public string? data;
}
