using System.Globalization;
using Norvo.Authentication;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.RNX;
using Tqv.UI.Models;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Game.Managers.ComplianceState.States;
using static Tqv.UI.Models.LoginErrorMessages;

namespace Tqv.UI.Controllers;

/// <summary>Leads from the sign-in to home, or says why that can't be. Servers that fail or keep silent don't lock out
/// a returning player: he goes on with what his device holds.</summary>
public sealed class LoadingController : ControllerBase<LoadingModel, LoadingView>
{
    /// <summary>Longer nobody waits for what the last run has left on the device as well.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(3);

    /// <summary>The tries for a session take more than a minute when the server keeps silent.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(12);

    private readonly TqvGame game = GameMvt.Instance;
    private bool isHome;

    public LoadingController(LoadingModel model, LoadingView view) : base(model, view)
    {
        model.LoadingEvent += HandleLoadingEvent;
        view.ErrorButtonPressed += HandleErrorButtonPressed;
        ShowProgress();
        game.Forget(GoHomeBeforeSlowServers());
        if (model.LastDispatchedEvent is { } outcome)
            HandleLoadingEvent(outcome);
    }

    /// <summary>What the device holds is this player's, and nobody has said that he may not play.</summary>
    private bool MayPlayAlone => model.IsAutoLogin && LoadingModel.KnownBlock is null
        && game.AuthenticationAccountStore.GetLastUsedAccount()?.GameAccount?.PlayerId.Value == game.PlayerId;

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
            case LoadingEventCanceled or LoadingEventFailed when game.GameStateManager.Contains<GameStateLogin>():
                view.animateClose = false;
                game.GameStateManager.PopUntil<GameStateLogin>();
                if (outcome is LoadingEventFailed)
                    game.ViewManager.ShowToast(ErrorMessages.InternetConnectionError);
                break;
            case LoadingEventCanceled or LoadingEventFailed:
                Fail(isServerAway: outcome is LoadingEventFailed { IsServerAway: true });
                break;
            case LoadingEventInvalidInstallCredentials:
                Bootstrap.Reload();
                break;
            case LoadingEventAccountNotFound:
                Log<LoadingController>.Error("Account deleted. Restarting game with new session");
                Bootstrap.Reload();
                break;
            // The new game knows of the block, and stops here.
            case LoadingEventComplianceBlocked when isHome:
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
            Suspended => ComplianceErrorAccountSuspended,
            DeletePending => ComplianceErrorAccountDeletePending,
            Deleted => ComplianceErrorAccountDeleted,
            _ => string.Format(CultureInfo.InvariantCulture, ComplianceErrorUnknownState, state),
        });
        if (state is not (Suspended or DeletePending or Deleted))
            Log<LoadingController>.Error("Unknown compliance state: {0}", state);
    }

    private async Task GoHome(AccountDetails account)
    {
        new RnxLoginController(game).CreateSession(account);
        // later: EmailOptInManager gets the account's token
        var settings = game.GameLoadingManager.GetTask(GameLoadingStep.FetchOptimizations);
        await game.Await(Task.WhenAny(settings, TaskUtil.Delay(LongestWait)));
        // later: GameStateManager.StateDynamicUsePopup() and DynamicUsePopupManager.MarkDowntimePopupSeen() when
        // Features.IsDowntimeNoticeDue
        var session = game.GameLoadingManager.GetTask(GameLoadingStep.AcquiredRnxSession);
        if (await game.Await(Task.WhenAny(session, TaskUtil.Delay(LongestSilence))) != session && !isHome)
            view.SetErrorMessage(ErrorRetry); // The tries go on behind it.
        if (await game.Await(session))
            PostLoading();
        else
            Fail(isServerAway: true);
    }

    /// <summary>The sign-in goes on meanwhile, and home takes what it brings.</summary>
    private async Task GoHomeBeforeSlowServers()
    {
        await game.Await(Task.WhenAny(TaskUtil.Delay(LongestWait)));
        if (!MayPlayAlone || model.LastDispatchedEvent is not (null or LoadingEventSuccessful))
            return;
        game.InitializeBackendUser();
        PostLoading();
    }

    private void Fail(bool isServerAway)
    {
        if (isHome || isServerAway && MayPlayAlone)
        {
            game.LoginManager.GoOnWithoutServers();
            PostLoading();
        }
        else if (LoadingModel.KnownBlock is { } state)
        {
            ShowBlocked(state);
        }
        else
        {
            view.SetErrorMessage(ErrorRetry);
        }
    }

    private void PostLoading()
    {
        if (isHome)
            return;
        isHome = view.animateClose = true;
        // later: FacebookWrapperBase tells whether home has to ask for its sign-in
        GameStateManager.StateHomeScreen(false);
        game.RunAfterSignIn();
        KeyValueStore.SetBool(TqvGame.LoggedOutKey, false);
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
