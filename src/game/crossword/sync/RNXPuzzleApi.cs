/*
 * Carries the player's puzzle traffic to the game server as JSON POST requests. The public methods
 * only name an operation and build its body; the shared Post adds the address, headers and session
 * token, sends it and reads the answer. A missing session, a failed request and unreadable JSON
 * come back as an error Result instead of an exception, so callers test IsSuccessful, as
 * PuzzleSyncManager does when it pulls page after page.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Norvo.Core.Net;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers.Dto;

namespace Tqv.Game.Managers;

/// <param name="session">Null as long as the player has none.</param>
/// <param name="latestDateAvailable">The real date of today's puzzles.</param>
public sealed class RNXPuzzleApi(
    WebClientBase client, RNXServiceSettings settings, Func<RNXServiceSession?> session,
    Func<DateTime> latestDateAvailable) : IRNXPuzzleApi
{
    private readonly ServicesSettings server = settings.ServicesSettings;

    /// <summary>
    /// With nothing to exclude, the key is still sent, holding a JSON null.
    /// </summary>
    public Task<Result<MultiPuzzleResponse, int>> Get(int page, string? puzzleIdsToExclude) =>
        Post<MultiPuzzleResponse>("fetch", new() { ["page"] = page, ["ids_to_exclude"] = puzzleIdsToExclude });

    public Task<Result<PuzzleResponse, int>> Save(
        string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned) =>
        Post<PuzzleResponse>("save_puzzle_progress", new()
        {
            ["puzzle_id"] = puzzleId,
            ["data"] = GetProgress(data, totalTimeSpent, starsEarned),
        });

    public Task<Result<PuzzleResponse, int>> Complete(
        string puzzleId, PuzzleData data, int totalTimeSpent, int starsEarned)
    {
        var progress = GetProgress(data, totalTimeSpent, starsEarned);
        // Made from the latest available date at the moment of the call, not from puzzleId, so the
        // two differ when an older puzzle is finished.
        progress["dummy_id"] = PuzzleId.Of(latestDateAvailable());
        return Post<PuzzleResponse>(
            "complete", new() { ["puzzle_id"] = puzzleId, ["data"] = progress, ["complete"] = true });
    }

    public Task<Result<PuzzleResponse, int>> Replay(string puzzleId) =>
        Post<PuzzleResponse>("replay_puzzle", new() { ["puzzle_id"] = puzzleId });

    /// <summary>
    /// Builds a new object for each request: Complete adds a key to it, and a JsonNode can have
    /// only one parent.
    /// </summary>
    private static JsonObject GetProgress(PuzzleData data, int totalTimeSpent, int starsEarned) => new()
    {
        ["puzzle_data"] = GameServerJson.ToNode(data),
        ["time"] = totalTimeSpent,
        ["stars"] = starsEarned,
        ["progression_stars"] = starsEarned,
    };

    private async Task<Result<T, int>> Post<T>(string operation, JsonObject body)
    {
        // Asked anew for each request, so a session that began or changed after construction is
        // used at once. Status 0 stands for no answer, here and below.
        if (session() is not { } current)
            return Result<T, int>.Error(0, "The player has no session.");
        using var request = client.CreateRequest(
            WebMethod.Post, $"{server.NorvoServiceUrl}user_puzzles/{operation}", null)!;
        request.TimeoutTimeSpan = server.ServiceTimeoutTimeSpan;
        request.Headers["app-id"] = server.NorvoAppId!;
        request.Headers["Authorization"] = $"token {current.Token}";
        request.Headers["Accept"] = request.Headers["Content-Type"] = "application/json";
        request.Text = body.ToJsonString();
        var result = await request.Send();
        var status = result.Response?.Status ?? 0;
        if (!result.IsSuccessful)
            return Result<T, int>.Error(status, result.ErrorInfo.Message);
        try
        {
            var text = result.Response?.Text ?? "";
            return Result<T, int>.Success(await Task.Run(() => GameServerJson.Read<T>(text)).OnMainThread());
        }
        catch (JsonException e)
        {
            // The request itself was answered, so the status can be 200 in a failed result.
            return Result<T, int>.Error(status, "The game server's answer can't be read.", exception: e);
        }
    }
}
