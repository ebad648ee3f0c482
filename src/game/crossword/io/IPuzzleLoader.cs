using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.IO;

public interface IPuzzleLoader
{
    Puzzle LoadPuzzle(int puzzleId);

    /// <param name="controllerState">Null for a puzzle that nobody has played.</param>
    Puzzle LoadPuzzle(int puzzleId, out PuzzleControllerState? controllerState);
}

public interface IBinary
{
    byte[] Data { set; }
}

public interface IChronological
{
    DateTime? Date { get; set; }
}

/// <summary>Loads the puzzle that it was given last.</summary>
public interface IBinaryPuzzleLoader : IPuzzleLoader, IBinary;

public interface IDatedBinaryPuzzleLoader : IBinaryPuzzleLoader, IChronological;
