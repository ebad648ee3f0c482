/*
 * Holds the accounts and tokens that a change leaves behind, each a nullable record under its own
 * JSON name.
 */
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>An account after a change. What is missing, it no longer has.</summary>
/// <param name="VerificationMethod">Never written.</param>
public sealed record AccountUpdated(
    GameAccount? GameAccount, WuxToken? WuxToken, UserAccount? UserAccount, SsoToken? SsoToken,
    VerificationMethod? VerificationMethod) : JsonRecord<AccountUpdated>
{
    public AccountUpdated() : this(null, null, null, null, null) { }

    /// <summary>
    /// Serves writing as well as reading. In writing, the verification method bypasses json and
    /// just keeps its value in the returned copy; in reading, it comes from json.Method.
    /// </summary>
    protected override AccountUpdated Exchange(JsonMembers json) => this with
    {
        GameAccount = json.Record("game_account", GameAccount),
        WuxToken = json.Record("wux_token", WuxToken),
        UserAccount = json.Record("user_account", UserAccount),
        SsoToken = json.Record("sso_token", SsoToken),
        VerificationMethod = json.IsWriting
            ? VerificationMethod
            : json.Method("verification_method", VerificationMethod),
    };
}
