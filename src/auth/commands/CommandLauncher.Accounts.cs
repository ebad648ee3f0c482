using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

// New accounts, and old ones on a new device.
public sealed partial class CommandLauncher
{
    /// <param name="loginCredentials">Null for a guest.</param>
    public Task<Result<AccountDetails, IdentityErrorInfo>> CreateNewAccount(
        LoginCredentials? loginCredentials, SecurityLoginCredentials? securityLoginCredentials,
        bool? marketingOptIn) =>
        new CreateNewAccountCommand(loginCredentials, securityLoginCredentials, marketingOptIn).Execute(context);

    public Task<Result<AccountDetails, IdentityErrorInfo>> CreateOrRecoverAccount(
        LoginCredentials loginCredentials, bool createGameAccountIfNotFound, bool? marketingOptIn) =>
        new CreateOrRecoverAccountCommand(loginCredentials, createGameAccountIfNotFound, marketingOptIn)
            .Execute(context);

    public Task<Result<AccountDetails, IdentityErrorInfo>> RecoverExistingAccount(
        LoginCredentials loginCredentials, SecurityLoginCredentials? securityLoginCredentials,
        bool createGameAccountIfNotFound, bool? marketingOptIn) => new RecoverExistingAccountCommand(
        loginCredentials, securityLoginCredentials, createGameAccountIfNotFound, marketingOptIn).Execute(context);

    public Task<Result<AccountDetails, IdentityErrorInfo>> RecoverWithCredentials(
        InstallCredentials installCredentials) =>
        new RecoverWithCredentialsCommand(installCredentials).Execute(context);

    public Task<Result<OptInChoice, IdentityErrorInfo>> PromptConfirmAccountCreation(
        LoginCredentials loginCredentials, bool accountExists) =>
        new PromptConfirmAccountCreationCommand(loginCredentials, accountExists).Execute(context);
}
