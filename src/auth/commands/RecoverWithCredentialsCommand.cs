using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

/// <summary>Signs a guest in by the secret of his install alone.</summary>
public sealed class RecoverWithCredentialsCommand(InstallCredentials installCredentials)
    : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.AccountRecovery;

    protected override async Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute()
    {
        Track(TrackPromptAction.Submit);
        var result = await IdentityService.RecoverWithCredentials(installCredentials, Settings.CustomAttributes);
        if (result.IsSuccessful)
        {
            Track(TrackPromptAction.Success);
            var account = AccountDetails.From(result.SuccessValue, Account);
            return Enter(account with
            {
                // Not those of the present account, which may be another.
                InstallCredentials = result.SuccessValue.InstallCredentials ?? installCredentials,
            });
        }

        var error = result.ErrorInfo.Error;
        Track(TrackPromptAction.Fail, $"{error.Category}");
        var info = new IdentityErrorInfo(error, ErrorCategory, "Error while attempting to recover the account");
        if (error.Category == IdentityServiceErrorCategory.SecurityChallenge)
            info = info with
            {
                IdentityError = IdentityError.Preconditions,
                Message = "Received Security Challenge.The account is not anonymous.Call Login method instead.",
            };
        return info.ToResult<AccountDetails>();
    }

    private void Track(TrackPromptAction action, string? context = null) =>
        Tracking.FlowStep(TrackWuxAccount.GameAccount, TrackFlowState.RecoverWithCredentials, action, context);
}
