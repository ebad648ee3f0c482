using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

// Looking after the present account.
public sealed partial class CommandLauncher
{
    public Task<Result<AccountDetails, IdentityErrorInfo>> FetchAccountDetails(LoginCredentials loginCredentials) =>
        new FetchAccountDetailsCommand(loginCredentials).Execute(context);

    /// <param name="silent">Whether the game hears of it only together with the next account.</param>
    public async Task<Result<IdentityErrorInfo>> Logout(bool silent, bool allDevices) =>
        await new LogoutCommand(silent, allDevices).Execute(context);

    public Task<Result<AccountDetails, IdentityErrorInfo>> InvalidateTokens(bool saveNewToken) =>
        new InvalidateTokensCommand(saveNewToken).Execute(context);

    public Task<Result<AccountDetails, IdentityErrorInfo>> Impersonate(AccountImpersonated account) =>
        new ImpersonateCommand(account).Execute(context);
}
