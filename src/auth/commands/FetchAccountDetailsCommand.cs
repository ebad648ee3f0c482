using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;
using static Norvo.Mvt.Services.Identity.IdentityServiceErrorCategory;

namespace Norvo.Authentication.Command;

/// <summary>Asks the servers whether the present account has changed.</summary>
public sealed class FetchAccountDetailsCommand(LoginCredentials loginCredentials) : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.Login;

    protected override async Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute()
    {
        if (Account is null || !CanAsk())
            return PreconditionError.ToResult<AccountDetails>();
        var result = await IdentityService.Info(loginCredentials, Settings.CustomAttributes);
        if (result.IsSuccessful)
        {
            var info = result.SuccessValue;
            if (IsOutdated || Account is not { } account)
                return CanceledOperationError.ToResult<AccountDetails>();
            return (account.GameAccount, account.UserAccount) == (info.GameAccount, info.UserAccount)
                ? Result<AccountDetails, IdentityErrorInfo>.Success(account)
                : Enter(AccountDetails.From(info, account));
        }

        var error = result.ErrorInfo.Error;
        var isEndOfSession = error.Category
            is NotFound or SecurityChallenge or InvalidInstallCredentials or InvalidWuxToken or ServiceError;
        Log<AuthenticationFlow>.Error(
            "FetchAccountDetailsCommand() failed after RefreshInfo(): {0}."
            + (isEndOfSession
                ? " ServiceEventBase.OnSessionExpired event should be raised. Can handle it there with token refresh."
                : ""),
            error.Category);
        return new IdentityErrorInfo(
            error, IdentityErrorCategory.Info, $"Fetching Account failed. Message: {error.Message}", loginCredentials)
            .ToResult<AccountDetails>();
    }

    private bool CanAsk()
    {
        MultiPreconditions preconditions = default;
        preconditions.True(
            loginCredentials.Type == AuthenticationMethod.InstallCredentials, "Not install credentials");
        preconditions.HasUserAuth(ServiceClient);
        return preconditions.IsSuccessful;
    }
}
