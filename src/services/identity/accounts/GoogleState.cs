using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

public sealed record GoogleState(Juid Juid, bool Verified, string? Name) : JsonRecord<GoogleState>
{
    public GoogleState() : this(default, false, null) { }

    protected override GoogleState Exchange(JsonMembers json) => this with
    {
        Juid = json.Juid("juid", Juid),
        Verified = json.Flag("verified", Verified),
        Name = json.OptionalText("name", Name),
    };
}
