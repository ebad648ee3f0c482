using System.Threading;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.Tasks;

/// <summary>Repeats work that fails, after waits that grow up to a limit. Each <see cref="RunTask"/> is a series of
/// attempts of its own.</summary>
public class RetryHelper<T>
    where T : Result
{
    private readonly Func<Task<T>> task;
    private readonly int maxRetries;
    private readonly TimeSpan initialDelay;
    private readonly double retryIntervalMultiplier;
    private readonly TimeSpan maxRetryDelay;
    private readonly LoggerBase log;
    private readonly ThreadDispatcherBase? threadDispatcher;
    private readonly Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task> taskDelayer;

    /// <summary>Ends the wait that began last.</summary>
    private CancellationTokenSource? retryDelayCancellationSource;

    /// <param name="maxRetries">How many attempts may follow the first; the largest number is no limit.</param>
    /// <param name="taskDelayer">Waits between attempts, by default <see cref="TaskUtil"/>.</param>
    public RetryHelper(
        Func<Task<T>> task, int maxRetries, TimeSpan initialDelay, double retryIntervalMultiplier,
        TimeSpan maxRetryDelay, LoggerBase? log = null, ThreadDispatcherBase? threadDispatcher = null,
        Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task>? taskDelayer = null)
    {
        Preconditions.True(retryIntervalMultiplier >= 1);
        Preconditions.True(maxRetryDelay >= TimeSpan.Zero);
        Preconditions.True(maxRetries >= 0, "For infinite retries, set maxRetries to int.MaxValue");
        Preconditions.True(initialDelay >= TimeSpan.Zero);

        this.task = task;
        this.maxRetries = maxRetries;
        this.initialDelay = initialDelay;
        this.retryIntervalMultiplier = retryIntervalMultiplier;
        this.maxRetryDelay = maxRetryDelay;
        this.log = log ?? Log<RetryHelper>.Instance;
        this.threadDispatcher = threadDispatcher;
        this.taskDelayer = taskDelayer ?? TaskUtil.Delay;

        if (retryIntervalMultiplier == 1)
            this.log.Warn("Linear back-off is not recommended");
        if (initialDelay == TimeSpan.Zero)
            this.log.Warn("Initial retry delay should not be zero");
    }

    public bool IsStopped { get; private set; }

    /// <summary>Ends as the last attempt does.</summary>
    public Task<T> RunTask()
    {
        var outcome = new TaskCompletionSource<T>();
        TryTask(0, initialDelay, outcome);
        return outcome.Task;
    }

    /// <summary>Ends the wait for the next attempt, if there is one.</summary>
    public void ForceRetryNow() => retryDelayCancellationSource?.Cancel();

    /// <summary>Makes the next attempt that ends the last one. A wait goes on, so one more may start.</summary>
    public void Stop() => IsStopped = true;

    private void TryTask(int retries, TimeSpan currentDelay, TaskCompletionSource<T> outcome)
    {
        // Through a callback, for then a creator that throws is an attempt that failed.
        Task.CompletedTask.Callback(_ => task()).Callback(triedTask =>
        {
            if (IsLast(triedTask, retries))
            {
                outcome.MarshalResults(triedTask);
                return Task.CompletedTask;
            }
            LogRetry(triedTask, currentDelay);
            retryDelayCancellationSource = new CancellationTokenSource();
            return taskDelayer(currentDelay, retryDelayCancellationSource.Token, threadDispatcher);
        }).Callback(waited =>
        {
            if (waited.IsFaulted)
                outcome.TryMarshalResults(waited);
            else if (!outcome.Task.IsCompleted)
                TryTask(retries + 1, Following(currentDelay), outcome);
        });
    }

    private bool IsLast(Task<T> triedTask, int retries) =>
        IsStopped || retries >= maxRetries || triedTask.IsCanceled
        || (triedTask.IsCompletedSuccessfully && triedTask.Result.IsSuccessful);

    private TimeSpan Following(TimeSpan currentDelay)
    {
        var ticks = currentDelay.Ticks * retryIntervalMultiplier;
        return ticks >= maxRetryDelay.Ticks ? maxRetryDelay : TimeSpan.FromTicks((long)ticks);
    }

    private void LogRetry(Task<T> triedTask, TimeSpan delay)
    {
        var type = task.Method.DeclaringType is { } declaring ? KnownTypes.NameOf(declaring) : "";
        if (triedTask.IsFaulted)
        {
            log.Warn(
                triedTask.Exception, "{0}.{1}: Faulted, will retry in {2} seconds.",
                type, task.Method.Name, delay.TotalSeconds);
            return;
        }
        var errorInfo = triedTask.Result.ErrorInfo;
        log.WarnParams(
            "{0}.{1}: Failed, will retry in {2} seconds.  Error: {3}",
            type, task.Method.Name, delay.TotalSeconds, errorInfo?.Error is ErrorInfo inner ? inner.Error : errorInfo);
    }
}

/// <summary>Names the logger of every <see cref="RetryHelper{T}"/>.</summary>
public class RetryHelper;
