/*
 * Turns one puzzle response of the game server into the placeholder that the puzzle table stores.
 * The constructor reads the progress inside the response first, then takes time and completion
 * from both, and last derives source, title and URN from the puzzle's id and type.
 * PuzzleSyncManager drops proxies without a URN, matches the others by digest with stored puzzles,
 * and creates rows for those that are left.
 */
using System.Text.Json;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.RNX.Dto;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>The placeholder of a puzzle that only the game server knows.</summary>
public sealed class SyncedRNXPuzzleProxy : PuzzleProxy
{
    /// <summary>Puzzles of the daily source bear them, depending on where they were opened.</summary>
    private static readonly string[] DailyTypes =
        ["daily", "archives", "in_progress", "replay", "dbc", "collection_event"];

    public SyncedRNXPuzzleProxy(PuzzleResponse syncState)
    {
        SyncState = syncState;
        var data = PuzzleReponseData = CreatePuzzleDataFromPuzzleResponse(syncState);
        // The time inside the progress goes first, and the outer one counts only when that is
        // zero: 0 and 95 give 95.
        Elapsed = data.time_spent != 0 ? data.time_spent : syncState.time;
        PaymentDue = data.paymentDue;
        CompletionPercent = data.percent_complete;
        if (syncState.complete || syncState.completed_at is not null)
        {
            CompletionPercent = 100;
            // A completed puzzle without a date gets the current time, because Merge and Finish
            // take a null CompletedUTC to mean unsolved.
            CompletedUTC = SavedUTC = AcquiredUTC = syncState.completed_at?.UtcDateTime ?? TimeUtil.CurrentDateTime();
            Purchased = true;
        }

        // Type and id must both fit. If neither branch applies, URN stays null.
        if (DailyTypes.Contains(data.type) && PuzzleId.ToStoredDate(syncState.puzzle_id) is { } date)
        {
            SourceMoniker = DailyPuzzleAgent.Moniker;
            Published = date;
            Title = DailyPuzzleAgent.GetPuzzlePersistenceName(DailyDate.FromStored(date).Real.DayOfWeek);
            URN = PuzzleDescription.GetPuzzleURN(SourceMoniker, TimeUtils.DateString(date));
        }
        else if (syncState.puzzle_id == PuzzleId.Starter)
        {
            SourceMoniker = PuzzleManager.StarterPuzzleSourceMoniker;
            Title = "Starter Puzzle";
            URN = PuzzleDescription.GetPuzzleURN(SourceMoniker, "");
        }
    }

    public PuzzleResponse SyncState { get; }

    /// <summary>The player's progress as it was sent last. Where there is none, the puzzle is a daily one that nobody
    /// has begun.</summary>
    public PuzzleData PuzzleReponseData { get; }

    /// <summary>Null for a puzzle that can't be fetched by its name.</summary>
    public string? URN { get; }

    /// <summary>
    /// Worked out at the first reading and kept, which holds because URN is set only in the
    /// constructor.
    /// </summary>
    public string URN_Digest => field ??= StringUtils.DigestToHex(URN ?? "");

    public override void SetParameters(Dictionary<PuzzleDatabase.PuzzleColumn, object?> parameters)
    {
        base.SetParameters(parameters);
        parameters[PuzzleDatabase.PuzzleColumn.urn_digest] = URN_Digest;
        // Text in this column marks the row as a placeholder; the queries for puzzles that are
        // really here ask for an empty sync_data.
        parameters[PuzzleDatabase.PuzzleColumn.sync_data] = GameServerJson.Write(SyncState);
    }

    public override string ToString() => URN ?? "";

    private static PuzzleData CreatePuzzleDataFromPuzzleResponse(PuzzleResponse response)
    {
        var data = new PuzzleData();
        try
        {
            // If reading throws, the empty progress from above stays, and the puzzle still gets
            // its placeholder.
            data = response.data is null ? data : GameServerJson.Read<PuzzleData>(response.data);
        }
        catch (JsonException e)
        {
            Log<SyncedRNXPuzzleProxy>.Warn($"The progress of puzzle {response.puzzle_id} can't be read: {e.Message}");
        }
        data.type ??= "daily";
        // Brings 130 down to 100 and -5 up to 0.
        data.percent_complete = Math.Clamp(data.percent_complete, 0, 100);
        return data;
    }
}
