namespace Tqv.RNX;

/// <summary>The token of the player's account, as the game server gets it.</summary>
public sealed class RNXTokenForWUX(string token, DateTime expiry)
{
    public string Token => token;

    public DateTime Expiry => expiry;
}
