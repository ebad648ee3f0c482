using Engine;
using Norvo.Authentication;
using Norvo.Core.Util;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Tqv.Game.Managers;
using Tqv.UI;
using Tqv.Utility;

namespace Tqv.Core;

/// <summary>Builds the game and passes on to it what happens to the program. Its node is the first on the stage, so the
/// game ends before anything that it stands on.</summary>
public sealed class Bootstrap(Application application, bool hasScreens = true) : Component
{
    private static Bootstrap? running;

    private TqvGame? tqvGame;
    private bool isEnding;

    /// <summary>Fills an empty stage with a new game.</summary>
    public static void Begin(Application application)
    {
        application.Stage.Background = Colors.Paper;
        application.Stage.Default.Add(new() { Components = [new Bootstrap(application)] });
        application.Stage.Default.Add(new() { Components = [new JEventSystem()] });
    }

    /// <summary>For tools, which sign the player in themselves.</summary>
    public static void BeginWithoutScreens(Application application) =>
        application.Stage.Default.Add(new() { Components = [new Bootstrap(application, hasScreens: false)] });

    /// <summary>Ends the game and starts another in the same window with the next tick, however often it is asked to.
    /// </summary>
    public static void Reload() => running?.Restart();

    protected override void OnStart()
    {
        running = this;
        application.Lifecycle.Paused += OnPaused;
        application.Lifecycle.Resumed += OnResumed;
        CrashReporter.Init(application.Folder);

        // later: AuthenticationFlowCallbacksTqv, with the screens that ask for e-mail addresses and codes
        GameMvt.Mvt = new(new(new AuthenticationFlowCallbacksNoOp()));
        var services = GameMvt.Mvt.mvtInstance;
        KeyValueStore.Preferences = services.Get<PreferencesBase>();
        GameMvt.Instance = tqvGame = new(application.Stage, services, application.Folder);
        tqvGame.ConstructGame();
        Node.Attach(new SoundManager(application.Sounds, tqvGame.User.Settings));
        CrashReporter.SetPlayer(tqvGame.AuthenticationAccountStore.GetLastUsedAccount()?.GameAccount?.PlayerId);
        services.Get<IApplicationLifecycleProducer>().Start();
        tqvGame.OnAppStarted(hasScreens);
    }

    protected override void OnDestroyed()
    {
        application.Lifecycle.Paused -= OnPaused;
        application.Lifecycle.Resumed -= OnResumed;
        if (running == this)
            running = null;
        if (tqvGame is null)
            return;
        tqvGame.Dispose();
        GameMvt.Remove(tqvGame);
        Colors.Selection = Colors.UsualSelection;
    }

    private void Restart()
    {
        if (isEnding)
            return;
        isEnding = true;
        application.Restart();
    }

    private void OnPaused() => Pause(true);

    private void OnResumed() => Pause(false);

    private void Pause(bool paused)
    {
        TqvGame.IsBackgrounded = paused;
        tqvGame?.Pause(paused);
    }
}
