using System.Threading;
using Norvo.Core.Util;

namespace Norvo.Core.Tasks;

public static partial class JTaskExtensions
{
    /// <summary>Runs the action once, when the task ends or its time is up, whichever comes first. The action learns
    /// which it was; the returned task is canceled when the time was up.</summary>
    /// <param name="timeout">Zero or less is no time-out.</param>
    /// <param name="forceTimeout">Ends the wait at once as if the time were up.</param>
    public static Task CallbackWithTimeout(
        this Task task, Action<Task, bool> action, TimeSpan timeout, ThreadDispatcherBase? threadDispatcher = null,
        CancellationToken forceTimeout = default) =>
        CallbackWithTimeoutCommon(task, action, timeout, threadDispatcher, forceTimeout);

    public static Task CallbackWithTimeout<T>(
        this Task<T> task, Action<Task<T>, bool> action, TimeSpan timeout,
        ThreadDispatcherBase? threadDispatcher = null) =>
        CallbackWithTimeoutCommon(task, action, timeout, threadDispatcher, CancellationToken.None);

    /// <summary>Gives the task itself if it ends in time, in whatever state; else the returned task is canceled.
    /// </summary>
    public static Task<Task> Timeout(
        this Task task, TimeSpan duration, ThreadDispatcherBase? threadDispatcher = null) =>
        TimeoutCommon(task, duration, threadDispatcher);

    public static Task<Task<T>> Timeout<T>(
        this Task<T> task, TimeSpan duration, ThreadDispatcherBase? threadDispatcher = null) =>
        TimeoutCommon(task, duration, threadDispatcher);

    /// <summary>The task's value if it succeeds in time, else nothing.</summary>
    /// <param name="taskCancellationTokenSource">Canceled when nothing came of the task.</param>
    public static Task<Option<T>> WithTimeout<T>(
        this Task<T> task, TimeSpan timeout, CancellationTokenSource? taskCancellationTokenSource = null,
        ThreadDispatcherBase? threadDispatcher = null)
        where T : class =>
        SucceedsInTime(task, timeout, taskCancellationTokenSource, threadDispatcher).CallbackOrForwardErrors(
            succeeds => succeeds.Result ? Option<T>.Create(task.Result) : Option<T>.None());

    public static Task<T?> WithTimeoutStruct<T>(
        this Task<T> task, TimeSpan timeout, CancellationTokenSource? taskCancellationTokenSource = null,
        ThreadDispatcherBase? threadDispatcher = null)
        where T : struct =>
        SucceedsInTime(task, timeout, taskCancellationTokenSource, threadDispatcher).CallbackOrForwardErrors(
            succeeds => succeeds.Result ? task.Result : default(T?));

    /// <summary>Blocks until the task ends or the time is up, whatever becomes of the task.</summary>
    public static void SafeWait(this Task task, TimeSpan timeout)
    {
        try
        {
            task.Wait(timeout);
        }
        catch (Exception)
        {
            // Whoever wants to know looks at the task.
        }
    }

    private static Task CallbackWithTimeoutCommon<TTask>(
        TTask task, Action<TTask, bool> action, TimeSpan timeout, ThreadDispatcherBase? threadDispatcher,
        CancellationToken forceTimeout)
        where TTask : Task =>
        timeout <= TimeSpan.Zero
            ? task.Callback(_ => action(task, false))
            : EndsInTime(task, timeout, threadDispatcher, forceTimeout).Callback(ends =>
            {
                action(task, !ends.Result);
                return ends.Result ? task : Task.FromCanceled(new CancellationToken(canceled: true));
            });

    private static Task<TTask> TimeoutCommon<TTask>(
        TTask task, TimeSpan duration, ThreadDispatcherBase? threadDispatcher)
        where TTask : Task =>
        EndsInTime(task, duration, threadDispatcher).Callback(
            ends => ends.Result
                ? Task.FromResult(task)
                : Task.FromCanceled<TTask>(new CancellationToken(canceled: true)));

    private static async Task<bool> SucceedsInTime(
        Task task, TimeSpan timeout, CancellationTokenSource? taskCancellationTokenSource,
        ThreadDispatcherBase? threadDispatcher)
    {
        if (timeout < TimeSpan.Zero)
            throw new ArgumentOutOfRangeException(nameof(timeout), $"wrong timeout: {timeout}");
        var ends = timeout == TimeSpan.Zero
            ? task.IsCompleted
            : await EndsInTime(task, timeout, threadDispatcher).ConfigureAwait(false);
        if (ends && task.IsCompletedSuccessfully)
            return true;
        taskCancellationTokenSource?.Cancel();
        return false;
    }

    /// <summary>True as soon as the task ends, false as soon as its time is up.</summary>
    private static Task<bool> EndsInTime(
        Task task, TimeSpan timeout, ThreadDispatcherBase? threadDispatcher, CancellationToken forceTimeout = default)
    {
        var delayCancel = new CancellationTokenSource();
        var delay = TaskUtil.Delay(timeout, delayCancel.Token, threadDispatcher);
        var forced = new TaskCompletionSource();
        var forcing = forceTimeout.Register(forced.SetResult);
        return TaskUtil.WhenAny([task, forced.Task, delay]).Callback(first =>
        {
            forcing.Unregister();
            delayCancel.Cancel();
            return first.Result == task;
        });
    }
}
