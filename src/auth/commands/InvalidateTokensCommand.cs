using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;

namespace Norvo.Authentication.Command;

/// <summary>Ends all sessions of the player, on other devices too.</summary>
/// <param name="saveNewToken">Whether this device gets a new one.</param>
public sealed class InvalidateTokensCommand(bool saveNewToken) : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.InvalidateTokens;

    protected override async Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute()
    {
        if (Account is not { InstallCredentials: { } installCredentials } account)
        {
            Preconditions.True(false, "Not logged in or no install credentials");
            return PreconditionError.ToResult<AccountDetails>();
        }
        var result = await IdentityService.Invalidate(installCredentials, "en_US");
        if (!result.IsSuccessful)
        {
            var error = result.ErrorInfo.Error;
            return new IdentityErrorInfo(error, ErrorCategory, $"Invalidate failed. Message: {error.Message}")
                .ToResult<AccountDetails>();
        }
        return saveNewToken
            ? Enter(AccountDetails.From(result.SuccessValue, account))
            : Result<AccountDetails, IdentityErrorInfo>.Success(account);
    }
}
