/*
 * Opens the midi view with its controller; leaving works as in the base state.
 */
using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

public sealed class GameStateMidiPuzzlePrePlay : GameStatePuzzlePrePlay
{
    public override void OnAdd() =>
        CreateView<MidiPuzzlePrePlayView>(view => new MidiPuzzlePrePlayController(view, Context));
}
