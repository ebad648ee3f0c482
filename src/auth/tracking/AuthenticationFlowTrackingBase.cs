using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>Reports every step of a sign-in that the player sees or waits for. Context and error are names, never texts
/// with secrets in them.</summary>
public abstract class AuthenticationFlowTrackingBase
{
    public abstract void FlowStep(
        AuthenticationMethod authMethod, TrackFlowState flowState, TrackPromptAction promptAction,
        string? contextOrError = null);

    public abstract void FlowStep(
        TrackWuxAccount wuxAccount, TrackFlowState flowState, TrackPromptAction promptAction,
        string? contextOrError = null);

    public abstract void AuthCode(
        TrackAuthCodeReason reason, TrackPromptAction promptAction, string? contextOrError = null);

    public abstract void EmailLink(TrackEmailLinkReason reason, TrackPromptAction promptAction);

    /// <summary>Reports only conflicts with another account.</summary>
    public abstract void RecoverPrompt(
        IdentityErrorInfo? errorInfo, TrackPromptAction promptAction, string? contextOrError = null);

    public abstract void SecurityChallengePrompt(
        TrackPromptAction promptAction, SecurityMethodChoice? securityMethodChoice = null,
        string? contextOrError = null);

    public abstract void CaptchaChallengePrompt(
        TrackPromptAction promptAction, CaptchaChallengeFlowError? error = null);

    public abstract void AuthenticationPrompt(TrackAuthenticationPromptSource promptSource);

    /// <param name="authMethod">Null for a guest.</param>
    public abstract void AuthenticationPrompt(
        TrackAuthenticationPromptSource promptSource, AuthenticationMethod? authMethod);

    public abstract void SettingsAction(TrackSettingsAction settingsAction);

    public abstract void SettingsAction(
        TrackSettingsAction settingsFlowState, TrackPromptAction settingsPromptAction, string? contextOrError);

    public abstract void EmailEditAction(TrackPromptAction action, string? contextOrError = null);

    public abstract void EmailEditVerifyAction(TrackPromptAction action, string? contextOrError = null);

    public abstract void EmailAttributionAction(TrackPromptAction action, string? contextOrError = null);

    public abstract void EmailAttributionConfirmationAction(TrackPromptAction action, string? contextOrError = null);

    /// <summary>Says that the player was this guest before.</summary>
    public abstract void AssociateAnonymousAccount(string anonymousAccountId);
}
