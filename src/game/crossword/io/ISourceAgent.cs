using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.IO;

/// <summary>Knows where a family of puzzles comes from.</summary>
public interface ISourceAgent
{
    /// <summary>The name under which the player's database knows the source.</summary>
    string SourceMoniker { get; }

    /// <summary>Fetches the puzzle and calls back once.</summary>
    void Acquire(IPuzzleToken puzzle, Action<Puzzle> onAcquisitionComplete, Action onFailed);
}

/// <summary>Stands for a puzzle that can be had.</summary>
public interface IPuzzleToken
{
    /// <summary>Who fetches it.</summary>
    ISourceAgent Issuer { get; }

    string Description { get; }
}
