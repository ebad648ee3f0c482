using Norvo.Authentication.Command;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Messaging;

namespace Norvo.Authentication;

/// <summary>Each call is one command.</summary>
public sealed class AuthenticationFlow(
    AuthenticationFlowSettings settings, AccountStoreBase accountStore, SingularSsoTokenStoreBase ssoTokenStore,
    AuthenticationFlowTrackingBase tracking, IdentityServiceBase identityService,
    MessagingServiceBase messagingService, ServiceClientBase serviceClient,
    IReadOnlyList<LoginChannelBase> loginChannels, IApplicationLifecycleConsumer appLifecycleConsumer)
    : AuthenticationFlowBase
{
    private readonly AuthenticationFlowContext context = new(
        settings, accountStore, ssoTokenStore, tracking, identityService, messagingService, serviceClient,
        loginChannels, appLifecycleConsumer);

    public override AccountDetails? Account => context.Account;

    public override IReadOnlyCollection<LoginChannelBase> LoginChannels => context.LoginChannels;

    private CommandLauncher Commands => context.CommandLauncher;

    public override Task<Result<AccountDetails, IdentityErrorInfo>> Login(bool frictionlessRecoveryEnabled) =>
        accountStore.GetLastUsedAccount() is { } account ? Commands.LoginAccount(account, null)
        : frictionlessRecoveryEnabled ? Commands.FrictionlessAuthentication()
        : CreateAnonymousAccount();

    public override Task<Result<AccountDetails, IdentityErrorInfo>> CreateAnonymousAccount() =>
        Commands.CreateNewAccount(null, null, null);

    public override Task<Result<AccountDetails, IdentityErrorInfo>> RefreshLogin() =>
        accountStore.GetLastUsedAccount() is { } account
            ? LoginWith(account)
            : Fail(IdentityError.LoginNotAvailable, IdentityErrorCategory.Login);

    public override Task<Result<AccountDetails, IdentityErrorInfo>> LoginWith(
        AuthenticationMethod authenticationMethod, bool createGameAccountIfNotFound)
    {
        WarnOfAccount("LoginWith({0}): Account exists and is currently being used. Use Attach(..) instead.",
            authenticationMethod);
        return Commands.Login(authenticationMethod, createGameAccountIfNotFound);
    }

    public override Task<Result<AccountDetails, IdentityErrorInfo>> LoginWith(AccountDetails accountDetails) =>
        Commands.LoginAccount(accountDetails, null);

    public override Task<Result<AccountDetails, IdentityErrorInfo>> LoginWith(
        SsoToken ssoToken, bool createGameAccountIfNotFound)
    {
        WarnOfAccount(
            "LoginWith({0}): Account exists and is currently being used. Use AttachWith(SsoToken) instead.",
            nameof(SsoToken));
        return Commands.CreateOrRecoverAccount(ToCredentials(ssoToken), createGameAccountIfNotFound, null);
    }

    public override Task<Result<AccountDetails, IdentityErrorInfo>> LoginWith(
        LoginCredentials loginCredentials, bool createGameAccountIfNotFound) =>
        AuthenticationFlowUtils.IsNorvoEmailAccount(loginCredentials.Type)
        && string.IsNullOrWhiteSpace(loginCredentials.Secret)
            ? Commands.CreateOrRecoverAccountWithEmail(loginCredentials, createGameAccountIfNotFound)
            : Commands.CreateOrRecoverAccount(loginCredentials, createGameAccountIfNotFound, null);

    public override Task<Result<AccountDetails, IdentityErrorInfo>> Attach(AuthenticationMethod authenticationMethod) =>
        Commands.AttachAndHandleConflict(authenticationMethod, AuthContext.Recover);

    public override Task<Result<AccountDetails, IdentityErrorInfo>> AttachWith(SsoToken ssoToken) =>
        context.Impersonating ? Fail(IdentityError.FailedDueToImpersonation, IdentityErrorCategory.Attach)
        : Account is null ? Fail(IdentityError.Preconditions, IdentityErrorCategory.Attach)
        : Commands.AttachByCredentialsAndHandleConflict(ToCredentials(ssoToken), null);

    public override Task<Result<AccountDetails, IdentityErrorInfo>> Detach(AuthenticationMethod authMethod) =>
        Commands.Detach(authMethod);

    public override Task<Result<AccountDetails, IdentityErrorInfo>> ImpersonateAccount(
        AccountImpersonated accountToImpersonate) => Commands.Impersonate(accountToImpersonate);

    public override Task<Result<AccountDetails, IdentityErrorInfo>> RecoverAnonymousAccount(
        InstallCredentials installCredentials) => Commands.RecoverWithCredentials(installCredentials);

    public override async Task<Result<AccountDetails, IdentityErrorInfo>> InitiateEmailUpdate()
    {
        if (!Preconditions.False(context.IsDisposed, "disposed"))
            return await Fail(IdentityError.Preconditions, IdentityErrorCategory.EmailUpdate);
        var promotion = await context.PromoteToUserTokenIfNecessary();
        if (!promotion.IsSuccessful)
            return promotion;
        var flow = new NorvoAccountLoginFlow(
            AuthenticationMethod.NorvoEmailUnverified, tracking, AuthContext.ChangeEmail,
            entered => Commands.UpdateEmail(entered.LoginCredentials, entered.OptInChoice, AuthContext.ChangeEmail));
        settings.AuthenticationFlowCallbacks.OnPromptEmailChange(flow);
        return await flow.CompletionTask;
    }

    public override Task<Result<AccountDetails, IdentityErrorInfo>> InitiateEmailVerification() =>
        Commands.VerifyAccount();

    public override Task<Result<AccountDetails, IdentityErrorInfo>> AttributeEmail() => Commands.AttributeEmail();

    public override EmailAttributionState GetEmailAttributionState() => context.GetEmailAttributionState();

    public override Task<Result<AccountDetails, IdentityErrorInfo>> FetchAccountDetails(
        InstallCredentials installCredentials) => Commands.FetchAccountDetails(new(
        AuthenticationMethod.InstallCredentials, ConvertInvariant.ToString(installCredentials.Identifier),
        installCredentials.Secret));

    public override Task<Result<IdentityErrorInfo>> Logout(bool allDevices) =>
        Commands.Logout(silent: false, allDevices);

    public override Task<Result<AccountDetails, IdentityErrorInfo>> InvalidateTokens() =>
        Commands.InvalidateTokens(saveNewToken: true);

    public override void Dispose() => context.Dispose();

    private static LoginCredentials ToCredentials(SsoToken token) =>
        new(AuthenticationMethod.NorvoSso, Secret: token.Token);

    private static Task<Result<AccountDetails, IdentityErrorInfo>> Fail(
        IdentityError error, IdentityErrorCategory category) =>
        Task.FromResult(new IdentityErrorInfo(error, category).ToResult<AccountDetails>());

    /// <summary>Somebody who plays already should keep his account.</summary>
    private void WarnOfAccount(string message, object what)
    {
        if (Account is not null)
            Log<AuthenticationFlow>.Error(message, what);
    }
}
