using System.Diagnostics;
using System.Threading;
using Engine;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Tqv.RNX;

namespace Tqv.Game.Managers;

/// <summary>The board on which the managers meet that work side by side during the start: one completes a step, the
/// others await it.</summary>
/// <param name="track">Finds the analytics, which may come later.</param>
public sealed class GameLoadingManager(Func<IJTrackManager?>? track = null)
{
    private readonly Dictionary<GameLoadingStep, TaskData> loadingTasks =
        Enum.GetValues<GameLoadingStep>().ToDictionary(step => step, _ => new TaskData());

    private readonly Stopwatch clock = Stopwatch.StartNew();

    /// <summary>What home shows, in the order in which reports wait for it.</summary>
    public static readonly IReadOnlyList<GameLoadingStep> HomeSteps =
    [
        GameLoadingStep.BackendUserLoaded, GameLoadingStep.UserProfileLoaded, GameLoadingStep.UserDataSyncCompleted,
        GameLoadingStep.InitializedPackages, GameLoadingStep.PuzzleSyncCompleted, GameLoadingStep.CoinBalanceSynced,
        GameLoadingStep.InitializedGifting, GameLoadingStep.TournamentTierInitialized, GameLoadingStep.StartFetchTier,
        GameLoadingStep.FriendsListLoaded,
    ];

    /// <summary>Whose work the steps are that somebody does. The others are skipped: nobody has to wait for them.
    /// </summary>
    private static readonly Dictionary<GameLoadingStep, string> Owners = new()
    {
        [GameLoadingStep.AcquiredSession] = nameof(LoginManager),
        [GameLoadingStep.FetchOptimizations] = nameof(QomManager),
        [GameLoadingStep.AcquiredRnxSession] = nameof(RnxLoginController),
        [GameLoadingStep.LoadSettingsCached] = nameof(TqvSettings),
        [GameLoadingStep.LoadSettingsRemote] = nameof(TqvSettings),
        [GameLoadingStep.BackendUserLoaded] = nameof(UserDataSyncManager),
        [GameLoadingStep.UserDataSyncCompleted] = nameof(UserDataSyncManager),
        [GameLoadingStep.TutorialBlobLoaded] = nameof(TutorialManager),
        [GameLoadingStep.PuzzleSyncCompleted] = nameof(PuzzleSyncManager),
        [GameLoadingStep.CoinBalanceSynced] = nameof(CoinManager),
        [GameLoadingStep.InitializedPackages] = nameof(PackageSyncManager),
        [GameLoadingStep.InventoryInitialised] = nameof(InventoryManager),
        [GameLoadingStep.FrenzyBlobDataLoaded] = nameof(FrenzyModeManager),
        [GameLoadingStep.StreakBlobLoaded] = nameof(StreakManager),
    };

    public static bool HasOwner(GameLoadingStep step) => Owners.ContainsKey(step);

    /// <summary>Before each of the later tries.</summary>
    internal static TimeSpan Pause { get; set; } = TimeSpan.FromSeconds(2);

    public void StartTask(GameLoadingStep step)
    {
        loadingTasks[step].Started ??= clock.Elapsed;
        Tell(step, "started");
    }

    /// <summary>Starts a step and does its work until that succeeds or no try is left. An exception is a failed try.
    /// The caller completes the step.</summary>
    /// <param name="ended">The end of the game, which cancels this.</param>
    /// <param name="isRetried">False for one try only.</param>
    public async Task<bool> Try(
        GameLoadingStep step, Func<Task<bool>> work, CancellationToken ended, bool isRetried = true)
    {
        do
        {
            ended.ThrowIfCancellationRequested();
            StartTask(step);
            try
            {
                if (await work())
                    return true;
            }
            catch (Exception exception) when (!ended.IsCancellationRequested)
            {
                Log<GameLoadingManager>.Error(exception, "The loading step {0} broke off", step);
            }
        }
        while (isRetried && await DelayTask(step));
        return false;
    }

    /// <summary>Fails the steps that nobody works on. The others are ended by those who do.</summary>
    public void GiveUpStepsNotStarted()
    {
        foreach (var (step, task) in loadingTasks)
            if (task.Started is null && !task.Completion.Task.IsCompleted)
                SetTaskCompleted(step, false);
    }

    /// <summary>Ends the steps of those who don't exist yet.</summary>
    public void SkipStepsWithoutOwner()
    {
        var skipped = loadingTasks.Keys.Where(static step => !HasOwner(step)).ToArray();
        foreach (var step in skipped)
            loadingTasks[step].Completion.TrySetResult(step != GameLoadingStep.DLBBlobLoaded);
        EngineConsole.Note($"Loading steps skipped: {string.Join(", ", skipped)}");
    }

    /// <summary>Ends as the step does, whether that was started, has ended or neither. Everybody gets a task of his
    /// own: of several who await the same one, .NET sends all but the first to worker threads.</summary>
    public Task<bool> GetTask(GameLoadingStep step) =>
        loadingTasks[step].Completion.Task.Callback(static ended => ended.Result);

    /// <summary>When a step was first started and when it ended, counted from the game's start.</summary>
    public (TimeSpan? Started, TimeSpan? Ended) GetTimes(GameLoadingStep step) =>
        (loadingTasks[step].Started, loadingTasks[step].Ended);

    /// <summary>Waits for one after the other, but for none after the first that failed.</summary>
    /// <returns>Whether all succeeded.</returns>
    public async Task<bool> WaitFor(IEnumerable<GameLoadingStep> steps)
    {
        foreach (var step in steps)
            if (!await GetTask(step))
                return false;
        return true;
    }

    /// <summary>The first completion decides; later ones are only tracked.</summary>
    public void SetTaskCompleted(GameLoadingStep step, bool success)
    {
        loadingTasks[step].Ended ??= clock.Elapsed;
        loadingTasks[step].Completion.TrySetResult(success);
        Tell(step, success.ToString());
    }

    /// <summary>Asked after a failure: true, perhaps after a pause, when the work is worth another try. A step has
    /// five tries more, however long the game runs.</summary>
    public Task<bool> DelayTask(GameLoadingStep step) => loadingTasks[step].RetryWait();

    private void Tell(GameLoadingStep step, string news)
    {
        EngineConsole.Note($"Loading step {step}: {news}");
        track?.Invoke()?.TrackLoadStep(step.ToString(), news);
    }

    private sealed class TaskData
    {
        private const int MaxRetry = 6;
        private const int RetriesAtOnce = 2;

        private int retryCount;

        public TaskCompletionSource<bool> Completion { get; } = new();

        public TimeSpan? Started { get; set; }

        public TimeSpan? Ended { get; set; }

        public async Task<bool> RetryWait()
        {
            retryCount++;
            if (Completion.Task.IsCompleted || retryCount >= MaxRetry)
                return false;
            if (retryCount > RetriesAtOnce)
                await TaskUtil.Delay(Pause);
            return true;
        }
    }
}
