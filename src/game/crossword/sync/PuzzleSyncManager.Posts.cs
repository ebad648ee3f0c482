using Microsoft.Data.Sqlite;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.RNX.Api;
using Tqv.RNX.Dto;
using Tqv.SQLite;
using Tqv.Utility;

namespace Tqv.Game.Managers;

// What the server is told.
public sealed partial class PuzzleSyncManager
{
    /// <summary>A puzzle is stored as solved; the server has yet to hear of it.</summary>
    public event Action<SolverPuzzleController>? Solved;

    /// <summary>Filled by those whose lines they are. One that fails does not hold up the others.</summary>
    public SortedDictionary<FollowUp, Func<SolvedPuzzle, Task>> FollowUps { get; } = [];

    /// <summary>Tells the server how far the player has come.</summary>
    public Task OnPuzzleSaved(SolverPuzzleController controller) => api.Save(
        GetPuzzleId(controller), CreatePuzzleDataFrom(controller), controller.TimerElapsed, GetStars(controller));

    /// <summary>Says that a solved puzzle is played again. Once this returns, both that and the change here are stored;
    /// the task ends when the server has answered or can't.</summary>
    /// <param name="changePuzzle">Empties or deletes the stored puzzle.</param>
    public Task OnPuzzleReplayed(string puzzleId, Action changePuzzle) =>
        Report(puzzleId, UnpostedKind.replay, "", changePuzzle);

    /// <summary>Stores a puzzle as solved, which is done once this returns. The task ends when all has happened that
    /// follows.</summary>
    public async Task OnPuzzleCompleted(SolverPuzzleController controller)
    {
        var puzzleId = GetPuzzleId(controller);
        var completion = new PuzzleCompletion(
            CreatePuzzleDataFrom(controller), controller.TimerElapsed, GetStars(controller));
        PuzzleResponse? answer;
        try
        {
            var reported = Report(
                puzzleId, UnpostedKind.complete, GameServerJson.Write(completion),
                () =>
                {
                    database.PuzzleDatabase.CompletePuzzle(
                        controller.puzzleID, new PuzzlePersistor(controller.Puzzle, controller.SaveState()));
                    if (controller.GridType == PuzzleManager.ShowPuzzleGridType.regular && puzzleId != PuzzleId.Starter)
                        solveTimes.Keep(puzzleId, completion.Seconds);
                });
            Solved?.Invoke(controller);
            answer = await reported;
        }
        catch (SqliteException e)
        {
            Log<PuzzleSyncManager>.Error($"A solved puzzle can't be stored, only the server may keep it: {e.Message}");
            answer = (await Post(puzzleId, completion)).ResponseValue;
        }

        var solved = new SolvedPuzzle(controller, completion.Stars, answer);
        foreach (var (name, followUp) in FollowUps)
            try
            {
                await followUp(solved);
            }
            catch (Exception e)
            {
                Log<PuzzleSyncManager>.Error(e, $"{name} failed after a puzzle was solved.");
            }
    }

    private static string GetPuzzleId(SolverPuzzleController controller) =>
        controller.Origin == PuzzleManager.ShowPuzzleOrigin.starter
            ? PuzzleId.Starter
            : PuzzleId.Of(controller.Puzzle.Description.Published.GetValueOrDefault());

    /// <summary>Whether the server would refuse the change again.</summary>
    private static bool IsRefusal(UnpostedChange change, RNXApiResult<PuzzleResponse> result)
    {
        if (result.Status is < 400 or >= 500 or 401 or 408 or 429)
            return false;
        Log<PuzzleSyncManager>.Warn($"The server refuses that puzzle {change.PuzzleId} was changed ({change.Kind}): "
            + result.ErrorInfo?.Message);
        return true;
    }

    private int GetStars(SolverPuzzleController controller) =>
        controller.Origin == PuzzleManager.ShowPuzzleOrigin.starter
            ? 0
            : getStarCount(controller.TimerElapsed, controller.GridType);

    private PuzzleData CreatePuzzleDataFrom(SolverPuzzleController controller) => CreatePuzzleDataFrom(
        controller, controller.puzzleID, controller.IsTodaysPuzzle ? "daily" : controller.Origin.ToString(),
        controller.SolverScreen?.SeeWrong == true);

    private PuzzleData CreatePuzzleDataFrom(PuzzleController controller, int id, string type, bool seesWrong)
    {
        var puzzle = controller.Puzzle;
        return new()
        {
            type = type,
            time_spent = controller.TimerElapsed,
            percent_complete = (int)MathF.Round(100 * puzzle.CompletionRatio),
            grid_selection = controller.Selection.ToString(),
            grid_data = string.Concat(puzzle.Cells.Select(cell => cell.IsEmpty ? '-' : cell.Response![0])),
            status_bits = string.Concat(
                puzzle.Cells.Select(cell => cell.IsEmpty ? '0' : cell.IsRevealed ? '3' : '1')),
            show_wrong = seesWrong,
            published_at = GetPublishedAt(puzzle.Description.Published.GetValueOrDefault()),
            paymentDue = database.PuzzleDatabase.GetField(
                PuzzleDatabase.PuzzleColumn.payment_due, StringUtil.ToStringInvariant(id),
                PuzzleDatabase.PuzzleColumn.id),
        };
    }

    /// <summary>Ten in the evening of that day in New York, in Unix seconds as far as they reach.</summary>
    private static int GetPublishedAt(DateTime storedDate) =>
        TimeUtils.GetUnixTime(storedDate.AddHours(22).AddSeconds(-TimeUtils.NYC_UTC_OffsetSeconds()));

    /// <summary>Stores a change here together with what the server has to hear of it.</summary>
    /// <returns>The server's answer, or null if it has yet to hear.</returns>
    private async Task<PuzzleResponse?> Report(string puzzleId, UnpostedKind kind, string body, Action changePuzzle)
    {
        var id = database.TqvDatabase.Transact(() =>
        {
            changePuzzle();
            return database.UnpostedDatabase.Add(database.Owner, puzzleId, kind, body);
        });
        return await PostChanges(id);
    }

    /// <summary>Tells the server what it has yet to hear, as far as it can listen now.</summary>
    /// <returns>Its answer to the change with that id.</returns>
    private Task<PuzzleResponse?> PostChanges(long id = 0) => oneAfterTheOther.Lock(async () =>
    {
        PuzzleResponse? answer = null;
        var owner = database.Owner;
        var stuck = new HashSet<string>();
        foreach (var change in database.UnpostedDatabase.GetChanges(owner))
        {
            if (change.Kind == UnpostedKind.score || stuck.Contains(change.PuzzleId))
                continue;
            var result = await Post(change);
            if (result.IsSuccessful || IsRefusal(change, result))
                database.UnpostedDatabase.Remove(change.Id);
            else if (result.Status == 500)
                stuck.Add(change.PuzzleId); // Perhaps the server stumbles over this one alone.
            else
                break;
            if (change.Kind == UnpostedKind.complete && result.ResponseValue is { replayed: 0 } first)
                ServerStars += first.stars;
            if (change.Id == id)
                answer = result.ResponseValue;
            if (database.Owner != owner)
                break;
        }
        return answer;
    });

    private Task<RNXApiResult<PuzzleResponse>> Post(UnpostedChange change) => change.Kind == UnpostedKind.replay
        ? api.Replay(change.PuzzleId)
        : Post(change.PuzzleId, GameServerJson.Read<PuzzleCompletion>(change.Body));

    private Task<RNXApiResult<PuzzleResponse>> Post(string puzzleId, PuzzleCompletion completion) =>
        api.Complete(puzzleId, completion.Data, completion.Seconds, completion.Stars);
}
