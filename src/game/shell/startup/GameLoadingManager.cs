using Norvo.Core.Tasks;

namespace Tqv.Game.Managers;

/// <summary>The board on which the managers meet that work side by side during the start: one completes a step, the
/// others await it.</summary>
/// <param name="track">Null while there are no analytics.</param>
public sealed class GameLoadingManager(IJTrackManager? track = null)
{
    private readonly Dictionary<GameLoadingStep, TaskData> loadingTasks =
        Enum.GetValues<GameLoadingStep>().ToDictionary(step => step, _ => new TaskData());

    public void StartTask(GameLoadingStep step) => track?.TrackLoadStep(step.ToString(), "started");

    /// <summary>The same task on every call, whether the step was started, has ended or neither.</summary>
    public Task<bool> GetTask(GameLoadingStep step) => loadingTasks[step].Completion.Task;

    /// <summary>The first completion decides; later ones are only tracked.</summary>
    public void SetTaskCompleted(GameLoadingStep step, bool success)
    {
        loadingTasks[step].Completion.TrySetResult(success);
        track?.TrackLoadStep(step.ToString(), success.ToString());
    }

    /// <summary>Asked after a failure: true, perhaps after a pause, when the work is worth another try. A step has
    /// five tries more, however long the game runs.</summary>
    public Task<bool> DelayTask(GameLoadingStep step) => loadingTasks[step].RetryWait();

    private sealed class TaskData
    {
        private const int MaxRetry = 6;
        private const int RetriesAtOnce = 2;

        private static readonly TimeSpan Pause = TimeSpan.FromSeconds(2);

        private int retryCount;

        public TaskCompletionSource<bool> Completion { get; } = new();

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
