using System.Threading;
using Engine;
using Norvo.Core;
using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Tqv.Game.Managers;
using Tqv.UI;
using Tqv.Utility;
using static Tqv.Core.UIRoot;

namespace Tqv.Core;

/// <summary>The game from its start to the next restart: it owns the managers, and through it they find each other.
/// </summary>
public sealed partial class TqvGame : IDisposable
{
    public const string LoggedOutKey = "logged_out";

    private readonly Mvt? services;
    private readonly DataFolder? folder;
    private readonly CancellationTokenSource end = new();
    private int unawaited;

    /// <param name="services">Null for samples that only show screens.</param>
    public TqvGame(Stage stage, Mvt? services = null, DataFolder? folder = null)
    {
        this.services = services;
        this.folder = folder;
        // later: UATrackerBase.Disable(), until ComplianceManager allows it
        Ended = end.Token;
        GameStateManager = new(Features);
        AssetManager = new(stage.Loop);
        var uiRoot = new UIRoot(stage);
        foreach (var layer in new[] { CanvasLayer.Default, CanvasLayer.Overlay })
            uiRoot.GetCanvas(layer).Attach(new BackButtonBehaviour(GameStateManager, Features, GameEventManager));
        ViewManager = new(AssetManager, uiRoot);
        CoroutineManager = new(stage);
        ObjectPoolHelper = new(stage);
    }

    /// <summary>The player has the window out of sight.</summary>
    public static bool IsBackgrounded { get; set; }

    /// <summary>The player has signed out, and not in again.</summary>
    public static bool IsLoggedOut => KeyValueStore.GetBool(LoggedOutKey);

    /// <summary>Canceled when this game makes way for another.</summary>
    public CancellationToken Ended { get; }

    /// <summary>Some of the work that nobody waits for has not ended.</summary>
    public bool IsBusy => unawaited > 0;

    public Features Features { get; } = new();

    /// <summary>What analytics call the present start: "FTUE" is the first one of a player.</summary>
    public string loadCounterName = "RUE";

    public DateTime loadStart;

    public DateTime rnxAcquiredLocalTimeStamp;

    public DateTime rnxSessionAcquiredTimeStamp;

    /// <summary>Passes on how a task ended, unless the game has ended meanwhile: then what follows is canceled, so that
    /// nothing of an old game touches the new one.</summary>
    public async Task<T> Await<T>(Task<T> task)
    {
        // Not the task itself: if somebody else awaits it too, what follows would run on a worker.
        await Task.WhenAny(task);
        Ended.ThrowIfCancellationRequested();
        return await task;
    }

    /// <summary>The same for a step of the start.</summary>
    public Task<bool> Await(GameLoadingStep step) => Await(GameLoadingManager.GetTask(step));

    /// <summary>For work that nobody waits for. Its failure is logged.</summary>
    public async void Forget(Task work)
    {
        Interlocked.Increment(ref unawaited);
        try
        {
            await work;
        }
        catch (Exception) when (Ended.IsCancellationRequested)
        {
            // The work belonged to a game that is over.
        }
        catch (Exception exception)
        {
            Log<TqvGame>.Error(exception, "Something failed that nobody waits for");
        }
        Interlocked.Decrement(ref unawaited);
    }

    public void OnAppStarted(bool hasScreens)
    {
        if (hasScreens)
            StartGame();
        else
            AwaitSession();
        CoroutineManager.StartCoroutine(CountSeconds());
    }

    /// <summary>Reports how long the player waited, once home has all that it shows.</summary>
    public async Task TrackLoadTime()
    {
        await GameLoadingManager.WaitFor(GameLoadingManager.HomeSteps);
        Ended.ThrowIfCancellationRequested();
        var seconds = (TimeUtil.CurrentDateTime() - loadStart).Duration().TotalSeconds;
        JTrackManager.TrackPerformance(loadCounterName, "call_finish", null, (long)seconds);
    }

    /// <summary>Ends whatever is under way, and keeps what is to be kept.</summary>
    public void Dispose()
    {
        if (end.IsCancellationRequested)
            return;
        end.Cancel();
        GameStateManager.Dispose();
        // later: DebugManager.Dispose()
        if (services is null)
            return;
        ServicesCommon.SessionExpired -= LoginManager.OnSessionExpired;
        PuzzleManager.PuzzleSyncManager.Dispose();
        UserDataSyncManager.Dispose();
        RnxChannel.Dispose();
        BackendSettings = null;
        LocalDatabaseManger.Dispose();
        PlatformHost.Stop(services);
    }

    private static void ShowNoConnection() =>
        GameStateManager.ShowNoConnection(triggerCallback: true, genericMessage: true, "");

    private void StartGame()
    {
        // Only who has nothing on this device yet can't do without the network.
        if (PlayerId == 0 || !LoginManager.IsLoggedIn)
        {
            if (Reachability.Current == 0)
            {
                ShowNoConnection();
                return;
            }
            var watch = CoroutineManager.StartCoroutine(WatchNetwork());
            GameEventManager.RegisterEventHandler(GameEventManager.LoadingComplete, (_, _) => watch.Stop());
        }
        ServicesCommon.SessionExpired += LoginManager.OnSessionExpired;
        AwaitSession();
        LoginManager.StartLogin();
    }

    private void AwaitSession() => ServicesCommon.WaitForReady()!.Callback(ready =>
    {
        if (!Ended.IsCancellationRequested)
            LoginManager.OnAuthenticationAcquiredSession(ready);
    }).LogIfAnyErrors(Log<TqvGame>.Instance, "The player's session could not be taken up");

    private IEnumerator<Wait?> WatchNetwork()
    {
        do
            yield return Wait.Seconds(1);
        while (Reachability.Current != 0);
        ShowNoConnection();
    }

    private IEnumerator<Wait?> CountSeconds()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            JTrackManager.AccumulateTotalTimeForSession(1);
        }
    }
}
