using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The login of this installation. Who has the secret is the player.</summary>
public sealed record InstallCredentials(long Identifier, string? Secret, int? AppId = null)
    : JsonRecord<InstallCredentials>
{
    public InstallCredentials() : this(0, null) { }

    /// <summary>The app is no part of who it is.</summary>
    public bool Equals(InstallCredentials? other) =>
        other is not null && (Identifier, Secret) == (other.Identifier, other.Secret);

    public override int GetHashCode() => HashCode.Combine(Identifier, Secret);

    protected override InstallCredentials Exchange(JsonMembers json) => this with
    {
        Identifier = json.Id("id", Identifier),
        Secret = json.Text("secret", Secret),
        AppId = json.OptionalNumber("app_id", AppId),
    };
}
