using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

/// <summary>Brings an account to this device.</summary>
public sealed class RecoverExistingAccountCommand(
    LoginCredentials loginCredentials, SecurityLoginCredentials? securityLoginCredentials,
    bool createGameAccountIfNotFound, bool? marketingOptIn) : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.AccountRecovery;

    protected override async Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute()
    {
        var method = loginCredentials.Type;
        if (AuthenticationFlowUtils.IsNorvoEmailAccount(method) && string.IsNullOrWhiteSpace(loginCredentials.Secret))
        {
            Log<AuthenticationFlow>.Error("Invalid login credentials {0} for account recovery.", method);
            Track(TrackPromptAction.Fail, "Invalid login credentials");
            return new IdentityErrorInfo(
                IdentityError.Unknown, ErrorCategory, "Invalid login credentials for account recovery.",
                loginCredentials).ToResult<AccountDetails>();
        }

        Track(TrackPromptAction.Submit);
        var result = await IdentityService.Recover(
            loginCredentials, Settings.Locale, null, null, securityLoginCredentials, Settings.CustomAttributes);
        if (result.IsSuccessful)
        {
            Track(TrackPromptAction.Success);
            return Enter(AccountDetails.From(result.SuccessValue, null));
        }

        var error = result.ErrorInfo.Error;
        if (error.Category == IdentityServiceErrorCategory.NotFound && createGameAccountIfNotFound)
            return await CommandLauncher.CreateNewAccount(loginCredentials, securityLoginCredentials, marketingOptIn);
        if (error.Category == IdentityServiceErrorCategory.SecurityChallenge)
        {
            var challenge = await ResolveSecurityChallenge(error, null);
            if (!challenge.IsSuccessful)
            {
                var refusal = challenge.ErrorInfo.Error;
                Track(TrackPromptAction.Fail, $"{refusal.IdentityError}");
                return refusal.ToResult<AccountDetails>();
            }
            Track(TrackPromptAction.Cancel);
            return await CommandLauncher.RecoverExistingAccount(
                loginCredentials, challenge.SuccessValue, false, marketingOptIn);
        }
        Track(TrackPromptAction.Fail, $"{error.Category}");
        return new IdentityErrorInfo(
            error, ErrorCategory, $"Error while attempting to recover the account: {error.Category}",
            loginCredentials).ToResult<AccountDetails>();
    }

    private void Track(TrackPromptAction action, string? context = null) =>
        Tracking.FlowStep(loginCredentials.Type, TrackFlowState.AccountRecovery, action, context);
}
