using System.Collections;
using Norvo.Core.Tasks;

namespace Norvo.Core.CustomCoroutines;

/// <summary>What can be attached to a routine before it is begun or yielded.</summary>
public static class CoroutineExtensions
{
    public static CustomCoroutine TryCatch<TException>(
        this IEnumerator coroutine, Action<TException, CoroutineStack> catchCallback)
        where TException : Exception => CustomCoroutine.Wrap(coroutine).TryCatch(catchCallback);

    public static CustomCoroutine TryCatch<TException>(this IEnumerator coroutine, Action<TException> catchCallback)
        where TException : Exception => CustomCoroutine.Wrap(coroutine).TryCatch(catchCallback);

    public static CustomCoroutine Finally(this IEnumerator coroutine, Action callback) =>
        CustomCoroutine.Wrap(coroutine).Finally(callback);

    public static CustomCoroutine OnFinished(this IEnumerator coroutine, Action<Exception?> callback) =>
        CustomCoroutine.Wrap(coroutine).OnFinished(callback);

    /// <param name="time">In seconds.</param>
    public static CustomCoroutine SetTimeout(this IEnumerator coroutine, float time)
    {
        var wrapped = CustomCoroutine.Wrap(coroutine);
        wrapped.Timeout = time;
        return wrapped;
    }

    public static CustomCoroutine OnTimeout(
        this IEnumerator coroutine, float time, Action<CoroutineTimeoutException> callback) =>
        coroutine.SetTimeout(time).TryCatch(callback);

    /// <summary>Ends well when the task ends, however that is.</summary>
    public static Task<bool> IgnoreExceptions(this Task task) => task.Callback(ended =>
    {
        _ = ended.Exception; // Seen, so that nobody reports it.
        return true;
    });
}
