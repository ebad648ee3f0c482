namespace Norvo.Mvt.Services.Identity;

/// <summary>The ways to sign in.</summary>
public enum AuthenticationMethod
{
    NorvoSso,
    NorvoEmailUnverified,
    NorvoEmailAuthCode,
    NorvoEmailPassword,
    NorvoPhone,
    Facebook,
    AppleGameCenter,
    GooglePlayGames,
    LegacyAnon,
    SignInWithApple,
    SignInWithGoogle,
    Line,
    WebSession,
    LinkingSession,
    Steam,
    EmailToken,
    SNUID,

    /// <summary>The secret that this installation got with its account.</summary>
    InstallCredentials,
}
