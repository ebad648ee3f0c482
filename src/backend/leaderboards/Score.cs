namespace LocalBackend.Leaderboards;

/// <param name="Extra">What the player's game says beside it, for those of others.</param>
internal sealed record Score(int PlayerId, long Points, string Extra, string Tier);
