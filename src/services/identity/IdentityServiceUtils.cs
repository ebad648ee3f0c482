using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The language of the identity service: names, requests and answers.</summary>
public sealed partial class IdentityServiceUtils
{
    public const VerificationMethod DefaultVerificationMethod = VerificationMethod.Code;

    private static readonly Dictionary<string, AuthContext> AuthContexts = new()
    {
        ["CREATE"] = AuthContext.Create,
        ["RECOVER"] = AuthContext.Recover,
        ["SECURITY_CHALLENGE"] = AuthContext.SecurityChallenge,
        ["CHANGE_EMAIL"] = AuthContext.ChangeEmail,
        ["VERIFY"] = AuthContext.Verify,
        ["CREATE_OR_RECOVER"] = AuthContext.CreateOrRecover,
    };

    private static readonly Dictionary<string, VerificationMethod> VerificationMethods = new()
    {
        ["code"] = VerificationMethod.Code,
        ["link"] = VerificationMethod.Link,
    };

    private static readonly Dictionary<string, AdvertisementIdentitifer> AdvertisementIdentifiers = new()
    {
        ["idfa"] = AdvertisementIdentitifer.Idfa,
        ["idfv"] = AdvertisementIdentitifer.Idfv,
        ["android_id"] = AdvertisementIdentitifer.AndroidId,
        ["goog_adv_id"] = AdvertisementIdentitifer.GoogleAdvertisingId,
    };

    private IdentityServiceUtils() { }

    /// <summary>Those that the service may name. It never speaks of the oldest one.</summary>
    public static IReadOnlyDictionary<string, AuthenticationMethod> LoginTypes { get; } =
        new Dictionary<string, AuthenticationMethod>
        {
            ["SSO"] = AuthenticationMethod.NorvoSso,
            ["EMAIL_UNVERIFIED"] = AuthenticationMethod.NorvoEmailUnverified,
            ["EMAIL_AUTHCODE"] = AuthenticationMethod.NorvoEmailAuthCode,
            ["EMAIL_PASSWORD"] = AuthenticationMethod.NorvoEmailPassword,
            ["PHONE"] = AuthenticationMethod.NorvoPhone,
            ["FB"] = AuthenticationMethod.Facebook,
            ["AGC"] = AuthenticationMethod.AppleGameCenter,
            ["GPG"] = AuthenticationMethod.GooglePlayGames,
            ["SIWA"] = AuthenticationMethod.SignInWithApple,
            ["GOOGLE"] = AuthenticationMethod.SignInWithGoogle,
            ["LINE"] = AuthenticationMethod.Line,
            ["WEB_SESSION"] = AuthenticationMethod.WebSession,
            ["LINKING_SESSION"] = AuthenticationMethod.LinkingSession,
            ["STEAM"] = AuthenticationMethod.Steam,
            ["EMAIL_TOKEN"] = AuthenticationMethod.EmailToken,
            ["SNUID"] = AuthenticationMethod.SNUID,
            ["INSTALL_CREDENTIALS"] = AuthenticationMethod.InstallCredentials,
        };

    public static IReadOnlyDictionary<string, SecurityLoginType> SecurityChallengeLoginTypes { get; } =
        new Dictionary<string, SecurityLoginType>
        {
            ["FB"] = SecurityLoginType.Facebook,
            ["EMAIL_AUTHCODE"] = SecurityLoginType.NorvoEmailAuth,
            ["EMAIL_PASSWORD"] = SecurityLoginType.NorvoEmailPassword,
            ["CAPTCHA"] = SecurityLoginType.Captcha,
            ["EMAIL_TOKEN"] = SecurityLoginType.NorvoEmailToken,
        };

    public static string ToServiceString(AuthenticationMethod method) => method == AuthenticationMethod.LegacyAnon
        ? "ANON"
        : NameOf(method, LoginTypes, "Unknown AuthenticationMethod {0}, returning empty string", "");

    public static string ToServiceString(SecurityLoginType type) => NameOf(
        type, SecurityChallengeLoginTypes, "Unknown SecurityLoginType {0}, returning empty string", "");

    public static string ToServiceString(AdvertisementIdentitifer identifier) => NameOf(
        identifier, AdvertisementIdentifiers, "Unknown AdvertisementIdentitifer {0}, returning empty string", "");

    public static string AuthContextToString(AuthContext context) => NameOf(
        context, AuthContexts, "Unknown AuthenticationContext {0}, returning SECURITY_CHALLENGE", "SECURITY_CHALLENGE");

    public static string VerificationMethodToString(VerificationMethod method) => NameOf(
        method, VerificationMethods, "Unknown VerificationMethod {0}, returning {1}", "code");

    public static VerificationMethod StringToVerificationMethod(string? text)
    {
        if (VerificationMethods.TryGetValue(text ?? "", out var method))
            return method;
        Log<IdentityServiceUtils>.Error(
            "Unknown JSON string {0} for VerificationMethod, returning {1}", text, DefaultVerificationMethod);
        return DefaultVerificationMethod;
    }

    /// <summary>The network on which the login is known.</summary>
    public static Snid ToSnid(AuthenticationMethod authMethod)
    {
        switch (authMethod)
        {
            case AuthenticationMethod.Facebook:
                return Snid.Facebook;
            case AuthenticationMethod.AppleGameCenter:
                return Snid.AppleGameCenter;
            case AuthenticationMethod.GooglePlayGames:
                return Snid.GoogleGames;
            case AuthenticationMethod.SignInWithApple:
                return Snid.SignInWithApple;
            case AuthenticationMethod.SignInWithGoogle:
                return Snid.SignInWithGoogle;
            case AuthenticationMethod.Line:
                return Snid.Line;
            case AuthenticationMethod.Steam:
                return Snid.Steam;
            case AuthenticationMethod.NorvoSso or AuthenticationMethod.NorvoEmailUnverified
                or AuthenticationMethod.NorvoEmailAuthCode or AuthenticationMethod.NorvoEmailPassword
                or AuthenticationMethod.NorvoPhone or AuthenticationMethod.EmailToken:
                return Snid.NorvoLogin;
            default:
                Log<IdentityServiceUtils>.Error(
                    "Unknown AuthenticationMethod {0}, returning Snid.NorvoLogin", authMethod);
                return Snid.NorvoLogin;
        }
    }

    private static string NameOf<T>(T value, IReadOnlyDictionary<string, T> names, string problem, string otherwise)
        where T : struct, Enum
    {
        foreach (var (name, each) in names)
            if (each.Equals(value))
                return name;
        Log<IdentityServiceUtils>.Error(problem, value, otherwise);
        return otherwise;
    }
}
