using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.Tasks;

public static partial class JTaskExtensions
{
    public static Task Callback(this Task task, Action<Task> action) =>
        CallbackCommon(task, Returning(action));

    public static Task Callback<TTask>(this Task<TTask> task, Action<Task<TTask>> action) =>
        CallbackCommon(task, Returning(action));

    public static Task<TReturnTask> Callback<TReturnTask>(this Task task, Func<Task, TReturnTask> function) =>
        CallbackCommon(task, function);

    public static Task<TReturnTask> Callback<TTask, TReturnTask>(
        this Task<TTask> task, Func<Task<TTask>, TReturnTask> function) =>
        CallbackCommon(task, function);

    public static Task Callback(this Task task, Func<Task, Task> function) =>
        CallbackCommon(task, function).SynchronousUnwrap();

    public static Task Callback<TTask>(this Task<TTask> task, Func<Task<TTask>, Task> function) =>
        CallbackCommon(task, function).SynchronousUnwrap();

    public static Task<TReturnTask> Callback<TReturnTask>(
        this Task task, Func<Task, Task<TReturnTask>> function) =>
        CallbackCommon(task, function).SynchronousUnwrap();

    public static Task<TReturnTask> Callback<TTask, TReturnTask>(
        this Task<TTask> task, Func<Task<TTask>, Task<TReturnTask>> function) =>
        CallbackCommon(task, function).SynchronousUnwrap();

    public static Task CallbackOrForwardErrors(this Task task, Action<Task> ranToCompletionAction) =>
        CallbackOrForwardErrorsCommon(task, Returning(ranToCompletionAction));

    public static Task CallbackOrForwardErrors<TTask>(
        this Task<TTask> task, Action<Task<TTask>> ranToCompletionAction) =>
        CallbackOrForwardErrorsCommon(task, Returning(ranToCompletionAction));

    public static Task<TReturnTask> CallbackOrForwardErrors<TReturnTask>(
        this Task task, Func<Task, TReturnTask> ranToCompletionFunction) =>
        CallbackOrForwardErrorsCommon(task, ranToCompletionFunction);

    public static Task<TReturnTask> CallbackOrForwardErrors<TTask, TReturnTask>(
        this Task<TTask> task, Func<Task<TTask>, TReturnTask> ranToCompletionFunction) =>
        CallbackOrForwardErrorsCommon(task, ranToCompletionFunction);

    public static Task CallbackOrForwardErrors(this Task task, Func<Task, Task> ranToCompletionFunction) =>
        CallbackOrForwardErrorsCommon(task, ranToCompletionFunction).SynchronousUnwrap();

    public static Task CallbackOrForwardErrors<TTask>(
        this Task<TTask> task, Func<Task<TTask>, Task> ranToCompletionFunction) =>
        CallbackOrForwardErrorsCommon(task, ranToCompletionFunction).SynchronousUnwrap();

    public static Task<TReturnTask> CallbackOrForwardErrors<TReturnTask>(
        this Task task, Func<Task, Task<TReturnTask>> ranToCompletionFunction) =>
        CallbackOrForwardErrorsCommon(task, ranToCompletionFunction).SynchronousUnwrap();

    public static Task<TReturnTask> CallbackOrForwardErrors<TTask, TReturnTask>(
        this Task<TTask> task, Func<Task<TTask>, Task<TReturnTask>> ranToCompletionFunction) =>
        CallbackOrForwardErrorsCommon(task, ranToCompletionFunction).SynchronousUnwrap();

    public static Task<bool> CallbackOrForwardErrors(
        this Task task, TaskCompletionSource<bool> targetCompletionSource, Action<Task> ranToCompletionAction) =>
        task.CallbackOrForwardErrors(ranToCompletionAction).Into(targetCompletionSource);

    public static Task<bool> CallbackOrForwardErrors<TTask>(
        this Task<TTask> task, TaskCompletionSource<bool> targetCompletionSource,
        Action<Task<TTask>> ranToCompletionAction) =>
        task.CallbackOrForwardErrors(ranToCompletionAction).Into(targetCompletionSource);

    public static Task<TReturnTask> CallbackOrForwardErrors<TReturnTask>(
        this Task task, TaskCompletionSource<TReturnTask> targetCompletionSource,
        Func<Task, TReturnTask> ranToCompletionFunction) =>
        task.CallbackOrForwardErrors(ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<TReturnTask> CallbackOrForwardErrors<TTask, TReturnTask>(
        this Task<TTask> task, TaskCompletionSource<TReturnTask> targetCompletionSource,
        Func<Task<TTask>, TReturnTask> ranToCompletionFunction) =>
        task.CallbackOrForwardErrors(ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<bool> CallbackOrForwardErrors(
        this Task task, TaskCompletionSource<bool> targetCompletionSource,
        Func<Task, Task> ranToCompletionFunction) =>
        task.CallbackOrForwardErrors(ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<bool> CallbackOrForwardErrors<TTask>(
        this Task<TTask> task, TaskCompletionSource<bool> targetCompletionSource,
        Func<Task<TTask>, Task> ranToCompletionFunction) =>
        task.CallbackOrForwardErrors(ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<TReturnTask> CallbackOrForwardErrors<TReturnTask>(
        this Task task, TaskCompletionSource<TReturnTask> targetCompletionSource,
        Func<Task, Task<TReturnTask>> ranToCompletionFunction) =>
        task.CallbackOrForwardErrors(ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<TReturnTask> CallbackOrForwardErrors<TTask, TReturnTask>(
        this Task<TTask> task, TaskCompletionSource<TReturnTask> targetCompletionSource,
        Func<Task<TTask>, Task<TReturnTask>> ranToCompletionFunction) =>
        task.CallbackOrForwardErrors(ranToCompletionFunction).Into(targetCompletionSource);

    public static Task CallbackOrLogErrors(
        this Task task, LoggerBase logger, string loggedIfErrors, Action<Task> ranToCompletionAction) =>
        CallbackOrLogErrorsCommon(task, logger, loggedIfErrors, Returning(ranToCompletionAction));

    public static Task CallbackOrLogErrors<TTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors, Action<Task<TTask>> ranToCompletionAction) =>
        CallbackOrLogErrorsCommon(task, logger, loggedIfErrors, Returning(ranToCompletionAction));

    public static Task<TReturnTask> CallbackOrLogErrors<TReturnTask>(
        this Task task, LoggerBase logger, string loggedIfErrors, Func<Task, TReturnTask> ranToCompletionFunction) =>
        CallbackOrLogErrorsCommon(task, logger, loggedIfErrors, ranToCompletionFunction);

    public static Task<TReturnTask> CallbackOrLogErrors<TTask, TReturnTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors,
        Func<Task<TTask>, TReturnTask> ranToCompletionFunction) =>
        CallbackOrLogErrorsCommon(task, logger, loggedIfErrors, ranToCompletionFunction);

    public static Task CallbackOrLogErrors(
        this Task task, LoggerBase logger, string loggedIfErrors, Func<Task, Task> ranToCompletionFunction) =>
        CallbackOrLogErrorsCommon(task, logger, loggedIfErrors, ranToCompletionFunction).SynchronousUnwrap();

    public static Task CallbackOrLogErrors<TTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors,
        Func<Task<TTask>, Task> ranToCompletionFunction) =>
        CallbackOrLogErrorsCommon(task, logger, loggedIfErrors, ranToCompletionFunction).SynchronousUnwrap();

    public static Task<TReturnTask> CallbackOrLogErrors<TReturnTask>(
        this Task task, LoggerBase logger, string loggedIfErrors,
        Func<Task, Task<TReturnTask>> ranToCompletionFunction) =>
        CallbackOrLogErrorsCommon(task, logger, loggedIfErrors, ranToCompletionFunction).SynchronousUnwrap();

    public static Task<TReturnTask> CallbackOrLogErrors<TTask, TReturnTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors,
        Func<Task<TTask>, Task<TReturnTask>> ranToCompletionFunction) =>
        CallbackOrLogErrorsCommon(task, logger, loggedIfErrors, ranToCompletionFunction).SynchronousUnwrap();

    public static Task<bool> CallbackOrLogErrors(
        this Task task, LoggerBase logger, string loggedIfErrors, TaskCompletionSource<bool> targetCompletionSource,
        Action<Task> ranToCompletionAction) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, ranToCompletionAction).Into(targetCompletionSource);

    public static Task<bool> CallbackOrLogErrors<TTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors,
        TaskCompletionSource<bool> targetCompletionSource, Action<Task<TTask>> ranToCompletionAction) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, ranToCompletionAction).Into(targetCompletionSource);

    public static Task<TReturnTask> CallbackOrLogErrors<TReturnTask>(
        this Task task, LoggerBase logger, string loggedIfErrors,
        TaskCompletionSource<TReturnTask> targetCompletionSource, Func<Task, TReturnTask> ranToCompletionFunction) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<TReturnTask> CallbackOrLogErrors<TTask, TReturnTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors,
        TaskCompletionSource<TReturnTask> targetCompletionSource,
        Func<Task<TTask>, TReturnTask> ranToCompletionFunction) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<bool> CallbackOrLogErrors(
        this Task task, LoggerBase logger, string loggedIfErrors, TaskCompletionSource<bool> targetCompletionSource,
        Func<Task, Task> ranToCompletionFunction) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<bool> CallbackOrLogErrors<TTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors,
        TaskCompletionSource<bool> targetCompletionSource, Func<Task<TTask>, Task> ranToCompletionFunction) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<TReturnTask> CallbackOrLogErrors<TReturnTask>(
        this Task task, LoggerBase logger, string loggedIfErrors,
        TaskCompletionSource<TReturnTask> targetCompletionSource,
        Func<Task, Task<TReturnTask>> ranToCompletionFunction) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, ranToCompletionFunction).Into(targetCompletionSource);

    public static Task<TReturnTask> CallbackOrLogErrors<TTask, TReturnTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors,
        TaskCompletionSource<TReturnTask> targetCompletionSource,
        Func<Task<TTask>, Task<TReturnTask>> ranToCompletionFunction) =>
        task.CallbackOrLogErrors(logger, loggedIfErrors, ranToCompletionFunction).Into(targetCompletionSource);

    public static Task CallbackOrLogIfUnsuccessful<TTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors, Action<Task<TTask>> successfulAction)
        where TTask : Result =>
        CallbackOrLogIfUnsuccessfulCommon(task, logger, loggedIfErrors, Returning(successfulAction));

    public static Task CallbackOrLogIfUnsuccessful<TTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors, Func<Task<TTask>, Task> successfulFunction)
        where TTask : Result =>
        CallbackOrLogIfUnsuccessfulCommon(task, logger, loggedIfErrors, successfulFunction).SynchronousUnwrap();

    public static Task<bool> CallbackOrLogIfUnsuccessful<TTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors,
        TaskCompletionSource<bool> targetCompletionSource, Action<Task<TTask>> successfulAction)
        where TTask : Result =>
        task.CallbackOrLogIfUnsuccessful(logger, loggedIfErrors, successfulAction).Into(targetCompletionSource);

    public static Task<bool> CallbackOrLogIfUnsuccessful<TTask>(
        this Task<TTask> task, LoggerBase logger, string loggedIfErrors,
        TaskCompletionSource<bool> targetCompletionSource, Func<Task<TTask>, Task> successfulFunction)
        where TTask : Result =>
        task.CallbackOrLogIfUnsuccessful(logger, loggedIfErrors, successfulFunction).Into(targetCompletionSource);

    private static Func<TTask, bool> Returning<TTask>(Action<TTask> action)
    {
        ArgumentNullException.ThrowIfNull(action);
        return task =>
        {
            action(task);
            return true;
        };
    }

    /// <summary>Copies the outcome into the target, unless something else ended it before.</summary>
    private static Task<T> Into<T>(this Task task, TaskCompletionSource<T> targetCompletionSource)
    {
        WhenEnded(task, () => targetCompletionSource.TryMarshalResults(task));
        return targetCompletionSource.Task;
    }
}
