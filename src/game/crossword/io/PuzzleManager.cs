using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.Utility;

namespace Tqv.Core;

/// <summary>Holds what brings puzzles to the player, and chooses some for gifts.</summary>
/// <param name="playerId">Decides what is chosen by chance: a player who asks again gets the same.</param>
public sealed class PuzzleManager(
    DailyPuzzleAgent dailyPuzzleAgent, SinglePuzzleDownloader singlePuzzleDownloader,
    PuzzleSyncManager puzzleSyncManager, LocalDatabaseManger database, Func<int> playerId)
{
    /// <summary>Years from the real date of a mini to the one under which it is stored.</summary>
    public const int CurrentDateToMinis = -1000;

    /// <summary>Years from the real date of a midi to the one under which it is stored.</summary>
    public const int CurrentDateToMidis = -500;

    /// <summary>The source of the puzzle with which everybody begins.</summary>
    public const string StarterPuzzleSourceMoniker = "STARTER";

    /// <summary>Where a puzzle was opened from; the names are also sent to the server.</summary>
    public enum ShowPuzzleOrigin
    {
        undefined = 0,
        today = 1,
        archives = 2,
        in_progress = 3,
        replay = 4,
        starter = 5,
        puzzle_pack = 6,
        advent_event = 7,
        collection_event = 8,
        dbc = 9,
    }

    public enum ShowPuzzleGridType
    {
        regular = 0,
        mini = 1,
        midi = 2,
    }

    public DailyPuzzleAgent DailyPuzzleAgent => dailyPuzzleAgent;

    public SinglePuzzleDownloader SinglePuzzleDownloader => singlePuzzleDownloader;

    public PuzzleSyncManager PuzzleSyncManager => puzzleSyncManager;

    /// <summary>A past puzzle that the player does not have yet, or else one solved long ago.</summary>
    /// <returns>Null if there is neither.</returns>
    public DailyDate? ChooseRandomExpiringPuzzle(out bool wasPreviouslyCompleted, ShowPuzzleGridType gridType)
    {
        var days = GetPastDays(gridType);
        days.Shuffle(new Random(playerId()));
        return Choose(days, gridType, gridType == ShowPuzzleGridType.midi ? 60 : 200, out wasPreviouslyCompleted);
    }

    /// <summary>The newest past puzzle that the player does not have yet, or else one solved long ago.</summary>
    /// <returns>Null if there is neither.</returns>
    public DailyDate? GetLatestUnplayedPuzzle(out bool wasPreviouslyCompleted, ShowPuzzleGridType gridType) =>
        Choose(GetPastDays(gridType), gridType, 200, out wasPreviouslyCompleted);

    /// <summary>Real dates, the newest first.</summary>
    private List<DateTime> GetPastDays(ShowPuzzleGridType gridType) => Day.EnumerateDays(
        dailyPuzzleAgent.GetEarliestDateAvailable(gridType), dailyPuzzleAgent.LatestDateAvailable.AddDays(-1),
        dailyPuzzleAgent.DaysAvailable, descending: true);

    private DailyDate? Choose(
        List<DateTime> days, ShowPuzzleGridType gridType, int longAgoDays, out bool wasPreviouslyCompleted)
    {
        var records = PuzzleRecord
            .SelectPuzzlesByQualifier(database.TqvDatabase, $"WHERE source_moniker = {DailyPuzzleAgent.Moniker}")
            .Select(record => (Date: DailyDate.FromStored(record.Published!.Value), record.IsCompleted))
            .Where(record => record.Date.Size == gridType)
            .ToList();
        var taken = records.Select(record => record.Date.Real).ToHashSet();
        var free = days.FindIndex(day => !taken.Contains(day));
        var longAgo = dailyPuzzleAgent.LatestDateAvailable.AddDays(-longAgoDays);
        records.RemoveAll(record => !record.IsCompleted || record.Date.Real > longAgo);
        wasPreviouslyCompleted = free < 0 && records.Count > 0;
        return free >= 0 ? new DailyDate(days[free], gridType)
            : wasPreviouslyCompleted ? records[Random.Shared.Next(records.Count)].Date
            : null;
    }
}
