using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.IO;

public interface IPuzzleLoader
{
    Puzzle LoadPuzzle(int puzzleId);

    /// <param name="controllerState">Null for a puzzle that nobody has played.</param>
    Puzzle LoadPuzzle(int puzzleId, out PuzzleControllerState? controllerState);
}
