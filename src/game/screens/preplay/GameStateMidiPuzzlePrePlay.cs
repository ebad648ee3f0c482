using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.UI.Controllers;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Tqv.GameStates;

public sealed class GameStateMidiPuzzlePrePlay : GameStatePuzzlePrePlay
{
    public override void OnAdd() =>
        CreateView<MidiPuzzlePrePlayView>(view => new MidiPuzzlePrePlayController(view, Context));
}
