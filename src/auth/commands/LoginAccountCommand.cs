using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

/// <summary>Signs in to an account that this device remembers. It is forgotten only when the servers say that there is
/// no such account, or that its secret is wrong.</summary>
public sealed class LoginAccountCommand(AccountDetails account, SecurityLoginCredentials? securityLoginCredentials)
    : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.Login;

    protected override async Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute()
    {
        Track(TrackPromptAction.Submit);
        var result = await IdentityService.RefreshToken(
            account.InstallCredentials, account.WuxToken?.Token, securityLoginCredentials, account.SsoToken?.Token,
            Settings.CustomAttributes);
        if (IsOutdated)
            return CanceledOperationError.ToResult<AccountDetails>();
        if (result.IsSuccessful)
        {
            Track(TrackPromptAction.Success);
            return Enter(AccountDetails.From(result.SuccessValue, account));
        }

        var error = result.ErrorInfo.Error;
        var message = $"Token issue failed: {error.Category}";
        switch (error.Category)
        {
            case IdentityServiceErrorCategory.SecurityChallenge:
                Track(TrackPromptAction.Cancel);
                var challenge = await ResolveSecurityChallenge(error, null);
                return challenge.IsSuccessful
                    ? await CommandLauncher.LoginAccount(account, challenge.SuccessValue)
                    : Result<AccountDetails, IdentityErrorInfo>.Error(
                        challenge.ErrorInfo.Error, "Create account failed because of security challenge.",
                        challenge.ErrorInfo);
            case IdentityServiceErrorCategory.NotFound:
                message += " Account Not Found.";
                await Context.RemoveAccountCredentials(account);
                await Context.OnWuxTokenInvalid(account);
                break;
            case IdentityServiceErrorCategory.InvalidInstallCredentials:
                await Context.RemoveAccountCredentials(account);
                break;
            case IdentityServiceErrorCategory.InvalidWuxToken:
                message += " Can't verify wux auth token.";
                await Context.OnWuxTokenInvalid(account);
                break;
        }
        Track(TrackPromptAction.Fail, $"{error.Category}");
        return new IdentityErrorInfo(error, ErrorCategory, message).ToResult<AccountDetails>();
    }

    private void Track(TrackPromptAction action, string? context = null) =>
        Tracking.FlowStep(TrackWuxAccount.GameAccount, TrackFlowState.Refresh, action, context);
}
