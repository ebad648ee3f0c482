/*
 * Turns what the player does on the login screen into a sign-in, the help pages or a web page, and
 * reports it to tracking. A guest login first checks the network, then goes through
 * TransitionToLoading, which puts up the loading state and hands it a task for the outcome. The
 * handlers are attached to the view in the constructor and detached in Dispose.
 */
using Engine;
using Norvo.Authentication;
using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using Tqv.Core;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

public sealed class LoginController : ControllerBase<LoginModel, LoginView>
{
    private const string TrackingName = "initial_landing_screen_reg";

    public LoginController(LoginModel model, LoginView view) : base(model, view)
    {
        view.OnLoginAsGuestClicked += HandleGuestLoginClicked;
        view.OnHelpPressed += HandleHelpPressed;
        view.OnLinkPressed += HandleLink;
        Game.JTrackManager.TrackMilestone("ftue_view_landing_screen", "1");
    }

    private static TqvGame Game => GameMvt.Instance;

    /// <summary>Shows the loading screen first, so that what the sign-in asks stands above it.</summary>
    public static void TransitionToLoading(
        AuthenticationMethod method, Func<Task<Result<AccountDetails, IdentityErrorInfo>>> login)
    {
        // The loading state needs a task before login() has been called, so it gets this one; the
        // real result is passed on to it when the sign-in ends.
        var outcome = new TaskCompletionSource<Result<AccountDetails, IdentityErrorInfo>>();
        Game.GameStateManager.Add<GameStateLoading, GameModeLoadingContext>(new()
        {
            AuthenticationMethod = method, LoginTask = outcome.Task,
        });
        login().Callback(ended => outcome.MarshalResults(ended))
            .LogIfAnyErrors(Log<LoginController>.Instance, "The outcome of a sign-in got lost");
    }

    /// <summary>Tells the player that he has no network; answers whether that is so.</summary>
    public static bool CheckForInternetAndShowError()
    {
        // Zero means that there is no network; any other value lets the caller go on.
        if (Reachability.Current != 0)
            return false;
        // With triggerCallback the game reloads once the player goes on, so the caller has only to
        // return.
        GameStateManager.ShowNoConnection(triggerCallback: true, genericMessage: true, "");
        return true;
    }

    protected override void Dispose(bool disposing)
    {
        view.OnLoginAsGuestClicked -= HandleGuestLoginClicked;
        view.OnHelpPressed -= HandleHelpPressed;
        view.OnLinkPressed -= HandleLink;
        base.Dispose(disposing);
    }

    private void HandleGuestLoginClicked()
    {
        // later: GameStateManager.StateFBConfirmation() once there is another way to sign in
        if (CheckForInternetAndShowError())
            return;
        // Taken before the transition, so that the time includes the sign-in itself.
        Game.loadStart = TimeUtil.CurrentDateTime();
        TransitionToLoading(
            AuthenticationMethod.LegacyAnon, () => Game.Authentication.Login(frictionlessRecoveryEnabled: false));
        Game.AuthenticationTracking.AuthenticationPrompt(TrackAuthenticationPromptSource.TitleScreen);
        Game.JTrackManager.TrackUITap(TrackingName, "play_without_login", "FTU", "");
    }

    private void HandleHelpPressed()
    {
        // "RU" if the device's token carries an account, else "FTU".
        Game.JTrackManager.TrackUITap(TrackingName, "help", model.IsSsoAvailable ? "RU" : "FTU", "");
        Game.HelpshiftManager.ShowFAQ();
    }

    private void HandleLink(string id)
    {
        // The ids are those that LoginView passes to HandleLink; an unknown one does nothing.
        if (id == "tos")
            WebBrowser.Open(Constants.TermsOfService);
        else if (id == "privacy")
            WebBrowser.Open(Constants.PrivacyPolicy);
    }
}
