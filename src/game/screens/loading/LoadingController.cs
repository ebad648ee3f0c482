using System.Globalization;
using Norvo.Authentication;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.RNX;
using Tqv.UI.Models;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.UI.Models.LoginErrorMessages;

namespace Tqv.UI.Controllers;

/// <summary>Leads from the sign-in to home, or says why that can't be.</summary>
public sealed class LoadingController : ControllerBase<LoadingModel, LoadingView>
{
    /// <summary>Longer nobody waits for the newest settings; those of the last run do as well.</summary>
    private static readonly TimeSpan LongestSettingsWait = TimeSpan.FromSeconds(3);

    private readonly TqvGame game = GameMvt.Instance;

    public LoadingController(LoadingModel model, LoadingView view) : base(model, view)
    {
        model.LoadingEvent += HandleLoadingEvent;
        view.ErrorButtonPressed += HandleErrorButtonPressed;
        ShowProgress();
        if (model.LastDispatchedEvent is { } outcome)
            HandleLoadingEvent(outcome);
    }

    protected override void Dispose(bool disposing)
    {
        model.LoadingEvent -= HandleLoadingEvent;
        view.ErrorButtonPressed -= HandleErrorButtonPressed;
        base.Dispose(disposing);
    }

    private static void HandleErrorButtonPressed()
    {
        LoginManager.ForgetExpiredSessions();
        Bootstrap.Reload();
    }

    private void HandleLoadingEvent(LoadingEvent outcome) => game.Forget(CompletePostLogin(outcome));

    /// <summary>Whatever goes wrong on the way, the player gets a button and no endless spinner.</summary>
    private async Task CompletePostLogin(LoadingEvent outcome)
    {
        try
        {
            await Answer(outcome);
        }
        catch (Exception exception) when (!game.Ended.IsCancellationRequested)
        {
            Log<LoadingController>.Error(exception, "The way home broke off");
            view.SetErrorMessage(ErrorUnexpected);
        }
    }

    private async Task Answer(LoadingEvent outcome)
    {
        switch (outcome)
        {
            case LoadingEventSuccessful { AccountDetails: var account }:
                await GoHome(account);
                break;
            case LoadingEventFailed { IsServerAway: true }
                when model.IsAutoLogin && IsAtHomeHere(game.AuthenticationAccountStore.GetLastUsedAccount()):
                game.LoginManager.GoOnWithoutServers();
                OpenHome();
                break;
            case LoadingEventCanceled or LoadingEventFailed when game.GameStateManager.Contains<GameStateLogin>():
                view.animateClose = false;
                game.GameStateManager.PopUntil<GameStateLogin>();
                break;
            case LoadingEventCanceled or LoadingEventFailed:
                view.SetErrorMessage(ErrorRetry);
                break;
            case LoadingEventInvalidInstallCredentials:
                Bootstrap.Reload();
                break;
            case LoadingEventAccountNotFound:
                Log<LoadingController>.Error("Account deleted. Restarting game with new session");
                Bootstrap.Reload();
                break;
            case LoadingEventComplianceBlocked { State: var state }:
                ShowBlocked(state);
                break;
            default:
                view.SetErrorMessage(ErrorUnexpected);
                break;
        }
    }

    private void ShowBlocked(string state)
    {
        // later: GameStateManager.StateAccountSuspended() for "suspend", StateAccountBlocked() for "pending_delete"
        view.SetErrorMessage(state switch
        {
            "suspend" => ComplianceErrorAccountSuspended,
            "pending_delete" => ComplianceErrorAccountDeletePending,
            "delete" => ComplianceErrorAccountDeleted,
            _ => string.Format(CultureInfo.InvariantCulture, ComplianceErrorUnknownState, state),
        });
        if (state is not ("suspend" or "pending_delete" or "delete"))
            Log<LoadingController>.Error("Unknown compliance state: {0}", state);
    }

    private async Task GoHome(AccountDetails account)
    {
        new RnxLoginController(game).CreateSession(account);
        // later: EmailOptInManager gets the account's token
        var settings = game.GameLoadingManager.GetTask(GameLoadingStep.FetchOptimizations);
        await game.Await(Task.WhenAny(settings, TaskUtil.Delay(LongestSettingsWait)));
        // later: GameStateManager.StateDynamicUsePopup() and DynamicUsePopupManager.MarkDowntimePopupSeen() when
        // Features.IsDowntimeNoticeDue
        if (await game.Await(game.GameLoadingManager.GetTask(GameLoadingStep.AcquiredRnxSession))
            || IsAtHomeHere(account))
            OpenHome();
        else
            view.SetErrorMessage(ErrorRetry);
    }

    /// <summary>What the device holds is this player's, so he can do without the servers.</summary>
    private bool IsAtHomeHere(AccountDetails? account) => account?.GameAccount?.PlayerId.Value == game.PlayerId;

    private void OpenHome()
    {
        view.animateClose = true;
        game.rnxAcquiredLocalTimeStamp = TimeUtils.LocalTimeNow;
        // later: FacebookWrapperBase tells whether home has to ask for its sign-in
        GameStateManager.StateHomeScreen(false);
        game.RunAfterSignIn();
        KeyValueStore.SetBool(TqvGame.LoggedOutKey, false);
        game.rnxSessionAcquiredTimeStamp = TimeUtils.UTCNow;
    }

    /// <summary>The bar fills with all that the way home waits for.</summary>
    private void ShowProgress()
    {
        Task[] awaited =
        [
            model.LoginTask,
            game.GameLoadingManager.GetTask(GameLoadingStep.AcquiredSession),
            game.GameLoadingManager.GetTask(GameLoadingStep.FetchOptimizations),
            game.GameLoadingManager.GetTask(GameLoadingStep.AcquiredRnxSession),
        ];
        foreach (var task in awaited)
            game.Forget(Show(task));

        async Task Show(Task task)
        {
            await game.Await(Task.WhenAny(task));
            if (!disposed)
                view.Progress = awaited.Count(static each => each.IsCompleted) / (float)awaited.Length;
        }
    }
}
