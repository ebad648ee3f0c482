namespace Tqv.Game.Managers;

/// <summary>The player's session with the game server.</summary>
public sealed record RNXServiceSession(int PlayerId, string Token);
