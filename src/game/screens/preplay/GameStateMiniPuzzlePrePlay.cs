/*
 * Opens the mini view with its controller; leaving works as in the base state.
 */
using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

public sealed class GameStateMiniPuzzlePrePlay : GameStatePuzzlePrePlay
{
    public override void OnAdd() =>
        CreateView<MiniPuzzlePrePlayView>(view => new MiniPuzzlePrePlayController(view, Context));
}
