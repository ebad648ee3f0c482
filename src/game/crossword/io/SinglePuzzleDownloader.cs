using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.RNX.Dto;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Core.IO;

/// <summary>Fetches the puzzle that the player is about to open, and stores it.</summary>
public sealed class SinglePuzzleDownloader(LocalDatabaseManger database, IJTrackManager? track = null)
{
    public const string WaitMessage = "Downloading Puzzle";

    private readonly TaskLock oneAfterTheOther = new();
    private readonly Dictionary<(string Source, string Puzzle), Task<int?>> downloads = [];

    /// <summary>Takes the place of what is stored of the same puzzle; where that is only the server's progress, or
    /// damaged, the new one begins with it. Who asks for a puzzle that is on its way already gets the same answer.
    /// </summary>
    /// <param name="entryFrom">The screen or feature that asks.</param>
    /// <returns>The id of the stored puzzle, or null if it can't be had.</returns>
    public Task<int?> Acquire(IPuzzleToken puzzle, ShowPuzzleOrigin puzzleOrigin, string entryFrom = "home_page")
    {
        var key = (puzzle.Issuer.SourceMoniker, puzzle.Description);
        return downloads.GetValueOrDefault(key) is { IsCompleted: false } running
            ? running
            : downloads[key] = oneAfterTheOther.Lock(() => Download(puzzle, puzzleOrigin, entryFrom));
    }

    private Task<int?> Download(IPuzzleToken token, ShowPuzzleOrigin origin, string entryFrom)
    {
        var outcome = new TaskCompletionSource<int?>();
        try
        {
            token.Issuer.Acquire(
                token,
                puzzle =>
                {
                    var id = Store(puzzle);
                    Track(puzzle.Description, origin, entryFrom);
                    outcome.SetResult(id);
                },
                () => outcome.SetResult(null));
        }
        catch (Exception e)
        {
            Log<SinglePuzzleDownloader>.Error(e, $"The puzzle {token.Description} can't be had.");
            outcome.TrySetResult(null);
        }
        return outcome.Task;
    }

    private int Store(Puzzle puzzle) => database.TqvDatabase.Transact(() =>
    {
        var store = database.PuzzleDatabase;
        var stored = PuzzleRecord.SelectPuzzlesByQualifier(
            database.TqvDatabase, $"WHERE urn_digest = {puzzle.Description.URN_Digest}").SingleOrDefault();
        var kept = stored is null ? null : TakeProgress(stored, puzzle);
        if (stored is not null)
            store.DeletePuzzle(stored.ID);
        if (stored is null || kept is not var (controller, isPaymentDue))
            return store.CreatePuzzles([puzzle]).Single();

        var history = PuzzleHistory.FromUtc(stored.AcquiredUTCStr, stored.SavedUTCStr, stored.CompletedUTCStr);
        var id = store.CreatePuzzles([new PuzzlePersistor(controller.Puzzle, controller.SaveState(), history)])[0];
        store.SetField(PuzzleDatabase.PuzzleColumn.payment_due, isPaymentDue.ToString(), id);
        return id;
    });

    /// <summary>Null for a row that is whole: who fetches that again begins anew.</summary>
    private (PuzzleController Progress, bool IsPaymentDue)? TakeProgress(PuzzleRecord stored, Puzzle puzzle)
    {
        if (PuzzleRepair.IsNeeded(database.PuzzleDatabase, stored))
            return (PuzzleRepair.Salvage(database.PuzzleDatabase, stored, puzzle), stored.PaymentDue);
        if (!stored.IsProxy)
            return null;
        var server = new SyncedRNXPuzzleProxy(GameServerJson.Read<PuzzleResponse>(stored.SyncData));
        var controller = new PuzzleController();
        controller.Initialize(puzzle, null);
        PuzzleSyncManager.Merge(server, controller);
        return (controller, server.PaymentDue);
    }

    private void Track(IPuzzleDescription puzzle, ShowPuzzleOrigin origin, string entryFrom)
    {
        var published = puzzle.Published ?? TimeUtils.Now;
        var date = DailyDate.FromStored(published);
        var (phylum, clazz, genus, value) = origin switch
        {
            ShowPuzzleOrigin.today or ShowPuzzleOrigin.archives or ShowPuzzleOrigin.in_progress =>
                ("Daily", TimeUtils.DateString(published), date.Real.DayOfWeek.ToString(), 1),
            ShowPuzzleOrigin.advent_event or ShowPuzzleOrigin.collection_event =>
                ("event", origin.ToString(), null, 2),
            ShowPuzzleOrigin.puzzle_pack => ("puzzle_pack", "puzzle_pack", null, 3),
            _ => default((string?, string?, string?, int)),
        };
        var prefix = date.Size == ShowPuzzleGridType.regular ? null : $"{date.Size}_";
        track?.TrackGameAction("puzzle_download", prefix + phylum, prefix + clazz, entryFrom, genus, value);
    }
}
