using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.RNX.Dto;
using Tqv.Utility;

namespace Tqv.RNX.Api;

/// <summary>The player's puzzles on the game server.</summary>
public sealed class RNXPuzzleApi(RNXServiceClient client) : RNXApiBase(client), IRNXPuzzleApi
{
    public Task<RNXApiResult<MultiPuzzleResponse>> Get(int page, string? puzzleIdsToExclude) =>
        Post<MultiPuzzleResponse>(
            RnxEndpoint.FetchPuzzle, new() { ["page"] = page, ["ids_to_exclude"] = puzzleIdsToExclude });

    public Task<RNXApiResult<PuzzleResponse>> Status(string puzzleId) =>
        Get<PuzzleResponse>($"{RnxEndpoint.FetchPuzzleStatus}?puzzle_id={QueryValue(puzzleId)}");

    public Task<RNXApiResult<PuzzleResponse>> Save(
        string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned) => Post<PuzzleResponse>(
        RnxEndpoint.SavePuzzle,
        new() { ["puzzle_id"] = puzzleId, ["data"] = GetProgress(data, totalTimeSpent, starsEarned) });

    public Task<RNXApiResult<PuzzleResponse>> Complete(
        string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned)
    {
        var progress = GetProgress(data, totalTimeSpent, starsEarned);
        progress["dummy_id"] = PuzzleId.Of(DailyPuzzleAgent.GetLatestDateAvailable(TimeUtils.UTCNow));
        return Post<PuzzleResponse>(
            RnxEndpoint.CompletePuzzle, new() { ["puzzle_id"] = puzzleId, ["data"] = progress, ["complete"] = true });
    }

    public Task<RNXApiResult<PuzzleResponse>> Replay(string puzzleId) =>
        Post<PuzzleResponse>(RnxEndpoint.ReplayPuzzle, new() { ["puzzle_id"] = puzzleId });

    public Task<RNXApiResult> Clear(string puzzleId) =>
        Post(RnxEndpoint.ClearPuzzle, new() { ["puzzle_id"] = puzzleId });

    private static Dictionary<string, object?> GetProgress(PuzzleData data, int totalTimeSpent, int starsEarned) =>
        new()
        {
            ["puzzle_data"] = GameServerJson.ToDictionary(data),
            ["time"] = totalTimeSpent,
            ["stars"] = starsEarned,
            ["progression_stars"] = starsEarned,
        };
}
