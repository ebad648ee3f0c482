using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>All that a new or recovered account comes with. What is missing, the account does not have.</summary>
/// <param name="VerificationMethod">Never written.</param>
public sealed record AccountCreated(
    InstallCredentials? InstallCredentials, GameAccount? GameAccount, WuxToken? WuxToken, UserAccount? UserAccount,
    SsoToken? SsoToken, VerificationMethod? VerificationMethod) : JsonRecord<AccountCreated>
{
    public AccountCreated() : this(null, null, null, null, null, null) { }

    protected override AccountCreated Exchange(JsonMembers json) => this with
    {
        InstallCredentials = json.Record("install_credentials", InstallCredentials),
        GameAccount = json.Record("game_account", GameAccount),
        WuxToken = json.Record("wux_token", WuxToken),
        UserAccount = json.Record("user_account", UserAccount),
        SsoToken = json.Record("sso_token", SsoToken),
        VerificationMethod = json.IsWriting
            ? VerificationMethod
            : json.Method("verification_method", VerificationMethod),
    };
}
