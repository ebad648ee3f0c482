namespace LocalBackend.Identity;

/// <summary>Who sent a request, as its token proves.</summary>
internal sealed record Player(int Id, int AppId);
