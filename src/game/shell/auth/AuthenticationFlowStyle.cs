/*
 * Holds the sign-in switches as an immutable record, with one preset that AuthenticationSettings
 * reads.
 */
namespace Tqv.Authentication;

/// <summary>The choices of a game about how its players sign in.</summary>
public sealed record AuthenticationFlowStyle(
    bool HasTitleScreen, bool FirstTimeTitleScreen, bool FirstTimeConfirmSsoIdentity, bool FrictionlessAutoLogin,
    bool PromptConfirmCreateUserAccount, bool DisableGameAuthMethods, bool RecoverAbandonedAnonymousAccounts,
    bool DisableSso, bool DisableCaptcha)
{
    /// <summary>
    /// Created once and shared by its readers. The arguments are named because a row of bools would
    /// compile in any order.
    /// </summary>
    public static AuthenticationFlowStyle Velloran { get; } = new(
        HasTitleScreen: true, FirstTimeTitleScreen: true, FirstTimeConfirmSsoIdentity: false,
        FrictionlessAutoLogin: true, PromptConfirmCreateUserAccount: true, DisableGameAuthMethods: true,
        RecoverAbandonedAnonymousAccounts: true, DisableSso: false, DisableCaptcha: false);
}
