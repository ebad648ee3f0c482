using Tqv.Game.Core.Models;
using Tqv.RNX.Dto;

namespace Tqv.RNX.Api;

/// <summary>What it takes to keep the player's puzzles in step with the game server.</summary>
public interface IRNXPuzzleApi
{
    /// <param name="page">From 1 on.</param>
    /// <param name="puzzleIdsToExclude">Joined by commas; null for none.</param>
    Task<RNXApiResult<MultiPuzzleResponse>> Get(int page, string? puzzleIdsToExclude);

    Task<RNXApiResult<PuzzleResponse>> Save(string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned);

    Task<RNXApiResult<PuzzleResponse>> Complete(string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned);

    Task<RNXApiResult<PuzzleResponse>> Replay(string puzzleId);
}
