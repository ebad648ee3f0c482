using Norvo.Core.Util;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers.Dto;

namespace Tqv.Game.Managers;

/// <summary>The player's puzzles on the game server. A failure carries the status of the answer, or 0 if there was
/// none.</summary>
public interface IRNXPuzzleApi
{
    /// <param name="page">From 1 on.</param>
    /// <param name="puzzleIdsToExclude">Joined by commas; null for none.</param>
    Task<Result<MultiPuzzleResponse, int>> Get(int page, string? puzzleIdsToExclude);

    Task<Result<PuzzleResponse, int>> Save(string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned);

    Task<Result<PuzzleResponse, int>> Complete(string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned);

    Task<Result<PuzzleResponse, int>> Replay(string puzzleId);
}
