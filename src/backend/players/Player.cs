namespace LocalBackend.Players;

/// <summary>Who sent a request, as its token proves.</summary>
internal sealed record Player(int Id);
