using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>A player's account as this device knows it, with all that it needs to sign him in again.</summary>
/// <param name="Metadata">What the game wants to remember with it.</param>
public sealed record AccountDetails(
    InstallCredentials? InstallCredentials, GameAccount? GameAccount, WuxToken? WuxToken,
    UserAccount? UserAccount = null, SsoToken? SsoToken = null, Dictionary<string, object?>? Metadata = null)
    : JsonRecord<AccountDetails>
{
    public AccountDetails() : this(null, null, null, Metadata: []) { }

    /// <summary>Nobody could sign in to it from another device.</summary>
    public bool IsAnonymous => GameAccount is { Logins: null or { Count: 0 } } && UserAccount is null;

    /// <summary>Whether the player can come back with it. One without is worth nothing.</summary>
    public bool CanSignIn =>
        InstallCredentials is { Identifier: > 0, Secret.Length: > 0 } && WuxToken is { Token.Length: > 0 };

    internal Pid PlayerId => GameAccount?.PlayerId ?? default;

    public static AccountDetails From(AccountCreated accountCreated, AccountDetails? accountExisting) => new(
        accountCreated.InstallCredentials ?? accountExisting?.InstallCredentials ?? new(0, ""),
        accountCreated.GameAccount, accountCreated.WuxToken, accountCreated.UserAccount, accountCreated.SsoToken,
        accountExisting?.Metadata ?? []);

    public static AccountDetails From(AccountUpdated accountUpdated, AccountDetails accountExisting) =>
        accountExisting with
        {
            GameAccount = accountUpdated.GameAccount,
            WuxToken = accountUpdated.WuxToken,
            UserAccount = accountUpdated.UserAccount,
            SsoToken = accountUpdated.SsoToken,
        };

    public static AccountDetails From(AccountImpersonated accountImpersonated) =>
        new(new(0, ""), accountImpersonated.GameAccount, accountImpersonated.Token);

    public static AccountDetails From(AccountInfo accountInfo, AccountDetails existingAccount) =>
        existingAccount with { GameAccount = accountInfo.GameAccount, UserAccount = accountInfo.UserAccount };

    /// <summary>An account of which only the login is known.</summary>
    public static AccountDetails? CreateAccountDetails(WuxToken? token, InstallCredentials? installCredentials) =>
        string.IsNullOrEmpty(token?.Token) || installCredentials is null
            ? null
            : new(installCredentials, null, token);

    /// <summary>Whether the player proved who he is, and not only which device he uses.</summary>
    public bool HasUserAccountAuthContext() =>
        WuxToken?.AuthenticationContexts.Any(AuthenticationFlowUtils.IsUserAccountLevel) == true;

    public bool Equals(AccountDetails? other) =>
        other is not null
        && (InstallCredentials, GameAccount, WuxToken, UserAccount, SsoToken)
            == (other.InstallCredentials, other.GameAccount, other.WuxToken, other.UserAccount, other.SsoToken)
        && CollectionsUtil.SameContents(Metadata, other.Metadata);

    public override int GetHashCode() => HashCode.Combine(InstallCredentials, PlayerId);

    protected override AccountDetails Exchange(JsonMembers json) => this with
    {
        InstallCredentials = json.Record("install_credentials", InstallCredentials),
        GameAccount = json.Record("game_account", GameAccount),
        WuxToken = json.Record("wux_token", WuxToken),
        UserAccount = json.Record("user_account", UserAccount),
        SsoToken = json.Record("sso_token", SsoToken),
        Metadata = json.Values("metadata", Metadata),
    };
}
