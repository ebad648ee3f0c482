using Norvo.Core.JsonUtil;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The ways in which the player may prove that an account is his, as the detail of an error names them.
/// </summary>
public sealed record SecurityChallengeInfo(
    SecurityChallengeInfo.Option? FaceboookId, SecurityChallengeInfo.Option? EmailAuthId,
    SecurityChallengeInfo.Option? EmailPasswordId, SecurityChallengeInfo.Option? Captcha)
    : JsonRecord<SecurityChallengeInfo>
{
    public SecurityChallengeInfo() : this(null, null, null, null) { }

    /// <summary>Reads the object around the options, in which the service sends them.</summary>
    public static SecurityChallengeInfo? ParseUnwrapping(JsonReader? reader) =>
        Parse(JsonMembers.Read(reader)?.Find("security_challenge_options"));

    protected override SecurityChallengeInfo Exchange(JsonMembers json) => this with
    {
        FaceboookId = json.Record("facebook", FaceboookId),
        EmailAuthId = json.Record("email_authcode", EmailAuthId),
        EmailPasswordId = json.Record("email_password", EmailPasswordId),
        Captcha = json.Record("captcha", Captcha),
    };

    public sealed record Option(string? Id, string? Label, Dictionary<string, object?> Extra) : JsonRecord<Option>
    {
        public Option() : this(null, null, []) { }

        protected override Option Exchange(JsonMembers json) => this with
        {
            Id = json.OptionalText("id", Id),
            Label = json.OptionalText("label", Label),
            Extra = json.Values("extra", Extra)!,
        };
    }
}
