using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Tqv.Utility;

/// <summary>Lets tasks that end with a result be awaited together with all others: a failed result fails the task with
/// a <see cref="ResultException"/>.</summary>
public static class AsyncResultUtils
{
    public static Task<bool> Unresult(this Task<Result> task) => Unresult(task, static _ => true);

    public static Task<bool> Unresult<TError>(this Task<Result<TError>> task) => Unresult(task, static _ => true);

    public static Task<TValue> Unresult<TValue, TError>(this Task<Result<TValue, TError>> task) =>
        Unresult(task, static result => result.SuccessValue);

    private static Task<TValue> Unresult<TResult, TValue>(Task<TResult> task, Func<TResult, TValue> valueOf)
        where TResult : Result =>
        task.CallbackOrForwardErrors(ended =>
            ended.Result.ErrorInfo is { } error ? throw new ResultException(error) : valueOf(ended.Result));
}
