/*
 * Tells whether verification is required and by which method; a new record starts with false and
 * the enum's first value, Code.
 */
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

public sealed record InitEmailAuthResult(bool RequireVerification, VerificationMethod VerificationMethod)
    : JsonRecord<InitEmailAuthResult>
{
    public InitEmailAuthResult() : this(false, default) { }

    protected override InitEmailAuthResult Exchange(JsonMembers json) => this with
    {
        RequireVerification = json.Flag("verification_required", RequireVerification),
        VerificationMethod = json.Method("method", VerificationMethod)!.Value,
    };
}
