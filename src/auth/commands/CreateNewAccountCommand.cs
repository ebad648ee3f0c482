using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

/// <param name="loginCredentials">Null for a guest.</param>
public sealed class CreateNewAccountCommand(
    LoginCredentials? loginCredentials, SecurityLoginCredentials? securityLoginCredentials, bool? marketingOptIn)
    : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.AccountCreation;

    protected override Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute() =>
        Create(loginCredentials, securityLoginCredentials);

    private async Task<Result<AccountDetails, IdentityErrorInfo>> Create(
        LoginCredentials? login, SecurityLoginCredentials? security)
    {
        login = AuthenticationFlowContext.UpdateEmailLoginCredentialsWithSecurityLogin(login, security);
        Track(TrackPromptAction.Submit);
        var result = await IdentityService.Create(
            login, Settings.Locale, marketingOptIn, null, security, Settings.CustomAttributes, null);
        if (result.IsSuccessful)
        {
            Track(TrackPromptAction.Success);
            var account = Enter(AccountDetails.From(result.SuccessValue, null));
            return account.IsSuccessful && login is { Type: AuthenticationMethod.NorvoEmailUnverified }
                ? await CommandLauncher.VerifyEmailLinkOrCode(
                    result.SuccessValue.VerificationMethod, login, AuthContext.Create)
                : account;
        }

        var error = result.ErrorInfo.Error;
        if (error.Category == IdentityServiceErrorCategory.SecurityChallenge)
        {
            Track(TrackPromptAction.Cancel);
            var challenge = await ResolveSecurityChallenge(error, login);
            if (challenge.IsSuccessful)
                return await Create(login, challenge.SuccessValue);
            Track(TrackPromptAction.Fail, $"{challenge.ErrorInfo.Error.IdentityError}");
            return Result<AccountDetails, IdentityErrorInfo>.Error(
                challenge.ErrorInfo.Error, "Create account failed because of security challenge",
                challenge.ErrorInfo);
        }
        Track(TrackPromptAction.Fail, $"{error.Category}");
        return new IdentityErrorInfo(error, ErrorCategory, $"Create account failed: {error.Category}", login)
            .ToResult<AccountDetails>();

        void Track(TrackPromptAction action, string? context = null)
        {
            if (login is null)
                Tracking.FlowStep(TrackWuxAccount.GameAccount, TrackFlowState.Create, action, context);
            else
                Tracking.FlowStep(login.Type, TrackFlowState.Create, action, context);
        }
    }
}
