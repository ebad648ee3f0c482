using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

public sealed record SiwaState(bool Verified, Juid Id, string? Name, string? AccessToken, string? RefreshToken)
    : JsonRecord<SiwaState>
{
    public SiwaState() : this(false, default, null, null, null) { }

    protected override SiwaState Exchange(JsonMembers json) => this with
    {
        Id = json.Juid("juid", Id),
        Verified = json.Flag("verified", Verified),
        Name = json.OptionalText("name", Name),
        AccessToken = json.OptionalText("access_token", AccessToken),
        RefreshToken = json.OptionalText("refresh_token", RefreshToken),
    };
}
