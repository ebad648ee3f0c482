using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The token that goes with the player's requests until it ends.</summary>
public sealed record WuxToken(
    string? Token, DateTime IssuedAt, DateTime ExpiresAt, HashSet<AuthenticationMethod> AuthenticationContexts)
    : JsonRecord<WuxToken>
{
    public WuxToken() : this(null, default, default, []) { }

    /// <summary>Times count as equal within a second, the precision in which they are stored.</summary>
    public bool Equals(WuxToken? other) =>
        other is not null && Token == other.Token
        && AreNear(IssuedAt, other.IssuedAt) && AreNear(ExpiresAt, other.ExpiresAt)
        && AuthenticationContexts.SetEquals(other.AuthenticationContexts);

    public override int GetHashCode() => Token?.GetHashCode() ?? 0;

    internal static bool AreNear(DateTime first, DateTime second) =>
        (first - second).Duration() <= TimeSpan.FromSeconds(1);

    protected override WuxToken Exchange(JsonMembers json) => this with
    {
        Token = json.Text("token", Token),
        IssuedAt = json.Time("issued_at", IssuedAt),
        ExpiresAt = json.Time("expires_at", ExpiresAt),
        AuthenticationContexts = json.Contexts(AuthenticationContexts, nameof(WuxToken)),
    };
}
