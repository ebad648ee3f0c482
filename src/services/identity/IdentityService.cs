/*
 * Sends account, token, email and linking requests to the identity service and turns the answers
 * into results. A public call first lets Refuse collect failed preconditions; only when that gives
 * null does the right side of ?? run and a request start. Calls that need proof go through Prove,
 * which gets a nonce and hashes the install secret before it makes the real call. Ask builds the
 * address and picks the kind of request, and Read hands the answer to ParseIdentityServiceResponse
 * with a parser for the expected type. Impersonate builds its own address and settings and joins
 * the path at Read.
 */
using System.Runtime.CompilerServices;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using static Norvo.Core.Net.WebMethod;
using static Norvo.Mvt.Services.Identity.IdentityServiceUtils;
using Attributes = System.Collections.Generic.IReadOnlyDictionary<string, string>;
using WebMethod = Norvo.Core.Net.WebMethod;

namespace Norvo.Mvt.Services.Identity;

/// <summary>Asks over the network. Where this installation has to prove itself, it fetches a nonce first.</summary>
public sealed class IdentityService(ServiceClientBase serviceClient, ServiceEnvironment serviceEnvironment)
    : IdentityServiceBase
{
    /// <summary>
    /// Chosen once at construction and put at the front of each address. Environments without an
    /// arm of their own use the last one.
    /// </summary>
    private readonly string baseEndpointPath = serviceEnvironment switch
    {
        ServiceEnvironment.Staging => "wux-staging",
        ServiceEnvironment.Staging2 => "wux-staging-2",
        ServiceEnvironment.Staging3 => "wux-staging-3",
        _ => "wux",
    };

    /// <summary>Whether a request carries the player's session.</summary>
    private enum SessionType { User, Public }

    /// <summary>
    /// Evaluated anew at each use, so it reflects the state of the client at the time of the call
    /// and not at construction.
    /// </summary>
    private PreconditionsResult HasUserAuth => ServicesPreconditions.HasUserAuth(serviceClient);

    /// <summary>
    /// Has no precondition of its own: null login credentials go on to RequestJson, unlike in
    /// Recover, which refuses them. The request is Public because there need be no player session
    /// yet.
    /// </summary>
    public override Task<Result<AccountCreated, IdentityServiceError>> Create(
        LoginCredentials? loginCredentials, string? locale, bool? marketingOptIn,
        IReadOnlyDictionary<AdvertisementIdentitifer, string>? advertisementIdentifiers,
        SecurityLoginCredentials? securityLoginCredentials, Attributes? customAttributes,
        CaptchaV3TokenData? captchaToken) => Ask(
        SessionType.Public, Post, "/account/create",
        RequestJson(
            loginCredentials, locale, marketingOptIn, advertisementIdentifiers,
            securityLoginCredentials: securityLoginCredentials, customAttributes: customAttributes,
            captchaToken: captchaToken),
        ReadAccountCreated);

    /// <summary>
    /// Recovery makes no sense without a login, so null credentials end here as an error result and
    /// no request is sent.
    /// </summary>
    public override Task<Result<AccountCreated, IdentityServiceError>> Recover(
        LoginCredentials? loginCredentials, string? locale, bool? marketingOptIn,
        IReadOnlyDictionary<AdvertisementIdentitifer, string>? advertisementIdentifiers,
        SecurityLoginCredentials? securityLoginCredentials, Attributes? customAttributes) =>
        Refuse<AccountCreated>(Given(loginCredentials)) ?? Ask(
            SessionType.Public, Post, "/account/recover",
            RequestJson(
                loginCredentials, locale, marketingOptIn, advertisementIdentifiers,
                securityLoginCredentials: securityLoginCredentials, customAttributes: customAttributes),
            ReadAccountCreated);

    /// <summary>
    /// Takes two round trips: Prove fetches a nonce, then the PUT carries the credentials together
    /// with the proof. The null checks in Refuse must stay ahead of Prove, since the ! on
    /// installCredentials depends on them.
    /// </summary>
    public override Task<Result<AccountUpdated, IdentityServiceError>> Attach(
        InstallCredentials? installCredentials, LoginCredentials? loginCredentials, string? locale,
        bool? marketingOptIn, SecurityLoginCredentials? securityLoginCredentials, Attributes? customAttributes,
        CaptchaV3TokenData? captchaToken) =>
        Refuse<AccountUpdated>(HasUserAuth, Given(installCredentials), Given(loginCredentials))
        ?? Prove(installCredentials!, proof => Ask(
            SessionType.User, Put, "/account/attach/v2",
            RequestJson(
                loginCredentials, locale, marketingOptIn, installCredentials: installCredentials,
                securityLoginCredentials: securityLoginCredentials, nonceData: proof,
                customAttributes: customAttributes, captchaToken: captchaToken),
            ReadAccountUpdated));

    /// <summary>
    /// Goes out as Public and does not ask for user authentication, because the session's token may
    /// be the very one that has ended. The old token travels in the body, and the proof shows who
    /// is asking. An empty token is refused like a null one.
    /// </summary>
    public override Task<Result<AccountUpdated, IdentityServiceError>> RefreshToken(
        InstallCredentials? credentials, string? tokenValue, SecurityLoginCredentials? securityLoginCredentials,
        string? ssoTokenValue, Attributes? customAttributes) =>
        Refuse<AccountUpdated>(Given(credentials), Preconditions.NotNullOrEmpty(tokenValue, nameof(tokenValue)))
        ?? Prove(credentials!, proof => Ask(
            SessionType.Public, Post, "/token/refresh/v3",
            RequestJson(credentials!, tokenValue!, proof, securityLoginCredentials, ssoTokenValue, customAttributes),
            ReadAccountUpdated));

    /// <summary>
    /// Does not use Ask, because the address has version v1 and no app segment, and the request
    /// needs other settings. The builder starts from the client's settings and overrides
    /// environment, URL and authentication for this one request. Settings are checked first, as
    /// both the app id and the builder need them.
    /// </summary>
    public override Task<Result<AccountImpersonated, IdentityServiceError>> Impersonate(Pid playerId) =>
        Refuse<AccountImpersonated>(Given(serviceClient.Settings)) ?? Read(
            serviceClient.RequestString(
                $"{baseEndpointPath}/v1/token/impersonate", Post,
                RequestImpersonateJson(serviceClient.Settings!.NorvoAppId, playerId).ToString(),
                new ServicesSettings.Builder(serviceClient.Settings)
                {
                    NorvoServicesEnvironment = NorvoServicesEnvironment.Internal,
                    NorvoServiceUrl = ServicesSettings.NorvoServicesUrls[NorvoServicesEnvironment.Internal],
                    ForceInternalAuth = true,
                }.Build()),
            AccountImpersonated.Parse);

    /// <summary>
    /// Shares the private overload with VerifyAccount. This variant works without a session, so it
    /// passes Public and no SSO token.
    /// </summary>
    public override Task<Result<VerificationMethod, IdentityServiceError>> RequestAuthCode(
        LoginCredentials? loginCredentials, string? locale, AuthContext? authContext) =>
        RequestAuthCode(SessionType.Public, loginCredentials, locale, authContext, null);

    /// <summary>
    /// The same request as RequestAuthCode, but sent with the player's session and with the context
    /// fixed to Verify, so the caller cannot choose another one.
    /// </summary>
    public override Task<Result<VerificationMethod, IdentityServiceError>> VerifyAccount(
        LoginCredentials? loginCredentials, string? locale, string? ssoTokenValue) =>
        RequestAuthCode(SessionType.User, loginCredentials, locale, AuthContext.Verify, ssoTokenValue);

    /// <summary>
    /// Uses PUT although it only asks for information; the login credentials travel in the body and
    /// not in the address.
    /// </summary>
    public override Task<Result<AccountInfo, IdentityServiceError>> Info(
        LoginCredentials? loginCredentials, Attributes? customAttributes) =>
        Refuse<AccountInfo>(Given(loginCredentials)) ?? Ask(
            SessionType.Public, Put, "/account/info",
            RequestJson(loginCredentials, customAttributes: customAttributes), AccountInfo.Parse);

    /// <summary>
    /// A missing flag is read as false, so a successful false means either that the service said so
    /// or that it left the key out.
    /// </summary>
    public override Task<Result<bool, IdentityServiceError>> UserAccountExists(LoginCredentials? loginCredentials) =>
        Refuse<bool>(Given(loginCredentials)) ?? Ask(
            SessionType.Public, Put, "/user_account/exists", RequestJson(loginCredentials),
            reader => ReadFlag(reader, "user_account_exists"));

    /// <summary>
    /// Differs from UserAccountExists in both path and key. The two belong together: with the wrong
    /// key ReadFlag would report false without any error.
    /// </summary>
    public override Task<Result<bool, IdentityServiceError>> GameAccountExists(LoginCredentials? loginCredentials) =>
        Refuse<bool>(Given(loginCredentials)) ?? Ask(
            SessionType.Public, Put, "/account/game_account/exists", RequestJson(loginCredentials),
            reader => ReadFlag(reader, "game_account_exists"));

    public override Task<Result<IReadOnlyDictionary<LoginCredentials, GameAccount>, IdentityServiceError>>
        GameAccountsFromLoginCredentials(IReadOnlySet<LoginCredentials>? loginCredentials)
    {
        // The copy fixes one order for the set. The request body and ReadGameAccounts must use
        // this same array, because the answer is matched to the logins by position. Null becomes
        // an empty array so that Length can be read before the checks run.
        LoginCredentials[] logins = [.. loginCredentials ?? new HashSet<LoginCredentials>()];
        // An empty set is refused as well as null. Internal authentication is accepted here in
        // place of a player's.
        return Refuse<IReadOnlyDictionary<LoginCredentials, GameAccount>>(
            ServicesPreconditions.HasUserOrInternalAuth(serviceClient), Given(loginCredentials),
            Preconditions.False(logins.Length == 0, nameof(loginCredentials))) ?? Ask(
            SessionType.User, Post, "/accounts", RequestGameAccountsJson(logins),
            reader => ReadGameAccounts(reader, logins));
    }

    /// <summary>
    /// The parentheses are needed because await binds tighter than ??. The method awaits instead of
    /// passing the task on, since a task of one result type does not convert to a task of another,
    /// while the awaited result does.
    /// </summary>
    public override async Task<Result<IdentityServiceError>> UpdateEmail(
        LoginCredentials? loginCredentials, InstallCredentials? installCredentials) =>
        await (Refuse<Unit>(HasUserAuth, Given(installCredentials), Given(loginCredentials))
        ?? Prove(installCredentials!, proof => Ask(
            SessionType.User, Put, "/user_account/email/update/v2",
            RequestJson(loginCredentials, installCredentials: installCredentials, nonceData: proof), ReadNothing)));

    /// <summary>
    /// The second step after UpdateEmail, with a fresh proof of its own. Unlike that call it
    /// expects an account with a token in the answer, and ReadAccountUpdated rejects an answer
    /// without them.
    /// </summary>
    public override Task<Result<AccountUpdated, IdentityServiceError>> ConfirmUpdateEmail(
        LoginCredentials? loginCredentials, InstallCredentials? installCredentials, Attributes? customAttributes) =>
        Refuse<AccountUpdated>(HasUserAuth, Given(installCredentials), Given(loginCredentials))
        ?? Prove(installCredentials!, proof => Ask(
            SessionType.User, Post, "/user_account/email/confirm_update/v2",
            RequestJson(
                loginCredentials, installCredentials: installCredentials, nonceData: proof,
                customAttributes: customAttributes),
            ReadAccountUpdated));

    /// <summary>
    /// Only forwards to MigrateWithSession with a null session, so checks and request format need
    /// changing in one place.
    /// </summary>
    public override Task<Result<AccountCreated, IdentityServiceError>> Migrate(
        LoginCredentials? loginCredentials, string? locale, IReadOnlyList<LoginCredentials>? externalLogins,
        bool partialFacebookMigrationEnabled, SecurityLoginCredentials? securityLoginCredentials,
        Attributes? customAttributes) => MigrateWithSession(
        loginCredentials, locale, externalLogins, partialFacebookMigrationEnabled, securityLoginCredentials,
        customAttributes, null);

    /// <summary>
    /// The session reaches the client's RequestString through Ask. This works only because the type
    /// is User; for Public, Ask does not use the session.
    /// </summary>
    public override Task<Result<AccountCreated, IdentityServiceError>> MigrateWithSession(
        LoginCredentials? loginCredentials, string? locale, IReadOnlyList<LoginCredentials>? externalLogins,
        bool partialFacebookMigrationEnabled, SecurityLoginCredentials? securityLoginCredentials,
        Attributes? customAttributes, ServiceSession? session) =>
        Refuse<AccountCreated>(Given(loginCredentials)) ?? Ask(
            SessionType.User, Post, "/migrate",
            RequestMigrateJson(
                loginCredentials, locale, externalLogins, partialFacebookMigrationEnabled, securityLoginCredentials,
                customAttributes),
            ReadAccountCreated, session: session);

    /// <summary>
    /// Only a null token is refused here. The password is optional and goes to the request builder
    /// as it is.
    /// </summary>
    public override Task<Result<MerrowAccount, IdentityServiceError>> RollbackWuxToMerrow(
        string? wuxToken, string? password) =>
        Refuse<MerrowAccount>(Given(wuxToken)) ?? Ask(
            SessionType.User, Post, "/rollback", RequestRollbackJson(wuxToken, password), MerrowAccount.Parse);

    /// <summary>
    /// Recovers and migrates in one request, so no state between the two steps has to be handled
    /// here. It takes no external logins, in contrast to Migrate.
    /// </summary>
    public override Task<Result<AccountCreated, IdentityServiceError>> RecoverAndMigrate(
        LoginCredentials? loginCredentials, string? locale, SecurityLoginCredentials? securityLoginCredentials,
        Attributes? customAttributes) =>
        Refuse<AccountCreated>(Given(loginCredentials)) ?? Ask(
            SessionType.User, Post, "/recoverAndMigrate",
            RequestRecoverAndMigrateJson(loginCredentials, locale, securityLoginCredentials, customAttributes),
            ReadAccountCreated);

    /// <summary>
    /// Recovers with what the installation itself holds: no login and no session is needed, as the
    /// proof made from the install secret takes their place.
    /// </summary>
    public override Task<Result<AccountCreated, IdentityServiceError>> RecoverWithCredentials(
        InstallCredentials? installCredentials, Attributes? customAttributes) =>
        Refuse<AccountCreated>(Given(installCredentials)) ?? Prove(installCredentials!, proof => Ask(
            SessionType.Public, Post, "/account/recover_with_credentials/v2",
            RequestJson(
                installCredentials: installCredentials, nonceData: proof, customAttributes: customAttributes),
            ReadAccountCreated));

    /// <summary>
    /// No argument is required, so nothing is refused before sending; the nulls are left to
    /// RequestWebAuthJson.
    /// </summary>
    public override Task<Result<WebAuthDetails, IdentityServiceError>> WebAuthInitialize(
        string? preAuthTokenValue, string? wuxTokenValue, LoginCredentials? platformLogin,
        LoginCredentials? sessionCredentials, string? ssoTokenValue, string? locale) => Ask(
        SessionType.User, Post, "/web_auth/initialize",
        RequestWebAuthJson(
            preAuthTokenValue, wuxTokenValue, platformLogin, sessionCredentials, ssoTokenValue, locale),
        WebAuthDetails.Parse);

    /// <summary>
    /// Uses the same body builder as WebAuthInitialize. The locale is named because the platform
    /// login, session credentials and SSO token lie between it and the other arguments.
    /// </summary>
    public override Task<Result<WebAuthDetails, IdentityServiceError>> WebAccountManageInitialize(
        string? preAuthTokenValue, string? wuxTokenValue, string? locale) => Ask(
        SessionType.User, Post, "/web_auth/account_management/initialize",
        RequestWebAuthJson(preAuthTokenValue, wuxTokenValue, locale: locale), WebAuthDetails.Parse);

    /// <summary>
    /// Public, since this call is what brings the player an account and token: the answer must hold
    /// both, or ReadAccountCreated turns it into a failure.
    /// </summary>
    public override Task<Result<AccountCreated, IdentityServiceError>> WebAuthComplete(
        LoginCredentials? sessionCredentials) => Ask(
        SessionType.Public, Post, "/web_auth/complete", RequestJson(sessionCredentials), ReadAccountCreated);

    /// <summary>
    /// Sends the body that RequestJson makes without any arguments; what identifies the player is
    /// the session.
    /// </summary>
    public override Task<Result<LinkingCodeDetails, IdentityServiceError>> RequestLinkingCode() => Ask(
        SessionType.User, Post, "/account_linking/initialize", RequestJson(), LinkingCodeDetails.Parse);

    /// <summary>
    /// Completes linking for the player who is signed in, hence User and an updated account, where
    /// WebAuthComplete is Public and gives a created one.
    /// </summary>
    public override Task<Result<AccountUpdated, IdentityServiceError>> LinkingCodeComplete(
        LoginCredentials? sessionCredentials) => Ask(
        SessionType.User, Post, "/account_linking/complete", RequestJson(sessionCredentials), ReadAccountUpdated);

    /// <summary>
    /// Awaited for the same reason as in UpdateEmail: the Unit result has to be converted to the
    /// result type without a value.
    /// </summary>
    public override async Task<Result<IdentityServiceError>> LinkingCodeCancel(LoginCredentials? sessionCredentials) =>
        await Ask(SessionType.User, Post, "/account_linking/cancel", RequestJson(sessionCredentials), ReadNothing);

    /// <summary>
    /// The arguments are named because the builder's second parameter is the auth code, which does
    /// not exist yet at this step.
    /// </summary>
    public override Task<Result<InitEmailAuthResult, IdentityServiceError>> InitEmailAuth(
        string? email, string? locale, string? captchaToken, AuthContext? authContext, bool requireVerification) =>
        Ask(
            SessionType.Public, Post, "/email_auth/initialize",
            RequestEmailAuthJson(
                email, locale: locale, captchaToken: captchaToken, authContext: authContext,
                requireVerification: requireVerification),
            InitEmailAuthResult.Parse);

    /// <summary>
    /// The second step of the email sign-in. It sends the code by position and a captcha nonce,
    /// where InitEmailAuth sends a captcha token; the two are separate parameters of the builder.
    /// </summary>
    public override Task<Result<VerifyEmailAuthResult, IdentityServiceError>> VerifyEmailAuth(
        string? email, string? authCode, string? locale, string? captchaNonce) => Ask(
        SessionType.Public, Post, "/email_auth/verify",
        RequestEmailAuthJson(email, authCode, locale, captchaNonce: captchaNonce), VerifyEmailAuthResult.Parse);

    /// <summary>
    /// Zero is accepted as an account id and -1 is refused. Preconditions for session, id and email
    /// are all checked before the request is built.
    /// </summary>
    public override Task<Result<AccountInfo, IdentityServiceError>> AttributeEmail(
        long gameAccountId, string? email, string? locale) =>
        Refuse<AccountInfo>(
            HasUserAuth, Preconditions.True(gameAccountId >= 0, nameof(gameAccountId)), Given(email)) ?? Ask(
            SessionType.User, Post, "/user_account/email/attribute",
            RequestAttributeEmailJson(gameAccountId, email, locale), AccountInfo.Parse);

    /// <summary>
    /// The id is part of the path here, so it is formatted with the invariant culture to keep the
    /// address independent of the device's language.
    /// </summary>
    public override Task<Result<AccountUpdated, IdentityServiceError>> DetachLogin(
        long gameAccountId, AuthenticationMethod authMethod, InstallCredentials? installCredentials, string? locale) =>
        Refuse<AccountUpdated>(
            Preconditions.True(gameAccountId >= 0, nameof(gameAccountId)), Given(installCredentials))
        ?? Prove(installCredentials!, proof => Ask(
            SessionType.User, Post, FormattableString.Invariant($"/account/{gameAccountId}/detachLogin/v2"),
            RequestDetachLoginJson(authMethod, installCredentials, proof, locale), ReadAccountUpdated));

    /// <summary>
    /// Needs both the session and the proof of the install secret. The answer has to bring a usable
    /// account and token, because ReadAccountUpdated is its parser.
    /// </summary>
    public override Task<Result<AccountUpdated, IdentityServiceError>> Invalidate(
        InstallCredentials? installCredentials, string? locale) =>
        Refuse<AccountUpdated>(HasUserAuth, Given(installCredentials))
        ?? Prove(installCredentials!, proof => Ask(
            SessionType.User, Post, "/account/invalidate/v2", RequestInvalidateJson(installCredentials, proof, locale),
            ReadAccountUpdated));

    /// <summary>
    /// The identifier must be above zero, so 0 is refused here, unlike the game account ids above.
    /// The call is Public and carries no proof, since the nonce is what a proof is made from.
    /// </summary>
    public override Task<Result<GetNonceResult, IdentityServiceError>> GetNonce(long installCredentialsId) =>
        Refuse<GetNonceResult>(Preconditions.True(installCredentialsId > 0, nameof(installCredentialsId))) ?? Ask(
            SessionType.Public, Post, "/token/getNonce", RequestNonceJson(installCredentialsId), ReadNonce);

    public override async Task<Result<NonceData, IdentityServiceError>> GenerateSecretHash(
        InstallCredentials installCredentials)
    {
        // Only the identifier is sent to get the nonce; the secret is used locally for the hash.
        // The credentials must not be null, which the callers of Prove have checked beforehand. A
        // failed nonce request passes its whole ErrorInfo on.
        var nonce = await GetNonce(installCredentials.Identifier);
        return nonce.IsSuccessful
            ? Result<NonceData, IdentityServiceError>.Success(
                GenerateNonceAndSecretHash(installCredentials.Secret, nonce.SuccessValue.Nonce))
            : Result<NonceData, IdentityServiceError>.Error(nonce.ErrorInfo);
    }

    /// <summary>
    /// The compiler fills in the name from the argument's text: Given(wuxToken) reports wuxToken,
    /// and Given(serviceClient.Settings) reports serviceClient.Settings. Pass the parameter itself,
    /// or the error message names some other expression.
    /// </summary>
    private static PreconditionsResult Given(
        object? argument, [CallerArgumentExpression(nameof(argument))] string? name = null) =>
        Preconditions.NotNull(argument, name);

    /// <summary>Null when all checks have passed.</summary>
    private static Task<Result<T, IdentityServiceError>>? Refuse<T>(params ReadOnlySpan<PreconditionsResult> checks)
    {
        // All checks are fed in before the verdict, and they have been evaluated by the caller
        // already, so none of them may rely on an earlier one having passed. A failure becomes a
        // completed task and not an exception, which keeps the ?? chains working.
        MultiPreconditions preconditions = default;
        foreach (var check in checks)
            preconditions.CheckForFailure(check);
        return preconditions.IsSuccessful
            ? null
            : Task.FromResult(Result<T, IdentityServiceError>.Error(new IdentityServiceError(
                1, IdentityServiceErrorCategory.PreconditionFailure, preconditions.ErrorMessage)));
    }

    /// <summary>
    /// A parser signals an unusable answer with null, and the throw turns that into an error result
    /// inside ParseIdentityServiceResponse. For value types such as bool the ?? never fires, so
    /// false remains a valid answer.
    /// </summary>
    private static Task<Result<T, IdentityServiceError>> Read<T>(
        Task<ServiceClientResult<string>> request, Func<JsonReader?, T?> parse)
        where T : notnull => ParseIdentityServiceResponse(
        ServiceUtils.CallbackDisposeRequestOnSuccess(request),
        reader => parse(reader) ?? throw new InvalidDataException("The answer holds no data."));

    private Task<Result<T, IdentityServiceError>> Ask<T>(
        SessionType type, WebMethod method, string path, JsonFragment body, Func<JsonReader?, T?> parse,
        string version = "v2", ServiceSession? session = null)
        where T : notnull
    {
        // For app id 42 and the path /token/getNonce in the default environment this gives
        // wux/v2/app/42/token/getNonce. The version here is separate from one at the end of a
        // path: /account/attach/v2 has both.
        var uri = $"{baseEndpointPath}/{version}/app/{serviceClient.Settings?.NorvoAppId}{path}";
        return Read(
            type == SessionType.User
                ? serviceClient.RequestString(uri, method, body.ToString(), session)
                : serviceClient.SimpleRequestString(uri, method, body.ToString(), headers: null),
            parse);
    }

    /// <summary>Has the call made with a proof that this installation knows its secret.</summary>
    private async Task<Result<T, IdentityServiceError>> Prove<T>(
        InstallCredentials installCredentials, Func<NonceData, Task<Result<T, IdentityServiceError>>> call)
    {
        // Each call gets its own nonce and proof. If that fails, the real call is never made and
        // the caller sees the nonce request's error as its own.
        var proof = await GenerateSecretHash(installCredentials);
        return proof.IsSuccessful
            ? await call(proof.SuccessValue)
            : Result<T, IdentityServiceError>.Error(proof.ErrorInfo);
    }

    /// <summary>
    /// Serves RequestAuthCode and VerifyAccount, which differ in session type, context and SSO
    /// token. It is the one request here that asks for v3 in place of Ask's default version, so the
    /// answer is read by ReadVerificationMethod.
    /// </summary>
    private Task<Result<VerificationMethod, IdentityServiceError>> RequestAuthCode(
        SessionType type, LoginCredentials? loginCredentials, string? locale, AuthContext? authContext,
        string? ssoTokenValue) =>
        Refuse<VerificationMethod>(Given(loginCredentials)) ?? Ask(
            type, Post, "/auth_code/request",
            RequestJson(loginCredentials, locale, authContext: authContext, ssoTokenValue: ssoTokenValue),
            ReadVerificationMethod, "v3");
}
