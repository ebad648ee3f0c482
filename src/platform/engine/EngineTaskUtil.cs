using System.Threading;
using Engine;
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Tasks;

/// <summary>Step functions of the main thread as tasks. Any thread may call it.</summary>
public static class EngineTaskUtil
{
    public const int MaxEngineCoroutines = 256;

    private static Generation running = new();

    /// <summary>Ends on the main thread as the steps end. Cancelled, it ends at once on the thread that cancels, and
    /// the <c>finally</c> blocks of the steps run.</summary>
    public static async Task RunEngineCoroutine(
        IEnumerator<Wait?> coroutine, CancellationToken cancellationToken = default)
    {
        cancellationToken.ThrowIfCancellationRequested();
        var loop = Application.Main.Loop;
        var generation = running;
        var outcome = new TaskCompletionSource();
        if (!generation.TryAdd(outcome))
            throw new InvalidOperationException("Too many Engine coroutines are created.");

        var routine = loop.Routines.Start(coroutine, generation, error =>
        {
            if (!generation.Remove(outcome))
                return;
            if (error is null)
                outcome.SetResult();
            else
                outcome.SetException(error);
        });
        using var cancelling = cancellationToken.Register(() =>
        {
            if (!generation.Remove(outcome))
                return;
            routine.Stop();
            outcome.SetCanceled(cancellationToken);
        });
        await outcome.Task;
    }

    /// <summary>Ends as the given task does, but on the main thread: bare tasks of the platform, such as those of files
    /// and sockets, end on a worker.</summary>
    public static Task<T> OnMainThread<T>(this Task<T> task)
    {
        var loop = Application.Main.Loop;
        var outcome = new TaskCompletionSource<T>();
        task.Callback(ended => loop.Run(() => outcome.MarshalResults(ended)));
        return outcome.Task;
    }

    /// <summary>Stops all steps. Their tasks never end, so that nothing goes on that belongs to the past.</summary>
    public static void Cleanup() => Interlocked.Exchange(ref running, new()).IsAlive = false;

    /// <summary>What was started between two clean-ups and has not ended.</summary>
    private sealed class Generation : IMortal
    {
        private readonly HashSet<TaskCompletionSource> outcomes = [];

        public bool IsAlive { get; set; } = true;

        public bool TryAdd(TaskCompletionSource outcome)
        {
            lock (outcomes)
            {
                var count = outcomes.Count;
                return Preconditions.False(
                        count >= MaxEngineCoroutines, "Too many Engine coroutines are created {0}", count)
                    && outcomes.Add(outcome);
            }
        }

        /// <summary>False for the second ending of the same steps.</summary>
        public bool Remove(TaskCompletionSource outcome)
        {
            lock (outcomes)
                return outcomes.Remove(outcome);
        }
    }
}
