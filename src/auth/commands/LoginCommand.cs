using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

/// <summary>Signs in the way that the player chose.</summary>
public sealed class LoginCommand(AuthenticationMethod authMethod, bool createGameAccountIfNotFound)
    : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.Login;

    protected override Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute() =>
        AuthenticationFlowUtils.IsNorvoEmailAccount(authMethod) ? LoginWithEmail()
        : authMethod == AuthenticationMethod.NorvoSso ? LoginAsPersonOnThisDevice()
        : LoginThroughChannel();

    private Task<Result<AccountDetails, IdentityErrorInfo>> LoginWithEmail() => Context.OnPromptUserAccountLogin(
        authMethod, AuthContext.CreateOrRecover, parameters => CommandLauncher.CreateOrRecoverAccountWithEmail(
            parameters.LoginCredentials!, createGameAccountIfNotFound));

    private async Task<Result<AccountDetails, IdentityErrorInfo>> LoginAsPersonOnThisDevice() =>
        SsoTokenStore.Get()?.SsoToken?.Token is { } token
            ? await Enter(new(authMethod, Secret: token))
            : new IdentityErrorInfo(IdentityError.LoginNotAvailable, ErrorCategory).ToResult<AccountDetails>();

    private async Task<Result<AccountDetails, IdentityErrorInfo>> LoginThroughChannel()
    {
        if (!LoginChannelsByAuthMethod.TryGetValue(authMethod, out var channel))
            return new IdentityErrorInfo(IdentityError.ChannelNotConfigured, ErrorCategory).ToResult<AccountDetails>();
        var login = await channel.Login();
        if (login.IsSuccessful)
            return await Enter(login.SuccessValue);

        var failure = login.ErrorInfo;
        var error = AuthenticationFlowUtils.ToIdentityErrorInfo(
            failure.Error, ErrorCategory, channel, failure.Message);
        if (error.IdentityError != IdentityError.Canceled)
            Log<AuthenticationFlow>.Error(error.Message);
        return error.ToResult<AccountDetails>(failure, failure.Exception);
    }

    private Task<Result<AccountDetails, IdentityErrorInfo>> Enter(LoginCredentials credentials) =>
        CommandLauncher.CreateOrRecoverAccount(credentials, createGameAccountIfNotFound, null);
}
