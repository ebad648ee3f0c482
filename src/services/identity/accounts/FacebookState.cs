using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

public sealed record FacebookState(bool Verified, string? Name) : JsonRecord<FacebookState>
{
    public FacebookState() : this(false, null) { }

    protected override FacebookState Exchange(JsonMembers json) => this with
    {
        Verified = json.Flag("verified", Verified),
        Name = json.OptionalText("name", Name),
    };
}
