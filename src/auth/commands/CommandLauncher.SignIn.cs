using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

// Signing in.
public sealed partial class CommandLauncher
{
    public Task<Result<AccountDetails, IdentityErrorInfo>> Login(
        AuthenticationMethod authMethod, bool createGameAccountIfNotFound) =>
        new LoginCommand(authMethod, createGameAccountIfNotFound).Execute(context);

    public Task<Result<AccountDetails, IdentityErrorInfo>> LoginAccount(
        AccountDetails accountToLogin, SecurityLoginCredentials? securityLoginCredentials) =>
        new LoginAccountCommand(accountToLogin, securityLoginCredentials).Execute(context);

    public Task<Result<AccountDetails, IdentityErrorInfo>> FrictionlessAuthentication() =>
        new FrictionlessAuthenticationCommand().Execute(context);
}
