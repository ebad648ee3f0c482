using System.Threading;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.Tasks;

/// <summary>Follow-up work for tasks. It runs on the thread that ends the task, inside the call that ends it (or at
/// once when the task has ended already), and a failure is passed on as the very exception first thrown.</summary>
/// <remarks>Four families share their shapes: <c>Callback</c> runs whatever the outcome;
/// <c>CallbackOrForwardErrors</c> runs after a success and passes on a failure; <c>CallbackOrLogErrors</c> logs the
/// failure as well; <c>CallbackOrLogIfUnsuccessful</c> also does so for a <see cref="Result"/> that reports one. Forms
/// with a <c>targetCompletionSource</c> copy the outcome there, unless something else was there first.</remarks>
public static partial class JTaskExtensions
{
    /// <summary>The platform hides a value of its own in tasks that have none.</summary>
    private static readonly Type TaskWithoutValue = Task.CompletedTask.GetType();

    /// <summary>Passes the task on and logs its failure. A <see cref="Result"/> counts as looked at.</summary>
    public static Task<TTask> LogIfAnyErrors<TTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, static ended =>
        {
            (ended.Result as Result)?.PreventUncheckedError();
            return ended;
        });

    public static Task LogIfAnyErrors(this Task task, LoggerBase logger, string loggedIfErrors) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, static _ => { });

    /// <summary>Ends the target as the source task ended. A source without a fitting value gives the default.
    /// </summary>
    /// <exception cref="InvalidOperationException">The source has not ended, or the target already has.</exception>
    public static void MarshalResults<T>(this TaskCompletionSource<T> targetCompletionSource, Task srcTask)
    {
        if (!targetCompletionSource.TryMarshalResults(srcTask))
            throw new InvalidOperationException("The target task was already completed");
    }

    /// <summary>A task that ends as the inner task does.</summary>
    public static Task SynchronousUnwrap(this Task<Task> task) => Unwrap(task, static _ => true);

    public static Task<TTask> SynchronousUnwrap<TTask>(this Task<Task<TTask>> task) =>
        Unwrap(task, static inner => inner.Result);

    /// <summary>A plain continuation with the options of the caller.</summary>
    public static Task<TReturnTask> ContinueWithGeneric<TTask, TReturnTask>(
        this Task<TTask> task, Func<Task<TTask>, TReturnTask> continuationFunction, TaskContinuationOptions options) =>
        task.ContinueWith(continuationFunction, CancellationToken.None, options, TaskScheduler.Default);

    internal static bool TryMarshalResults<T>(this TaskCompletionSource<T> targetCompletionSource, Task srcTask) =>
        srcTask.Status switch
        {
            TaskStatus.RanToCompletion => targetCompletionSource.TrySetResult(ValueOf<T>(srcTask)!),
            TaskStatus.Canceled => targetCompletionSource.TrySetCanceled(),
            TaskStatus.Faulted => targetCompletionSource.TrySetException(FirstExceptionOf(srcTask)),
            _ => throw new InvalidOperationException("The source task was not completed"),
        };

    internal static Exception FirstExceptionOf(Task faulted) => faulted.Exception!.InnerException!;

    private static T? ValueOf<T>(Task ended)
    {
        if (ended is Task<T> fitting)
            return fitting.Result;
        if (typeof(T).IsValueType || TaskWithoutValue.IsInstanceOfType(ended))
            return default;
        // Only a task of a class derived from T is left.
        return ended.GetType().GetProperty(nameof(Task<>.Result))?.GetValue(ended) is T derived ? derived : default;
    }

    private static Task<TReturnTask> CallbackCommon<TTask, TReturnTask>(
        TTask task, Func<TTask, TReturnTask> callback)
        where TTask : Task =>
        Continue<TTask, TReturnTask>(task, callback, source => Run(task, callback, source));

    private static Task<TReturnTask> CallbackOrForwardErrorsCommon<TTask, TReturnTask>(
        TTask task, Func<TTask, TReturnTask> callback)
        where TTask : Task =>
        Continue<TTask, TReturnTask>(task, callback, source => RunOrForward(task, callback, source));

    private static Task<TReturnTask> CallbackOrLogErrorsCommon<TTask, TReturnTask>(
        TTask task, LoggerBase logger, string loggedIfErrors, Func<TTask, TReturnTask> callback)
        where TTask : Task =>
        Continue<TTask, TReturnTask>(task, callback, source => RunOrLog(task, logger, loggedIfErrors, ended =>
        {
            try
            {
                return callback(ended);
            }
            catch (Exception e)
            {
                logger.Error(e, "Callback for task '{0}' has faulted.", loggedIfErrors);
                throw;
            }
        }, source));

    private static Task<TReturnTask> CallbackOrLogIfUnsuccessfulCommon<TTask, TReturnTask>(
        Task<TTask> task, LoggerBase logger, string loggedIfErrors, Func<Task<TTask>, TReturnTask> callback)
        where TTask : Result =>
        Continue<Task<TTask>, TReturnTask>(task, callback, source => RunOrLog(task, logger, loggedIfErrors, ended =>
        {
            Result result = ended.Result;
            if (result.IsSuccessful)
                return callback(ended);
            logger.Error(
                "Task '{0}' has completed, but with unsuccessful result. {1}", loggedIfErrors, result.ErrorInfo);
            return default!;
        }, source));

    private static Task<TReturnTask> Continue<TTask, TReturnTask>(
        TTask task, Delegate callback, Action<TaskCompletionSource<TReturnTask>> step)
        where TTask : Task
    {
        ArgumentNullException.ThrowIfNull(callback);
        var source = new TaskCompletionSource<TReturnTask>();
        WhenEnded(task, () => step(source));
        return source.Task;
    }

    private static Task<TReturnTask> Unwrap<TInner, TReturnTask>(Task<TInner> task, Func<TInner, TReturnTask> valueOf)
        where TInner : Task
    {
        var source = new TaskCompletionSource<TReturnTask>();
        WhenEnded(task, () =>
        {
            if (!task.IsCompletedSuccessfully)
                source.MarshalResults(task);
            else if (task.Result is { } inner)
                WhenEnded(inner, () => RunOrForward(inner, valueOf, source));
            else
                source.SetResult(default!);
        });
        return source.Task;
    }

    private static void WhenEnded(Task task, Action step) =>
        task.ContinueWith(
            _ => step(), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);

    private static void RunOrLog<TTask, TReturnTask>(
        TTask task, LoggerBase logger, string loggedIfErrors, Func<TTask, TReturnTask> callback,
        TaskCompletionSource<TReturnTask> source)
        where TTask : Task
    {
        if (task.IsCanceled)
            logger.Warn("Task '{0}' has been canceled.", loggedIfErrors);
        else if (task.IsFaulted)
            logger.Error(FirstExceptionOf(task), "Task '{0}' has faulted.", loggedIfErrors);
        RunOrForward(task, callback, source);
        ObserveException(source);
    }

    private static void RunOrForward<TTask, TReturnTask>(
        TTask task, Func<TTask, TReturnTask> callback, TaskCompletionSource<TReturnTask> source)
        where TTask : Task
    {
        if (task.IsCompletedSuccessfully)
            Run(task, callback, source);
        else
            source.MarshalResults(task);
    }

    private static void Run<TTask, TReturnTask>(
        TTask task, Func<TTask, TReturnTask> callback, TaskCompletionSource<TReturnTask> source)
    {
        TReturnTask result;
        try
        {
            result = callback(task);
        }
        catch (Exception e)
        {
            source.SetException(e);
            return;
        }
        source.SetResult(result);
    }

    /// <summary>The platform reports faults that nobody read; this one has been dealt with.</summary>
    private static void ObserveException<T>(TaskCompletionSource<T> source) => _ = source.Task.Exception;
}
