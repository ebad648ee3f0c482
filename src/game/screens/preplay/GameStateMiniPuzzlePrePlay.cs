using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.UI.Controllers;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Tqv.GameStates;

public sealed class GameStateMiniPuzzlePrePlay : GameStatePuzzlePrePlay
{
    public override void OnAdd() =>
        CreateView<MiniPuzzlePrePlayView>(view => new MiniPuzzlePrePlayController(view, Context));
}
