/*
 * Holds a captcha token with its platform and action, and moves the three texts to and from JSON;
 * all are null in a new record.
 */
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>Proves that a captcha was passed.</summary>
public sealed record CaptchaV3TokenData(string? Token, string? Platform, string? Action)
    : JsonRecord<CaptchaV3TokenData>
{
    public CaptchaV3TokenData() : this(null, null, null) { }

    protected override CaptchaV3TokenData Exchange(JsonMembers json) => this with
    {
        Token = json.Text("token", Token),
        Platform = json.Text("platform", Platform),
        Action = json.Text("action", Action),
    };
}
