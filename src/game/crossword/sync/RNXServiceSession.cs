using Norvo.Authentication;

namespace Tqv.Game.Managers;

/// <summary>The player's session with the game server.</summary>
public sealed record RNXServiceSession(int PlayerId, string Token)
{
    /// <summary>The game server takes the session of the player's account, as long as it has none of its own.</summary>
    public static RNXServiceSession Of(AccountDetails account) =>
        new((int)account.GameAccount!.PlayerId.Value, account.WuxToken!.Token!);
}
