/*
 * Chooses the pre-play state by the grid type of the context's puzzle, the regular one for all but
 * mini and midi, and adds it to the stack with that context.
 */
using Tqv.GameStates;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Core;

public partial class GameStateManager
{
    /// <summary>The pop-up of the puzzle's size, over its board.</summary>
    public static void ShowPuzzlePrePlay(GameModePuzzlePrePlayOverlayContext context)
    {
        // Must be set before the state is added, so that the board below stays active.
        context.DeactivatesPreviousGameMode = false;
        Action<GameModePuzzlePrePlayOverlayContext, Action?> add = context.puzzleController.GridType switch
        {
            ShowPuzzleGridType.mini => Stack.Add<GameStateMiniPuzzlePrePlay, GameModePuzzlePrePlayOverlayContext>,
            ShowPuzzleGridType.midi => Stack.Add<GameStateMidiPuzzlePrePlay, GameModePuzzlePrePlayOverlayContext>,
            _ => Stack.Add<GameStatePuzzlePrePlay, GameModePuzzlePrePlayOverlayContext>,
        };
        add(context, null);
    }
}
