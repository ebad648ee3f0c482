using System.Threading;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>Stands in where there are no screens: every question is declined.</summary>
public class AuthenticationFlowCallbacksNoOp : AuthenticationFlowCallbacksBase
{
    public override void OnPromptUserAccountLogin(NorvoAccountLoginFlowBase loginFlow) => Decline(loginFlow.Cancel);

    public override Task<SecurityMethodChoice> OnHandleSecurityChallenge(
        string? identifier, SecurityChallengeInfo securityChallengeInfo)
    {
        Warn();
        return Task.FromCanceled<SecurityMethodChoice>(new CancellationToken(canceled: true));
    }

    public override void OnPromptAuthCode(NorvoAccountAuthCodeFlowBase authCodeFlow) => Decline(authCodeFlow.Cancel);

    public override void OnPromptEmailChange(NorvoAccountLoginFlowBase loginFlow) => Decline(loginFlow.Cancel);

    public override void OnPromptCaptcha(CaptchaChallengeFlowBase flow) => Decline(flow.Cancel);

    public override Task<ConfirmCreateResult> OnConfirmCreateAccount(
        string emailAddress, Result<ConsentSettings, ConsentError> consentResult)
    {
        Warn();
        return Task.FromResult(new ConfirmCreateResult(false, OptInChoice.No));
    }

    public override Task OnVerificationLinkSent(string emailAddress)
    {
        Warn();
        return Task.CompletedTask;
    }

    private static void Decline(Action cancel)
    {
        Warn();
        cancel();
    }

    private static void Warn() => Log<AuthenticationFlowCallbacksNoOp>.Warn(
        "Implement AuthenticationFlowCallbacksBase and pass to AuthenticationFlowSettings");
}
