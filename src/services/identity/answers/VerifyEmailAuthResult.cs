using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The token for an address that was proved by a code.</summary>
public sealed record VerifyEmailAuthResult(string? Token) : JsonRecord<VerifyEmailAuthResult>
{
    public VerifyEmailAuthResult() : this(default(string)) { }

    protected override VerifyEmailAuthResult Exchange(JsonMembers json) => new(json.Text("email_token", Token));
}
