/*
 * Turns a running sign-in into one LoadingEvent. The constructor starts Watch, which awaits
 * GetOutcome, keeps the result in LastDispatchedEvent, raises the event and then tracks a sign-in
 * that worked. GetOutcome maps errors to events and passes a successful account on to
 * CheckAccount, which asks for its compliance state and keeps a block in the key-value store,
 * where KnownBlock finds it in a later run too.
 */
using Norvo.Authentication;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.Utility;
using LoginResult = Norvo.Core.Util.Result<Norvo.Authentication.AccountDetails, Norvo.Authentication.IdentityErrorInfo>;

namespace Tqv.UI.Models;

/// <summary>Waits for the sign-in and the player's session, and tells once how that ended.</summary>
public sealed class LoadingModel : ModelBase
{
    private const string BlockKey = "ComplianceState";

    private readonly TqvGame game = GameMvt.Instance;
    private readonly AuthenticationMethod authenticationMethod;

    public LoadingModel(AuthenticationMethod authenticationMethod, bool isAutoLogin, Task<LoginResult> loginTask)
    {
        this.authenticationMethod = authenticationMethod;
        IsAutoLogin = isAutoLogin;
        LoginTask = loginTask;
        game.GameLoadingManager.StartTask(GameLoadingStep.AcquiredSession);
        // Has to come last: Watch runs at once up to its first unfinished await, and reads
        // LoginTask and the other values set above.
        game.Forget(Watch());
    }

    public event Action<LoadingEvent>? LoadingEvent;

    /// <summary>For those who come too late for the event.</summary>
    public LoadingEvent? LastDispatchedEvent { get; private set; }

    /// <summary>Why the account may not play, as the servers said last; null when all was well.</summary>
    public static string? KnownBlock => KeyValueStore.GetString(BlockKey) is { Length: > 0 } state ? state : null;

    public bool IsAutoLogin { get; }

    public Task<LoginResult> LoginTask { get; }

    /// <summary>Empty for a way to sign in that analytics have no name for.</summary>
    private string TrackingName => authenticationMethod switch
    {
        AuthenticationMethod.NorvoEmailUnverified => "email_unverified",
        AuthenticationMethod.Facebook => "facebook",
        AuthenticationMethod.LegacyAnon => "play_without_login",
        AuthenticationMethod.SignInWithApple => "apple",
        _ => "",
    };

    private async Task Watch()
    {
        var outcome = await GetOutcome();
        // Stored before the event is raised, so that handlers find it already set, and so does a
        // controller that subscribes after a quick outcome.
        LastDispatchedEvent = outcome;
        EventsUtil.SafeInvoke(LoadingEvent, Log<LoadingModel>.Instance, outcome);
        // A blocked account counts too, since the sign-in itself went through.
        if (outcome is LoadingEventSuccessful or LoadingEventComplianceBlocked)
            TrackLoginSuccess();
    }

    private async Task<LoadingEvent> GetOutcome()
    {
        LoginResult login;
        try
        {
            login = await game.Await(LoginTask);
        }
        catch (Exception exception) when (!game.Ended.IsCancellationRequested)
        {
            Log<LoadingModel>.Error(exception, "The sign-in broke off");
            // Not marked as the servers' doing, so LoadingController doesn't take it as a reason
            // to let a returning player go on without them.
            return new LoadingEventFailed();
        }
        if (login.ErrorInfo is { } error)
        {
            TrackLoginError(error.Error.IdentityError);
            // The outcomes marked IsServerAway let LoadingController send a returning player home
            // with what the device holds; the unmarked failure gives him an error message unless
            // he is home already.
            return error.Error.IdentityError switch
            {
                IdentityError.Canceled => new LoadingEventCanceled(),
                IdentityError.InstallCredentialsInvalid => new LoadingEventInvalidInstallCredentials(),
                IdentityError.AccountNotFound => new LoadingEventAccountNotFound(),
                IdentityError.ConnectionFailed or IdentityError.ServiceTimeout or IdentityError.ServiceError
                    or IdentityError.ServerInternal or IdentityError.ServerResponseInvalid
                    => new LoadingEventFailed(IsServerAway: true),
                _ => new LoadingEventFailed(),
            };
        }
        // The account is checked only once the session step has completed.
        await game.Await(GameLoadingStep.AcquiredSession);
        return await CheckAccount(login.SuccessValue);
    }

    private async Task<LoadingEvent> CheckAccount(AccountDetails account)
    {
        ComplianceState? state;
        try
        {
            state = await game.Await(ComplianceState.Get(game.ServicesCommon));
        }
        catch (InvalidOperationException exception) when (!game.Ended.IsCancellationRequested)
        {
            Log<LoadingModel>.Warn("{0}", exception.Message);
            // The stored block stays as it was, for without an answer nothing new is known about
            // the account.
            return new LoadingEventFailed(IsServerAway: true);
        }
        // Written only on a change, and before the outcome is told, so that a game reloaded
        // because of a block finds it in KnownBlock.
        if (state?.Status != KnownBlock)
        {
            KeyValueStore.SetString(BlockKey, state?.Status ?? "");
            game.Preferences.Save();
        }
        return state is null ? new LoadingEventSuccessful(account) : new LoadingEventComplianceBlocked(state.Status);
    }

    /// <summary>
    /// Runs for automatic sign-ins as well, unlike its counterpart for success. A Facebook sign-in
    /// that the player cancels sends two actions, fb_auth and wux_auth, both with "canceled".
    /// </summary>
    private void TrackLoginError(IdentityError error)
    {
        var outcome = error == IdentityError.Canceled ? "canceled" : "fail";
        if (authenticationMethod == AuthenticationMethod.NorvoSso)
            game.JTrackManager.TrackUIView("initial_landing_screen_reg", "RIU", $"{error}");
        if (authenticationMethod == AuthenticationMethod.Facebook)
            game.JTrackManager.TrackGameAction("fb_auth", outcome, "loginPage", null, null, 1);
        game.JTrackManager.TrackGameAction("wux_auth", "account_create", TrackingName, outcome, null, 1);
    }

    private void TrackLoginSuccess()
    {
        if (IsAutoLogin)
            return;
        if (authenticationMethod == AuthenticationMethod.Facebook)
        {
            game.JTrackManager.TrackGameAction("fb_auth", "success", "loginPage", null, null, 1);
            game.JTrackManager.TrackMilestoneOnce("facebook_auth", "1");
        }
        game.JTrackManager.TrackGameAction("wux_auth", "account_create", TrackingName, "success", null, 1);
    }
}
