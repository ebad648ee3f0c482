using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>What a sign-in wants from the game: questions for the player, and word of changes. All of it comes on the
/// main thread. A sign-in waits until its question is answered, however long that takes.</summary>
public abstract class AuthenticationFlowCallbacksBase
{
    /// <summary>Asks for a login; the screen drives the flow.</summary>
    public abstract void OnPromptUserAccountLogin(NorvoAccountLoginFlowBase loginFlow);

    public abstract Task<SecurityMethodChoice> OnHandleSecurityChallenge(
        string? identifier, SecurityChallengeInfo securityChallengeInfo);

    /// <summary>Asks for the code that was sent to the player; the screen drives the flow.</summary>
    public abstract void OnPromptAuthCode(NorvoAccountAuthCodeFlowBase authCodeFlow);

    /// <summary>Asks for a new address; the screen drives the flow.</summary>
    public abstract void OnPromptEmailChange(NorvoAccountLoginFlowBase loginFlow);

    /// <summary>Whether the player wants marketing mail at his new address.</summary>
    public virtual Task<OptInChoice> OnPromptEmailChangeComplete(
        string newEmailAddress, Result<ConsentSettings, ConsentError> consentResult) =>
        Task.FromResult(OptInChoice.NoChoice);

    /// <summary>Shows a captcha and ends the flow with its outcome.</summary>
    public abstract void OnPromptCaptcha(CaptchaChallengeFlowBase flow);

    public virtual Task<ConfirmCreateResult> OnConfirmCreateAccount(
        string emailAddress, Result<ConsentSettings, ConsentError> consentResult) =>
        Task.FromResult(new ConfirmCreateResult(true, OptInChoice.NoChoice));

    /// <summary>Ends when the player has seen that a link was sent to him.</summary>
    public virtual Task OnVerificationLinkSent(string emailAddress) => Task.CompletedTask;

    public virtual Task<FrictionlessRecoveryChoice> OnFrictionlessRecovery(FrictionlessRecovery frictionlessRecovery) =>
        Task.FromResult(FrictionlessRecoveryChoice.RecoverOrCreateAttached);

    /// <summary>Asks for the address that shall belong to the account; ends when the screen is there.</summary>
    public virtual Task OnPromptEmailAttribution(NorvoAccountLoginFlowBase loginFlow, string currentEmail)
    {
        loginFlow.Cancel();
        return Task.CompletedTask;
    }

    /// <summary>Whether the player wants marketing mail at that address.</summary>
    public virtual Task<OptInChoice> OnPromptEmailAttributionComplete(
        string emailAddress, Result<ConsentSettings, ConsentError> consentResult) =>
        Task.FromResult(OptInChoice.NoChoice);

    /// <summary>What to do with a login that belongs to another account.</summary>
    public virtual Task<RecoveryChoice> OnPromptAccountRecovery(
        AccountDetails? currentAccount, IdentityErrorInfo attachConflict, AuthenticationMethod authMethod) =>
        Task.FromResult(RecoveryChoice.AttachConflictPassthrough);

    /// <summary>Somebody else plays now, or nobody.</summary>
    public virtual void OnGameAccountChanged(AccountDetails? currentAccount, AccountDetails? previousAccount)
    {
    }

    /// <summary>Comes after <see cref="OnGameAccountChanged"/>, and also when only a detail is new.</summary>
    public virtual void OnAccountDetailsUpdated(AccountDetailsChanged changed)
    {
    }

    /// <summary>The servers no longer accept the session, because its time is over. Ends when the game has seen to it.
    /// </summary>
    public virtual Task OnWuxTokenExpired(AccountDetails? accountDetails) => WarnOfMissing(nameof(OnWuxTokenExpired));

    /// <summary>The servers no longer accept the session, for any other reason. Ends when the game has seen to it.
    /// </summary>
    public virtual Task OnWuxTokenInvalid(AccountDetails? accountDetails) => WarnOfMissing(nameof(OnWuxTokenInvalid));

    /// <summary>The session ends soon.</summary>
    public virtual void OnWuxTokenExpirationPending(WuxTokenExpirationInfo info) =>
        WarnOfMissing(nameof(OnWuxTokenExpirationPending));

    private static Task WarnOfMissing(string callback)
    {
        Log<AuthenticationFlowCallbacksBase>.Warn(
            "{0} callback has not been overridden.  Default behavior is a noop.", callback);
        return Task.CompletedTask;
    }
}
