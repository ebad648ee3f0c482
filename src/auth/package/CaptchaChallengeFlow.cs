using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Authentication;

/// <summary>Only the first end counts; all are reported.</summary>
public sealed class CaptchaChallengeFlow : CaptchaChallengeFlowBase
{
    private readonly TaskCompletionSource<Result<string, CaptchaChallengeFlowError>> completion = new();
    private readonly AuthenticationFlowTrackingBase tracking;

    public CaptchaChallengeFlow(Uri captchaUri, AuthenticationFlowTrackingBase tracking)
    {
        this.tracking = tracking;
        CaptchaUrl = captchaUri;
        tracking.CaptchaChallengePrompt(TrackPromptAction.View);
    }

    public override Uri CaptchaUrl { get; }

    /// <summary>Ends with the page's token.</summary>
    public Task<Result<string, CaptchaChallengeFlowError>> CompletionTask => completion.Task;

    public override void CompleteChallenge(string? token)
    {
        if (string.IsNullOrEmpty(token))
            Fail(CaptchaChallengeFlowError.Preconditions);
        else if (completion.TrySetResult(Result<string, CaptchaChallengeFlowError>.Success(token)))
            tracking.CaptchaChallengePrompt(TrackPromptAction.Submit);
        else
            Log<CaptchaChallengeFlow>.Error("Captcha flow: CompleteChallenge Return - TrySetResult returned false");
    }

    public override void Cancel() => End(CaptchaChallengeFlowError.Cancel, TrackPromptAction.Cancel, "Cancel");

    public override void Fail(CaptchaChallengeFlowError flowError) =>
        End(flowError, TrackPromptAction.Fail, $"Fail with {flowError} error");

    private void End(CaptchaChallengeFlowError error, TrackPromptAction action, string what)
    {
        if (!completion.TrySetResult(Result<string, CaptchaChallengeFlowError>.Error(error)))
            Log<CaptchaChallengeFlow>.Error("Captcha flow: {0} Return - Completed/Faulted/Canceled task", what);
        tracking.CaptchaChallengePrompt(action, error);
    }
}
