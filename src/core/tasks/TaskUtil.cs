using System.Threading;
using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;

namespace Norvo.Core.Tasks;

/// <summary>Combines and delays tasks. Safe from any thread.</summary>
public static class TaskUtil
{
    /// <summary>Most keys of <see cref="RunExclusively(Func{Task}, string)"/> at a time.</summary>
    public const int MaxExclusiveTasks = 256;

    /// <summary>The keys whose work has not ended. Also guards itself.</summary>
    private static readonly Dictionary<string, ExclusiveTask> ExclusiveTasks = [];

    private static volatile Func<ThreadDispatcherBase?>? cachedThreadDispatcherFunc;

    /// <summary>Decides where delays end that are given no dispatcher; asked anew for each.</summary>
    public static void SetThreadDispatcherFactory(Func<ThreadDispatcherBase?>? factory) =>
        cachedThreadDispatcherFunc = factory;

    /// <summary>A task that ends after the delay, on the thread of the dispatcher.</summary>
    public static Task Delay(TimeSpan delay, ThreadDispatcherBase? threadDispatcher = null) =>
        Delay(delay, CancellationToken.None, threadDispatcher);

    public static Task Delay(
        TimeSpan delay, CancellationToken cancellationToken, ThreadDispatcherBase? threadDispatcher = null)
    {
        var source = new TaskCompletionSource<bool>();
        var dispatcher = threadDispatcher ?? cachedThreadDispatcherFunc?.Invoke() ?? CreateDefaultDispatcher();
        Task.Delay(delay, cancellationToken).Callback(ended =>
        {
            void End() => source.TryMarshalResults(ended);
            // A dispatcher that is gone or full must not leave anybody waiting.
            if (dispatcher.IsDisposed || !dispatcher.TryInvoke(End))
                End();
        });
        return source.Task;
    }

    /// <summary>The first task to end, however it ends.</summary>
    public static Task<Task> WhenAny(IEnumerable<Task> tasks) => Task.WhenAny(tasks);

    public static Task<Task<T>> WhenAny<T>(IEnumerable<Task<T>> tasks) => Task.WhenAny(tasks);

    /// <summary>Ends after all tasks: faulted with the first exception of each fault in the order they came, else
    /// canceled if one was.</summary>
    public static Task WhenAll(IEnumerable<Task> tasks) => InternalWhenAll(tasks, static _ => true);

    public static Task<T[]> WhenAll<T>(IEnumerable<Task<T>> tasks) =>
        InternalWhenAll(tasks, static ended => Array.ConvertAll(ended, each => each.Result));

    /// <summary>Runs work one at a time for each key. Without an <paramref name="id"/> the method that creates the
    /// task is the key.</summary>
    /// <returns>A task that ends like the one created.</returns>
    public static Task RunExclusively(Func<Task> taskCreator, string? id = null) =>
        RunExclusivelyCommon<bool>(taskCreator, id);

    public static Task<T> RunExclusively<T>(Func<Task<T>> taskCreator, string? id = null) =>
        RunExclusivelyCommon<T>(taskCreator, id);

    /// <summary>Forgets the dispatcher and all keys, for hosts that start the kit anew. Running work goes on.</summary>
    public static void Cleanup()
    {
        if (ReflectionHelper.TryResolveStaticMethod("Norvo.Core.Tasks.EngineTaskUtil", "Cleanup", out var method))
            method.Invoke(null, []);
        lock (ExclusiveTasks)
            ExclusiveTasks.Clear();
        cachedThreadDispatcherFunc = null;
    }

    private static ThreadDispatcherBase CreateDefaultDispatcher() =>
        ReflectionHelper.TryResolve<ThreadDispatcherBase>(
            "Norvo.Core.EngineUtil.EngineThreadDispatcher", out var dispatcher)
            ? dispatcher
            : new ImmediateThreadDispatcher();

    private static Task<TResult> InternalWhenAll<TTask, TResult>(
        IEnumerable<TTask> tasks, Func<TTask[], TResult> resultOf)
        where TTask : Task
    {
        ArgumentNullException.ThrowIfNull(tasks);
        TTask[] all = [.. tasks];
        if (Array.Exists(all, each => each is null))
            throw new ArgumentException("The tasks argument included a null value.", nameof(tasks));
        if (all.Length == 0)
            return Task.FromResult(resultOf(all));

        var source = new TaskCompletionSource<TResult>();
        var exceptions = new List<Exception>();
        var finishedCount = 0;
        foreach (var task in all)
        {
            task.Callback(ended =>
            {
                lock (exceptions)
                {
                    if (ended.IsFaulted)
                        exceptions.Add(JTaskExtensions.FirstExceptionOf(ended));
                    if (++finishedCount < all.Length)
                        return;
                }
                if (exceptions.Count > 0)
                    source.SetException(exceptions);
                else if (all.Any(each => each.IsCanceled))
                    source.SetCanceled();
                else
                    source.SetResult(resultOf(all));
            });
        }
        return source.Task;
    }

    private static Task<T> RunExclusivelyCommon<T>(Func<Task> taskCreator, string? id)
    {
        // The compiler gives lambdas of unrelated classes the same name, so the key holds the whole type.
        id ??= $"{taskCreator.Method.DeclaringType}.{taskCreator.Method}";
        ExclusiveTask? exclusive;
        int held;
        lock (ExclusiveTasks)
        {
            held = ExclusiveTasks.Count;
            if (!ExclusiveTasks.TryGetValue(id, out exclusive) && held < MaxExclusiveTasks)
                ExclusiveTasks.Add(id, exclusive = new ExclusiveTask());
            if (exclusive is not null)
                exclusive.Users++;
        }
        if (exclusive is null)
        {
            Preconditions.False(held >= MaxExclusiveTasks, "Too many exclusive tasks are created {0}", held);
            return Task.FromException<T>(new Exception($"Too many exclusive tasks are created {held}"));
        }
        return exclusive.Enqueue<T>(taskCreator, () => Leave(id, exclusive));
    }

    private static void Leave(string id, ExclusiveTask exclusive)
    {
        lock (ExclusiveTasks)
        {
            if (--exclusive.Users == 0 && ExclusiveTasks.GetValueOrDefault(id) == exclusive)
                ExclusiveTasks.Remove(id);
        }
    }

    private sealed class ExclusiveTask : TaskLock
    {
        /// <summary>Pieces of work that have not ended.</summary>
        public int Users { get; set; }
    }
}
