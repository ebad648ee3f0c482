using System.Security.Cryptography;
using System.Text;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Attributes = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Norvo.Mvt.Services.Identity;

// The bodies of the requests. What is null is left out.
public sealed partial class IdentityServiceUtils
{
    public static JsonFragment RequestJson(
        LoginCredentials? loginCredentials = null, string? locale = null, bool? marketingOptIn = null,
        IReadOnlyDictionary<AdvertisementIdentitifer, string>? advertisementIdentifiers = null,
        InstallCredentials? installCredentials = null, SecurityLoginCredentials? securityLoginCredentials = null,
        AuthContext? authContext = null, string? ssoTokenValue = null, NonceData? nonceData = null,
        Attributes? customAttributes = null, CaptchaV3TokenData? captchaToken = null) => Members(
        ("login", loginCredentials?.ToJson()),
        ("security_challenge_login", securityLoginCredentials?.ToJson()),
        ("locale", locale),
        ("marketing_opt_in", marketingOptIn),
        ("adv_metadata", ToJson(advertisementIdentifiers)),
        ("install_credentials_id", ToText(installCredentials?.Identifier)),
        ("context", ToText(authContext)),
        ("sso_token", ssoTokenValue),
        ("client_nonce", nonceData?.ClientNonce),
        ("secret_hash", nonceData?.SecretHash),
        ("custom_attributes", ToJson(customAttributes)),
        ("captcha_v3", captchaToken?.ToJson()));

    public static JsonFragment RequestJson(
        InstallCredentials installCredentials, string tokenValue, NonceData nonceData,
        SecurityLoginCredentials? securityLoginCredentials, string? ssoTokenValue, Attributes? customAttributes) =>
        Members(
            ("install_credentials_id", ToText(installCredentials.Identifier)),
            ("security_challenge_login", securityLoginCredentials?.ToJson()),
            ("sso_token", ssoTokenValue),
            ("token", tokenValue),
            ("client_nonce", nonceData.ClientNonce),
            ("secret_hash", nonceData.SecretHash),
            ("custom_attributes", ToJson(customAttributes)));

    public static JsonFragment RequestMigrateJson(
        LoginCredentials? loginCredentials, string? locale, IReadOnlyList<LoginCredentials>? externalLogins,
        bool partialFacebookMigrationEnabled, SecurityLoginCredentials? securityLoginCredentials,
        Attributes? customAttributes) => Members(
        ("auth_login", loginCredentials?.ToJson()),
        ("locale", locale),
        ("external_logins", ToJson(
            externalLogins, login => Members(("type", ToServiceString(login.Type)), ("secret", login.Secret)))),
        ("partial_facebook_migration_enabled", partialFacebookMigrationEnabled),
        ("security_challenge_login", securityLoginCredentials?.ToJson()),
        ("custom_attributes", ToJson(customAttributes)));

    public static JsonFragment RequestRecoverAndMigrateJson(
        LoginCredentials? loginCredentials, string? locale, SecurityLoginCredentials? securityLoginCredentials,
        Attributes? customAttributes) => Members(
        ("login", loginCredentials?.ToJson()),
        ("locale", locale),
        ("security_challenge_login", securityLoginCredentials?.ToJson()),
        ("custom_attributes", ToJson(customAttributes)));

    public static JsonFragment RequestRollbackJson(string? wuxToken, string? password) =>
        Members(("token", wuxToken), ("password", password ?? (object)new JsonFragment("null")));

    public static JsonFragment RequestGameAccountsJson(IEnumerable<LoginCredentials>? loginCredentials) =>
        Members(("logins", ToJson(
            loginCredentials, login => Members(("type", ToServiceString(login.Type)), ("id", login.Identifier)))));

    public static JsonFragment RequestWebAuthJson(
        string? preAuthTokenValue, string? wuxTokenValue, LoginCredentials? platformLogin = null,
        LoginCredentials? sessionCredentials = null, string? ssoTokenValue = null, string? locale = null) => Members(
        ("pre_auth_token", preAuthTokenValue),
        ("login", sessionCredentials?.ToJson()),
        ("wux_token", wuxTokenValue),
        ("platform_login", platformLogin?.ToJson()),
        ("sso_token", ssoTokenValue),
        ("locale", locale));

    public static JsonFragment RequestEmailAuthJson(
        string? email, string? authCode = null, string? locale = null, string? captchaToken = null,
        AuthContext? authContext = null, bool requireVerification = false, string? captchaNonce = null) => Members(
        ("email", email),
        ("auth_code", authCode),
        ("locale", locale),
        ("captcha_token", captchaToken),
        ("context", ToText(authContext)),
        ("require_email_verification", requireVerification ? true : null),
        ("captcha_assessment_nonce", captchaNonce));

    public static JsonFragment RequestAttributeEmailJson(long gameAccountId, string? email, string? locale) => Members(
        ("game_account_id", gameAccountId),
        ("email", string.IsNullOrEmpty(email) ? null : email),
        ("locale", locale));

    /// <summary>Empty for a login that the service does not know.</summary>
    public static JsonFragment RequestDetachLoginJson(
        AuthenticationMethod authMethod, InstallCredentials? installCredentials, NonceData? nonceData,
        string? locale) => LoginTypes.Values.Contains(authMethod)
        ? Members(
            ("login_type", ToServiceString(authMethod)),
            ("install_credentials_id", ToText(installCredentials?.Identifier)),
            ("client_nonce", nonceData?.ClientNonce),
            ("secret_hash", nonceData?.SecretHash),
            ("locale", locale))
        : Members();

    public static JsonFragment RequestInvalidateJson(
        InstallCredentials? installCredentials, NonceData? nonceData, string? locale) => Members(
        ("install_credentials_id", ToText(installCredentials?.Identifier)),
        ("client_nonce", nonceData?.ClientNonce),
        ("secret_hash", nonceData?.SecretHash),
        ("locale", locale));

    public static JsonFragment RequestImpersonateJson(string? appId, Pid playerId) =>
        Members(("app_id", appId), ("juid", playerId.ToString()));

    public static JsonFragment RequestNonceJson(long installCredentialsId) =>
        Members(("install_credentials_id", ToText(installCredentialsId)));

    public static string GenerateNonce() =>
        Convert.ToBase64String(Encoding.UTF8.GetBytes(Guid.NewGuid().ToString("N")));

    /// <summary>The hash of the secret with what the server and we have thrown in.</summary>
    public static NonceData GenerateNonceAndSecretHash(string? installCredentialsSecret, string? serverNonce)
    {
        var clientNonce = GenerateNonce();
        var proof = Encoding.UTF8.GetBytes($"{installCredentialsSecret}:{serverNonce}:{clientNonce}");
        return new(clientNonce, Convert.ToBase64String(SHA256.HashData(proof)));
    }

    private static JsonFragment? ToJson(IReadOnlyDictionary<AdvertisementIdentitifer, string>? identifiers) =>
        ToJson(identifiers, each => Members(("type", ToServiceString(each.Key)), ("id", each.Value)));

    private static JsonFragment? ToJson(Attributes? attributes) =>
        attributes is null ? null : Members([.. attributes.Select(each => (each.Key, (object?)each.Value))]);

    private static JsonFragment? ToJson<T>(IEnumerable<T>? elements, Func<T, JsonFragment> toJson)
    {
        if (elements is null)
            return null;
        var json = new JsonFragment();
        json.ArrayBegin();
        foreach (var element in elements)
            json.Write(toJson(element));
        json.ArrayEnd();
        return json;
    }

    private static string? ToText(long? id) => id is null ? null : ConvertInvariant.ToString(id);

    private static string? ToText(AuthContext? context) => context is { } known ? AuthContextToString(known) : null;

    private static JsonFragment Members(params ReadOnlySpan<(string Key, object? Value)> members)
    {
        var json = new JsonFragment();
        json.ObjectBegin();
        foreach (var (key, value) in members)
            switch (value)
            {
                case string text:
                    json.Put(key, text);
                    break;
                case bool flag:
                    json.Put(key, flag);
                    break;
                case long number:
                    json.Put(key, number);
                    break;
                case JsonFragment part:
                    json.Put(key, part);
                    break;
            }
        json.ObjectEnd();
        return json;
    }
}
