using Norvo.Authentication;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Metrics.Analytics;
using Norvo.Mvt.Services.Identity;
using Tqv.Core;
using Tqv.GameStates;
using Tqv.RNX;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>Chooses the first screen, and answers when the player's session begins and ends.</summary>
public sealed class LoginManager(TqvGame game)
{
    private const int MostExpiredSessions = 3;

    /// <summary>When sessions ended early; it outlives the restarts that follow.</summary>
    private static readonly List<DateTime> ExpiredSessions = [];

    /// <summary>The player was here before and has not signed out.</summary>
    public bool IsLoggedIn => game.AuthenticationAccountStore.GetAccounts().Count > 0 && !TqvGame.IsLoggedOut;

    /// <summary>A new minute may begin: the player himself wants another try.</summary>
    public static void ForgetExpiredSessions() => ExpiredSessions.Clear();

    public void StartLogin()
    {
        game.loadCounterName = IsLoggedIn ? "RUE" : "FTUE";
        if (IsLoggedIn)
            StartAutoLogin();
        else
            ShowLoginScreen();
    }

    /// <summary>The player's session is there.</summary>
    /// <param name="ready">The wait for it. Also when it failed the game goes on: the sign-in's own result decides what
    /// the player sees.</param>
    public void OnAuthenticationAcquiredSession(Task ready)
    {
        if (!ready.IsCompletedSuccessfully)
            Log<LoginManager>.Error(ready.Exception, "Failed to login");
        CrashReporter.SetPlayer(game.Authentication.Account?.GameAccount?.PlayerId);
        game.GameLoadingManager.SetTaskCompleted(GameLoadingStep.AcquiredSession, true);
        game.QomManager.FetchExperiments();
        game.GameEventManager.FireEvent(GameEventManager.SessionAcquiredEvent, true);
        // later: AnalyticsServiceBase.SetGamePhase(InGame) and OnStartInteractive(), which raises this
        ((AnalyticsHooks)game.AnalyticsHooks).RaiseStartInteractive(null);
    }

    /// <summary>The sign-in did not get through. All steps of the start end with what the device holds; the servers
    /// hear of this run at the next start.</summary>
    public void GoOnWithoutServers()
    {
        if (!game.GameLoadingManager.GetTask(GameLoadingStep.AcquiredSession).IsCompleted)
        {
            game.GameLoadingManager.SetTaskCompleted(GameLoadingStep.AcquiredSession, false);
            game.QomManager.UseStoredExperiments();
        }
        new RnxLoginController(game).GiveUp();
    }

    public void OnSessionExpired(object? sender, EventArgs args)
    {
        Log<LoginManager>.Error("Session expired. Restarting game");
        ExpiredSessions.Add(TimeUtil.CurrentDateTime());
        Bootstrap.Reload();
    }

    private void StartAutoLogin()
    {
        game.loadStart = TimeUtil.CurrentDateTime();
        game.GameStateManager.Add<GameStateLoading, GameModeLoadingContext>(new()
        {
            IsAutoLogin = true, LoginTask = Login(),
        });
    }

    private void ShowLoginScreen() => game.GameStateManager.Add<GameStateLogin, GameModeLoginContext>(new()
    {
        SsoTokenInfo = game.AuthenticationSSOToken.Get(),
    });

    /// <summary>Servers that end each session at once would have the game restart for ever; then the player decides.
    /// </summary>
    private Task<Result<AccountDetails, IdentityErrorInfo>> Login()
    {
        ExpiredSessions.RemoveAll(static time => time < TimeUtil.CurrentDateTime().AddMinutes(-1));
        return ExpiredSessions.Count < MostExpiredSessions
            ? game.Authentication.Login(frictionlessRecoveryEnabled: true)
            : Task.FromResult(new IdentityErrorInfo(
                IdentityError.SessionExpired, IdentityErrorCategory.Undefined).ToResult<AccountDetails>());
    }
}
