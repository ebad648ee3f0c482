/*
 * Passes the context's completion source to the controller, which ends it.
 */
namespace Tqv.UI.Models;

public sealed class NoInternetConnectionModel(TaskCompletionSource<bool> taskCompletionSource) : ModelBase
{
    public TaskCompletionSource<bool> TaskCompletionSource => taskCompletionSource;
}
