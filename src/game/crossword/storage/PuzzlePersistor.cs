using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.IO;

/// <summary>All that is stored of one puzzle, for one save.</summary>
/// <param name="history">Null if the times are those of the store and the save itself.</param>
public sealed class PuzzlePersistor(
    Puzzle puzzle, PuzzleControllerState? controllerState = null, PuzzleHistory? history = null)
{
    public Puzzle Puzzle => puzzle;

    public PuzzleControllerState? PuzzleControllerState => controllerState;

    /// <summary>After a save, the times that were written.</summary>
    public PuzzleHistory? PuzzleHistory { get; set; } = history;

    /// <summary>Tells in what two saves differ, a line for each difference.</summary>
    public static void Diff(PuzzlePersistor persistor1, PuzzlePersistor persistor2, List<string> diffs)
    {
        Puzzle.Diff(persistor1.Puzzle, persistor2.Puzzle, diffs);
        if (persistor1.PuzzleControllerState is { } state1 && persistor2.PuzzleControllerState is { } state2)
            PuzzleControllerState.Diff(state1, state2, diffs);
        if (persistor1.PuzzleHistory is { } history1 && persistor2.PuzzleHistory is { } history2)
            PuzzleHistory.Diff(history1, history2, diffs);
    }
}
