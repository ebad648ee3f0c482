using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <param name="Id">The address.</param>
/// <param name="Attributed">Comes from the server only: it is never stored.</param>
public sealed record EmailState(string? Id, bool Verified, bool MarketingOptIn, bool Attributed)
    : JsonRecord<EmailState>
{
    public EmailState() : this(null, false, false, false) { }

    protected override EmailState Exchange(JsonMembers json) => this with
    {
        Id = json.Text("id", Id),
        Verified = json.Flag("verified", Verified),
        MarketingOptIn = json.Flag("marketing_opt_in", MarketingOptIn),
        Attributed = json.IsWriting ? Attributed : json.Flag("attributed", Attributed),
    };
}
