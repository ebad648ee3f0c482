using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

/// <summary>Signs in to the account that belongs to a login, and creates it if that is wanted.</summary>
public sealed class CreateOrRecoverAccountCommand(
    LoginCredentials loginCredentials, bool createGameAccountIfNotFound, bool? marketingOptIn)
    : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.AccountCreation;

    protected override async Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute()
    {
        if (!createGameAccountIfNotFound)
            return await CommandLauncher.RecoverExistingAccount(loginCredentials, null, false, marketingOptIn);
        if (loginCredentials.Type == AuthenticationMethod.NorvoEmailUnverified)
            return await CommandLauncher.CreateNewAccount(loginCredentials, null, marketingOptIn);

        var exists = await IdentityService.GameAccountExists(loginCredentials);
        if (!exists.IsSuccessful)
        {
            var error = exists.ErrorInfo.Error;
            return new IdentityErrorInfo(
                error, ErrorCategory, $"GameAccountExists() request failed: {error.Category}", loginCredentials)
                .ToResult<AccountDetails>();
        }
        if (!exists.SuccessValue)
            return await CommandLauncher.CreateNewAccount(loginCredentials, null, marketingOptIn);
        Tracking.FlowStep(loginCredentials.Type, TrackFlowState.AccountRecovery, TrackPromptAction.View);
        return await CommandLauncher.RecoverExistingAccount(loginCredentials, null, true, marketingOptIn);
    }
}
