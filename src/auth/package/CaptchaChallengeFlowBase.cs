namespace Norvo.Authentication;

/// <summary>A captcha that waits for the player. Whoever shows it ends it with one of these.</summary>
public abstract class CaptchaChallengeFlowBase
{
    /// <summary>The page to show.</summary>
    public abstract Uri CaptchaUrl { get; }

    public abstract void Cancel();

    public abstract void Fail(CaptchaChallengeFlowError flowError);

    /// <param name="token">The page's proof that it was passed.</param>
    public abstract void CompleteChallenge(string? token);
}
