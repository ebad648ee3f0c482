using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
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

/// <summary>Keeps the player's puzzles here and on the game server in step.</summary>
public sealed partial class PuzzleSyncManager : IDisposable
{
    private const int PageSize = 50;

    /// <summary>More than anybody can have: a server that goes on after it has lost its way.</summary>
    private const int MostPages = 1000;

    private readonly IRNXPuzzleApi api;
    private readonly LocalDatabaseManger database;
    private readonly GameEventManager events;
    private readonly GameLoadingManager loading;
    private readonly Func<int, PuzzleManager.ShowPuzzleGridType, int> getStarCount;
    private readonly SolveTimes solveTimes;

    /// <summary>The server hears of things in the order in which they happened, and no answer comes too late to be
    /// true.</summary>
    private readonly TaskLock oneAfterTheOther = new();

    private bool isDisposed;

    /// <param name="getStarCount">Tells the stars for a time in seconds on a grid of that size.</param>
    public PuzzleSyncManager(
        IRNXPuzzleApi api, LocalDatabaseManger database, GameEventManager events, GameLoadingManager loading,
        Func<int, PuzzleManager.ShowPuzzleGridType, int> getStarCount, SolveTimes solveTimes)
    {
        this.api = api;
        this.database = database;
        this.events = events;
        this.loading = loading;
        this.getStarCount = getStarCount;
        this.solveTimes = solveTimes;
        // later: then the friends' board of that date is fetched anew, by TopTimesLeaderBoardAgent.
        FollowUps[FollowUp.Leaderboards] = _ => solveTimes.Post();
        events.RegisterEventHandler(GameEventManager.RnxSessionAcquiredEvent, OnRnxSessionAcquired);
    }

    /// <summary>Raised after each pull, also one that broke off: what was counted of the puzzles has to be counted
    /// again.</summary>
    public event Action? Synced;

    /// <summary>What is still on its way is given up; the next start takes it up again.</summary>
    public void Dispose()
    {
        isDisposed = true;
        events.UnRegisterEventHandler(GameEventManager.RnxSessionAcquiredEvent, OnRnxSessionAcquired);
    }

    /// <summary>The step of the start that waits for the player's puzzles, with all its tries.</summary>
    public async Task SyncPuzzles()
    {
        bool isComplete;
        do
        {
            loading.StartTask(GameLoadingStep.PuzzleSyncCompleted);
            isComplete = await SyncPuzzlesAsync();
        }
        while (!isComplete && !isDisposed && await loading.DelayTask(GameLoadingStep.PuzzleSyncCompleted));

        loading.SetTaskCompleted(GameLoadingStep.PuzzleSyncCompleted, isComplete);
        if (isComplete)
            events.FireEvent(GameEventManager.SyncPuzzlesComplete);
    }

    /// <summary>Tells the server what it has yet to hear, then takes over what it knows.</summary>
    /// <returns>Whether everything came.</returns>
    public async Task<bool> SyncPuzzlesAsync()
    {
        try
        {
            await Task.WhenAll(PostChanges(), solveTimes.Post());
            var excluded = GetPuzzleIdsToExclude();
            for (var page = 1; page <= MostPages; page++)
            {
                var number = page;
                if (await oneAfterTheOther.Lock(() => Pull(number, excluded)) is not { } count)
                    return false;
                if (count < PageSize)
                {
                    await RemindServer();
                    return true;
                }
            }
            return false;
        }
        catch (Exception e)
        {
            if (!isDisposed)
                Log<PuzzleSyncManager>.Error(e, "The puzzles could not be synchronised.");
            return false;
        }
        finally
        {
            EventsUtil.SafeInvoke(Synced, Log<PuzzleSyncManager>.Instance);
        }
    }

    /// <summary>Brings a puzzle that was just bound to where the server's record is.</summary>
    public static void Merge(SyncedRNXPuzzleProxy record, PuzzleController controller)
    {
        controller.TimerElapsed = Math.Max(record.SyncState.time, record.PuzzleReponseData.time_spent);
        controller.Completed = record.CompletedUTC is not null;
        if (controller.Completed)
            controller.EnterAllResponses();
        else
            controller.EnterLocalGridData(record.PuzzleReponseData, fireEvent: false);
    }

    private void OnRnxSessionAcquired(string eventId, object[]? data) =>
        SyncPuzzles().LogIfAnyErrors(Log<PuzzleSyncManager>.Instance, nameof(SyncPuzzles));

    /// <summary>Puzzles that are solved here need not come again.</summary>
    private string? GetPuzzleIdsToExclude()
    {
        var ids = database.TqvDatabase.Read(
            $"SELECT source_moniker, published_date FROM puzzle WHERE completed_datetime_UTC != '' ORDER BY id",
            row => row.GetString(0) switch
            {
                DailyPuzzleAgent.Moniker => PuzzleId.Of(TimeUtils.Parse(row.GetString(1))),
                PuzzleManager.StarterPuzzleSourceMoniker => PuzzleId.Starter,
                _ => "",
            });
        return ids.Count == 0 ? null : string.Join(',', ids);
    }

    /// <returns>The number of puzzles on the page, or null if it did not come.</returns>
    private async Task<int?> Pull(int page, string? excluded)
    {
        var owner = database.Owner;
        var answer = await api.Get(page, excluded);
        if (!answer.IsSuccessful || database.Owner != owner)
            return null;
        database.TqvDatabase.Transact(() => Store(answer.SuccessValue.puzzles));
        NoteServerStars(answer.SuccessValue.stars);
        return answer.SuccessValue.puzzles.Count;
    }

    /// <summary>Puzzles that are new here get a placeholder; those that are here are finished if the server says so.
    /// </summary>
    private void Store(List<PuzzleResponse> puzzles)
    {
        // Of these the server does not know yet that they are being played again.
        var replayed = database.UnpostedDatabase.GetChanges(database.Owner)
            .Where(change => change.Kind == UnpostedKind.replay).Select(change => change.PuzzleId).ToHashSet();
        var proxies = new Dictionary<string, SyncedRNXPuzzleProxy>();
        foreach (var puzzle in puzzles.Where(puzzle => !replayed.Contains(puzzle.puzzle_id)))
            if (new SyncedRNXPuzzleProxy(puzzle) is { URN: not null } proxy)
                proxies[proxy.URN_Digest] = proxy;

        var stored = PuzzleRecord.SelectPuzzlesByQualifier(
            database.TqvDatabase, $"WHERE sync_data = '' AND urn_digest IN ({proxies.Keys})");
        foreach (var record in stored)
            if (proxies.Remove(record.URN_Digest, out var proxy) && !record.IsCompleted)
                Finish(record.ID, proxy);
        database.PuzzleDatabase.CreatePuzzleProxies(proxies.Values);
    }

    /// <summary>Takes over that a puzzle was solved elsewhere. Of others the progress here stands.</summary>
    private void Finish(int id, SyncedRNXPuzzleProxy record)
    {
        if (record.CompletedUTC is not { } completed)
            return;
        var puzzle = database.PuzzleDatabase.LoadPuzzle(
            id, assembleEntries: true, loadClues: false, out var state, out var history);
        var controller = new PuzzleController();
        controller.Initialize(puzzle, state);
        Merge(record, controller);
        history.SetUtcString(PuzzleHistoryEvent.Completed, TimeUtils.DateTimeString(completed));
        database.PuzzleDatabase.SavePuzzle(id, new(puzzle, controller.SaveState(), history));
        database.PuzzleDatabase.SetField(PuzzleDatabase.PuzzleColumn.payment_due, record.PaymentDue.ToString(), id);
    }
}
