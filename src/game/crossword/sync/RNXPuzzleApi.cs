using System.Text.Json;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers.Dto;

namespace Tqv.Game.Managers;

/// <param name="server">The address of the game server.</param>
/// <param name="session">Null as long as the player has none.</param>
/// <param name="latestDateAvailable">The real date of today's puzzles.</param>
public sealed class RNXPuzzleApi(
    WebClientBase client, Uri server, Func<RNXServiceSession?> session, Func<DateTime> latestDateAvailable)
    : IRNXPuzzleApi
{
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(10);

    public Task<Result<MultiPuzzleResponse, int>> Get(int page, string? puzzleIdsToExclude) =>
        Post<MultiPuzzleResponse>("fetch", new { page, ids_to_exclude = puzzleIdsToExclude });

    public Task<Result<PuzzleResponse, int>> Save(
        string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned) =>
        Post<PuzzleResponse>("save_puzzle_progress", new
        {
            puzzle_id = puzzleId,
            data = new
            {
                puzzle_data = data, time = totalTimeSpent, stars = starsEarned, progression_stars = starsEarned,
            },
        });

    public Task<Result<PuzzleResponse, int>> Complete(
        string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned) =>
        Post<PuzzleResponse>("complete", new
        {
            puzzle_id = puzzleId,
            data = new
            {
                puzzle_data = data, time = totalTimeSpent, stars = starsEarned, progression_stars = starsEarned,
                dummy_id = PuzzleId.Of(latestDateAvailable()),
            },
            complete = true,
        });

    public Task<Result<PuzzleResponse, int>> Replay(string puzzleId) =>
        Post<PuzzleResponse>("replay_puzzle", new { puzzle_id = puzzleId });

    private async Task<Result<T, int>> Post<T>(string operation, object body)
    {
        if (session() is not { } current)
            return Result<T, int>.Error(0, "The player has no session.");
        using var request = client.CreateRequest(
            WebMethod.Post, new Uri(server, $"pelq/user_puzzles/{operation}").AbsoluteUri, null)!;
        request.TimeoutTimeSpan = Timeout;
        request.Headers["app-id"] = Deployment.AppId;
        request.Headers["Authorization"] = $"token {current.Token}";
        request.Headers["Accept"] = request.Headers["Content-Type"] = "application/json";
        request.Text = GameServerJson.Write(body);
        var result = await request.Send();
        var status = result.Response?.Status ?? 0;
        if (!result.IsSuccessful)
            return Result<T, int>.Error(status, result.ErrorInfo.Message);
        try
        {
            return Result<T, int>.Success(GameServerJson.Read<T>(result.Response?.Text ?? ""));
        }
        catch (JsonException e)
        {
            return Result<T, int>.Error(status, "The game server's answer can't be read.", exception: e);
        }
    }
}
