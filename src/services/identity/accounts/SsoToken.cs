using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>Signs the player in to other apps too.</summary>
public sealed record SsoToken(string? Token, DateTime IssuedAt, HashSet<AuthenticationMethod> AuthenticationContexts)
    : JsonRecord<SsoToken>
{
    public SsoToken() : this(null, default, []) { }

    public bool Equals(SsoToken? other) =>
        other is not null && Token == other.Token && WuxToken.AreNear(IssuedAt, other.IssuedAt)
        && AuthenticationContexts.SetEquals(other.AuthenticationContexts);

    public override int GetHashCode() => Token?.GetHashCode() ?? 0;

    protected override SsoToken Exchange(JsonMembers json) => this with
    {
        Token = json.Text("token", Token),
        IssuedAt = json.Time("issued_at", IssuedAt),
        AuthenticationContexts = json.Contexts(AuthenticationContexts, nameof(SsoToken)),
    };
}
