using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using static Norvo.Authentication.IdentityErrorCategory;

namespace Norvo.Authentication.Command;

// What nobody can do yet: everything with an address or a social network.
public sealed partial class CommandLauncher
{
    public Task<Result<SecurityLoginCredentials, IdentityErrorInfo>> ResolveSecurityChallenge(
        SecurityChallengeInfo? securityChallengeInfo, LoginCredentials? loginCredentials) =>
        NotAvailable<SecurityLoginCredentials>(SecurityChallenge);

    public Task<Result<AccountDetails, IdentityErrorInfo>> CreateOrRecoverAccountWithEmail(
        LoginCredentials loginCredentials, bool createGameAccountIfNotFound) =>
        NotAvailable<AccountDetails>(AccountCreation);

    public Task<Result<AccountDetails, IdentityErrorInfo>> VerifyEmailLinkOrCode(
        VerificationMethod? verificationMethod, LoginCredentials loginCredentials, AuthContext authContext) =>
        NotAvailable<AccountDetails>(EmailVerification);

    public Task<Result<AccountDetails, IdentityErrorInfo>> AttachAndHandleConflict(
        AuthenticationMethod authMethod, AuthContext authContext) => NotAvailable<AccountDetails>(Attach);

    public Task<Result<AccountDetails, IdentityErrorInfo>> AttachByCredentialsAndHandleConflict(
        LoginCredentials loginCredentials, SecurityLoginCredentials? securityLoginCredentials) =>
        NotAvailable<AccountDetails>(Attach);

    public Task<Result<AccountDetails, IdentityErrorInfo>> Detach(AuthenticationMethod authMethod) =>
        NotAvailable<AccountDetails>(IdentityErrorCategory.Detach);

    public Task<Result<AccountDetails, IdentityErrorInfo>> AttributeEmail() =>
        NotAvailable<AccountDetails>(EmailAttribution);

    public Task<Result<AccountDetails, IdentityErrorInfo>> UpdateEmail(
        LoginCredentials? loginCredentials, OptInChoice optInChoice, AuthContext authContext) =>
        NotAvailable<AccountDetails>(EmailUpdate);

    public Task<Result<AccountDetails, IdentityErrorInfo>> VerifyAccount() =>
        NotAvailable<AccountDetails>(EmailVerification);

    private static Task<Result<T, IdentityErrorInfo>> NotAvailable<T>(IdentityErrorCategory category) =>
        Task.FromResult(new IdentityErrorInfo(IdentityError.LoginNotAvailable, category).ToResult<T>());
}
