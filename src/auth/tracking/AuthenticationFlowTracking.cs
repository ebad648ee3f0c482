using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Track;
using static Norvo.Authentication.TrackPromptAction;

namespace Norvo.Authentication;

/// <summary>Counts the steps of a sign-in and numbers them, so that one can see where players stop.</summary>
public sealed class AuthenticationFlowTracking(TrackServiceBase trackService) : AuthenticationFlowTrackingBase
{
    private const string Auth = "wux_auth";
    private const string Update = "wux_update";

    private long nextValue = 1;

    public override void FlowStep(
        AuthenticationMethod authMethod, TrackFlowState flowState, TrackPromptAction promptAction,
        string? contextOrError) => FlowStep(TrackWords.Of(authMethod), flowState, promptAction, contextOrError);

    public override void FlowStep(
        TrackWuxAccount wuxAccount, TrackFlowState flowState, TrackPromptAction promptAction,
        string? contextOrError) => FlowStep(TrackWords.Of(wuxAccount), flowState, promptAction, contextOrError);

    public override void AuthCode(
        TrackAuthCodeReason reason, TrackPromptAction promptAction, string? contextOrError) =>
        Count(Auth, "auth_code", TrackWords.Of(reason), TrackWords.Of(promptAction), contextOrError);

    public override void EmailLink(TrackEmailLinkReason reason, TrackPromptAction promptAction) =>
        Count(Auth, "email_link", TrackWords.Of(reason), TrackWords.Of(promptAction));

    public override void RecoverPrompt(
        IdentityErrorInfo? errorInfo, TrackPromptAction promptAction, string? contextOrError)
    {
        if (errorInfo is { IdentityError: IdentityError.AttachConflict, LoginCredentials: { } login })
            Count(
                Auth, TrackWords.Of(login.Type), "confirmation_switch_existing", TrackWords.Of(promptAction),
                contextOrError);
    }

    public override void SecurityChallengePrompt(
        TrackPromptAction promptAction, SecurityMethodChoice? securityMethodChoice, string? contextOrError)
    {
        var (family, genus) = securityMethodChoice is { } choice
            ? (TrackWords.Of(choice), contextOrError)
            : (contextOrError, null);
        Count(Auth, "security_challenge", "todo_reason", TrackWords.Of(promptAction), family, genus);
    }

    public override void CaptchaChallengePrompt(TrackPromptAction promptAction, CaptchaChallengeFlowError? error)
    {
        var number = error is null ? null : ConvertInvariant.ToString((int)error);
        Count(Auth, "captcha", null, TrackWords.Of(promptAction), number, number);
    }

    public override void AuthenticationPrompt(TrackAuthenticationPromptSource promptSource) =>
        Count(Auth, "signup", null, TrackWords.Of(View), TrackWords.Of(promptSource), "2");

    public override void AuthenticationPrompt(
        TrackAuthenticationPromptSource promptSource, AuthenticationMethod? authMethod) => Count(
        Auth, "signup", authMethod is { } method ? TrackWords.Of(method) : "guest_login", TrackWords.Of(Submit),
        TrackWords.Of(promptSource), "2");

    public override void SettingsAction(TrackSettingsAction settingsAction) =>
        SettingsAction(settingsAction, Submit, null);

    public override void SettingsAction(
        TrackSettingsAction settingsFlowState, TrackPromptAction settingsPromptAction, string? contextOrError) =>
        Count(
            Update, "settings_manage", TrackWords.Of(settingsFlowState), TrackWords.Of(settingsPromptAction),
            contextOrError, "2");

    public override void EmailEditAction(TrackPromptAction action, string? contextOrError) => Count(
        Update, "email_edit", "update", TrackWords.Of(action), contextOrError, action switch
        {
            View => "1",
            Cancel or Submit or Resend => "2",
            Success or Fail => "3",
            _ => "unknown_action",
        });

    public override void EmailEditVerifyAction(TrackPromptAction action, string? contextOrError) =>
        Count(Update, "email_edit", "email_updated", TrackWords.Of(action), contextOrError, "4");

    public override void EmailAttributionAction(TrackPromptAction action, string? contextOrError) =>
        Count(Auth, "email_attribution", "attribution", TrackWords.Of(action), contextOrError);

    public override void EmailAttributionConfirmationAction(TrackPromptAction action, string? contextOrError) =>
        Count(Auth, "email_attribution", "attribution_confirmation", TrackWords.Of(action), contextOrError);

    public override void AssociateAnonymousAccount(string anonymousAccountId) => _ = trackService.LogAssociate(
        Auth, "", new("anonymous_account", "associate", anonymousAccountId, "", null));

    private void FlowStep(
        string kingdom, TrackFlowState flowState, TrackPromptAction promptAction, string? contextOrError)
    {
        var start = flowState switch
        {
            TrackFlowState.Refresh => 0,
            TrackFlowState.Connect or TrackFlowState.ConnectFrictionless => 3,
            TrackFlowState.CreateConfirm or TrackFlowState.FrictionlessChoice => 6,
            TrackFlowState.Create or TrackFlowState.AccountAttach => 9,
            TrackFlowState.RecoverWithCredentials or TrackFlowState.AccountRecovery => 12,
            TrackFlowState.Logout => 15,
            TrackFlowState.Verify => 18,
            TrackFlowState.AttributionComplete => 21,
            _ => -9,
        };
        var step = start + promptAction switch
        {
            View => 0,
            Cancel or Submit => 1,
            _ => 2,
        };
        Count(
            Auth, kingdom, TrackWords.Of(flowState), TrackWords.Of(promptAction), contextOrError,
            ConvertInvariant.ToString(step));
    }

    private void Count(
        string counter, string? kingdom, string? phylum, string? clazz, string? family = null, string? genus = null) =>
        _ = trackService.LogCount(counter, nextValue++, new(kingdom, phylum, clazz, family, genus));
}
