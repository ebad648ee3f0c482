/*
 * Declares the account operations that callers use without knowing how the requests are made;
 * IdentityService carries them out. Outcomes arrive as a Result inside a task, holding either the
 * value or an IdentityServiceError, so callers must look at the result and not wait for an
 * exception. Arguments are nullable even where a call needs them: IdentityService answers a
 * missing one with a PreconditionFailure error. Several flows span two calls, such as
 * InitEmailAuth and then VerifyEmailAuth, or RequestLinkingCode and then LinkingCodeComplete or
 * LinkingCodeCancel.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Attributes = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Norvo.Mvt.Services.Identity;

/// <summary>Creates, recovers and changes accounts. No call throws; what is null is left out of the request.</summary>
public abstract class IdentityServiceBase
{
    /// <summary>
    /// A success holds a player id above zero and a token; an answer without them is reported as an
    /// error.
    /// </summary>
    public abstract Task<Result<AccountCreated, IdentityServiceError>> Create(
        LoginCredentials? loginCredentials, string? locale, bool? marketingOptIn,
        IReadOnlyDictionary<AdvertisementIdentitifer, string>? advertisementIdentifiers,
        SecurityLoginCredentials? securityLoginCredentials, Attributes? customAttributes,
        CaptchaV3TokenData? captchaToken);

    /// <summary>
    /// Takes the same data as Create apart from the captcha, but the login credentials are
    /// required.
    /// </summary>
    public abstract Task<Result<AccountCreated, IdentityServiceError>> Recover(
        LoginCredentials? loginCredentials, string? locale, bool? marketingOptIn,
        IReadOnlyDictionary<AdvertisementIdentitifer, string>? advertisementIdentifiers,
        SecurityLoginCredentials? securityLoginCredentials, Attributes? customAttributes);

    /// <summary>
    /// Adds a login to the signed-in player's account. It needs user authentication, install
    /// credentials and login credentials; if any is missing, no request is sent.
    /// </summary>
    public abstract Task<Result<AccountUpdated, IdentityServiceError>> Attach(
        InstallCredentials? installCredentials, LoginCredentials? loginCredentials, string? locale,
        bool? marketingOptIn, SecurityLoginCredentials? securityLoginCredentials, Attributes? customAttributes,
        CaptchaV3TokenData? captchaToken);

    /// <summary>A new token for the old one, which may have ended.</summary>
    public abstract Task<Result<AccountUpdated, IdentityServiceError>> RefreshToken(
        InstallCredentials? credentials, string? tokenValue, SecurityLoginCredentials? securityLoginCredentials,
        string? ssoTokenValue, Attributes? customAttributes);

    /// <summary>
    /// Runs against the internal environment with internal authentication, whatever environment the
    /// client is set to.
    /// </summary>
    public abstract Task<Result<AccountImpersonated, IdentityServiceError>> Impersonate(Pid playerId);

    /// <summary>
    /// The value is the verification method named in the answer, or the default one if the answer
    /// names none.
    /// </summary>
    public abstract Task<Result<VerificationMethod, IdentityServiceError>> RequestAuthCode(
        LoginCredentials? loginCredentials, string? locale, AuthContext? authContext);

    /// <summary>
    /// Asks for a code like RequestAuthCode, but within the player's session and always for the
    /// Verify context.
    /// </summary>
    public abstract Task<Result<VerificationMethod, IdentityServiceError>> VerifyAccount(
        LoginCredentials? loginCredentials, string? locale, string? ssoTokenValue);

    public abstract Task<Result<AccountInfo, IdentityServiceError>> Info(
        LoginCredentials? loginCredentials, Attributes? customAttributes);

    /// <summary>
    /// False also covers an answer without the flag; failures to reach or read the service come as
    /// errors.
    /// </summary>
    public abstract Task<Result<bool, IdentityServiceError>> UserAccountExists(LoginCredentials? loginCredentials);

    public abstract Task<Result<bool, IdentityServiceError>> GameAccountExists(LoginCredentials? loginCredentials);

    /// <summary>Logins without an account are missing in the answer.</summary>
    public abstract Task<Result<IReadOnlyDictionary<LoginCredentials, GameAccount>, IdentityServiceError>>
        GameAccountsFromLoginCredentials(IReadOnlySet<LoginCredentials>? loginCredentials);

    /// <summary>
    /// Starts the change of address and returns no value on success. ConfirmUpdateEmail finishes it
    /// and brings the updated account.
    /// </summary>
    public abstract Task<Result<IdentityServiceError>> UpdateEmail(
        LoginCredentials? loginCredentials, InstallCredentials? installCredentials);

    public abstract Task<Result<AccountUpdated, IdentityServiceError>> ConfirmUpdateEmail(
        LoginCredentials? loginCredentials, InstallCredentials? installCredentials, Attributes? customAttributes);

    /// <summary>
    /// The same as MigrateWithSession with a null session.
    /// </summary>
    public abstract Task<Result<AccountCreated, IdentityServiceError>> Migrate(
        LoginCredentials? loginCredentials, string? locale, IReadOnlyList<LoginCredentials>? externalLogins,
        bool partialFacebookMigrationEnabled, SecurityLoginCredentials? securityLoginCredentials,
        Attributes? customAttributes);

    /// <param name="session">Takes the place of the client's own.</param>
    public abstract Task<Result<AccountCreated, IdentityServiceError>> MigrateWithSession(
        LoginCredentials? loginCredentials, string? locale, IReadOnlyList<LoginCredentials>? externalLogins,
        bool partialFacebookMigrationEnabled, SecurityLoginCredentials? securityLoginCredentials,
        Attributes? customAttributes, ServiceSession? session);

    /// <summary>
    /// Requires the token but not the password, and gives an account of the other kind,
    /// MerrowAccount.
    /// </summary>
    public abstract Task<Result<MerrowAccount, IdentityServiceError>> RollbackWuxToMerrow(
        string? wuxToken, string? password);

    public abstract Task<Result<AccountCreated, IdentityServiceError>> RecoverAndMigrate(
        LoginCredentials? loginCredentials, string? locale, SecurityLoginCredentials? securityLoginCredentials,
        Attributes? customAttributes);

    /// <summary>
    /// For an installation that still has its credentials but no login at hand; the credentials are
    /// proved with a nonce.
    /// </summary>
    public abstract Task<Result<AccountCreated, IdentityServiceError>> RecoverWithCredentials(
        InstallCredentials? installCredentials, Attributes? customAttributes);

    public abstract Task<Result<WebAuthDetails, IdentityServiceError>> WebAuthInitialize(
        string? preAuthTokenValue, string? wuxTokenValue, LoginCredentials? platformLogin,
        LoginCredentials? sessionCredentials, string? ssoTokenValue, string? locale);

    public abstract Task<Result<WebAuthDetails, IdentityServiceError>> WebAccountManageInitialize(
        string? preAuthTokenValue, string? wuxTokenValue, string? locale);

    /// <summary>
    /// Ends the web sign-in with the session credentials and, like Create, gives an account with a
    /// token.
    /// </summary>
    public abstract Task<Result<AccountCreated, IdentityServiceError>> WebAuthComplete(
        LoginCredentials? sessionCredentials);

    /// <summary>
    /// Needs no arguments, as the player is known from the session.
    /// </summary>
    public abstract Task<Result<LinkingCodeDetails, IdentityServiceError>> RequestLinkingCode();

    public abstract Task<Result<AccountUpdated, IdentityServiceError>> LinkingCodeComplete(
        LoginCredentials? sessionCredentials);

    public abstract Task<Result<IdentityServiceError>> LinkingCodeCancel(LoginCredentials? sessionCredentials);

    /// <summary>
    /// First step of the email sign-in; the code goes to VerifyEmailAuth afterwards.
    /// </summary>
    public abstract Task<Result<InitEmailAuthResult, IdentityServiceError>> InitEmailAuth(
        string? email, string? locale, string? captchaToken, AuthContext? authContext, bool requireVerification);

    public abstract Task<Result<VerifyEmailAuthResult, IdentityServiceError>> VerifyEmailAuth(
        string? email, string? authCode, string? locale, string? captchaNonce);

    /// <summary>
    /// The account id may be zero but not negative, and the email must not be null.
    /// </summary>
    public abstract Task<Result<AccountInfo, IdentityServiceError>> AttributeEmail(
        long gameAccountId, string? email, string? locale);

    /// <summary>
    /// Takes one authentication method off the account. The id may be zero but not negative, and
    /// the install credentials are required for the proof.
    /// </summary>
    public abstract Task<Result<AccountUpdated, IdentityServiceError>> DetachLogin(
        long gameAccountId, AuthenticationMethod authMethod, InstallCredentials? installCredentials, string? locale);

    /// <summary>Ends all other tokens of the player.</summary>
    public abstract Task<Result<AccountUpdated, IdentityServiceError>> Invalidate(
        InstallCredentials? installCredentials, string? locale);

    /// <summary>
    /// The id must be above zero. GenerateSecretHash makes this call itself, so callers who want a
    /// proof need not.
    /// </summary>
    public abstract Task<Result<GetNonceResult, IdentityServiceError>> GetNonce(long installCredentialsId);

    /// <summary>
    /// Fetches a nonce and hashes it with the install secret. The credentials must not be null:
    /// this parameter, unlike the others, is not checked.
    /// </summary>
    public abstract Task<Result<NonceData, IdentityServiceError>> GenerateSecretHash(
        InstallCredentials installCredentials);
}
