/*
 * Fills the no-connection popup from its context and, when the player goes on, removes the state
 * and ends the task that ShowNoConnection may be waiting on.
 */
using Tqv.Core;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

public sealed class NoInternetConnectionController : ControllerBase<NoInternetConnectionModel, NoInternetConnectionView>
{
    public NoInternetConnectionController(
        NoInternetConnectionModel model, NoInternetConnectionView view, GameModeNoInternet context)
        : base(model, view)
    {
        view.ContinuePressed += GoOn;
        view.Initialize(context.ShowGeneric, context.failMessage);
    }

    private void GoOn()
    {
        GameMvt.Instance.GameStateManager.CheckAndPopCurrent<GameStateNoInternet>();
        // Comes after the pop, and does nothing if GameStateNoInternet.Abandon has already ended
        // the task.
        model.TaskCompletionSource.TrySetResult(true);
    }
}
