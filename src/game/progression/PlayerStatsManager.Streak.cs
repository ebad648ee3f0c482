using System.Globalization;
using Norvo.Core.Util;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

// The streak as the puzzles on this device tell it; the one that players see is the server's.
public static partial class PlayerStatsManager
{
    public const string StreakEpochKey = "DailyPuzzleStreakEpoch";

    /// <summary>No streak reaches back before this day.</summary>
    public static DateTime? DailyPuzzleSolveStreakEpoch
    {
        get => TimeUtils.TimeFromString(KeyValueStore.GetString(StreakEpochKey));
        set => KeyValueStore.SetString(StreakEpochKey, value is { } date ? TimeUtils.DateString(date) : "");
    }

    /// <summary>The days in a row, back from this one, whose regular puzzle or mini is solved.</summary>
    /// <returns>Null if such streaks are off, or may end on the latest day only.</returns>
    public static int? GetActiveDailyPuzzleSolveStreak(DateTime endDate, bool? enforceLatestEndDateOverride = null)
    {
        var options = GetVariables("DVK_streak_badging");
        if (!Option("Enabled", false)
            || (enforceLatestEndDateOverride ?? Option("EnforceLatestEndDate", true)) && endDate != LatestDate)
            return null;

        var epoch = Option("EnforceEpoch", true) ? DailyPuzzleSolveStreakEpoch : null;
        var mustBeOnTime = Option("EnforceSameDayCompletion", true);
        Queue<SolvedDay>[] lists =
            [ReadDays(ShowPuzzleGridType.regular, epoch, endDate), ReadDays(ShowPuzzleGridType.mini, epoch, endDate)];
        for (var count = 0; ; count++)
        {
            // A puzzle that was solved late stays at the head of its list, and so ends the streak a day further back.
            var day = endDate.AddDays(-count);
            var heads = lists.Where(static list => list.Count > 0).ToList();
            var passing = heads.FindAll(list => list.Peek().Date == day && (list.Peek().IsOnTime || !mustBeOnTime));
            if (passing.Count == 0 || heads.Exists(list => list.Peek().Date > day))
                return count;
            passing.ForEach(static list => list.Dequeue());
        }

        bool Option(string name, bool usual) =>
            options?.GetValueOrDefault(name) is { } text ? StringUtil.ParseBool(text, false) : usual;
    }

    /// <summary>The newest first.</summary>
    private static Queue<SolvedDay> ReadDays(ShowPuzzleGridType size, DateTime? first, DateTime last) =>
        new(Database.Read(
            $"""
            SELECT published_date, completed_datetime_UTC FROM puzzle
            WHERE {IsCompleted} AND {IsDaily} AND {Filter(size)} AND published_date <= {StoredText(last, size)}
                AND published_date >= {(first is { } day ? StoredText(day, size) : "")}
            ORDER BY published_date DESC
            """,
            static row =>
            {
                var date = DailyDate.FromStored(TimeUtils.Parse(row.GetString(0))).Real;
                var solvedAt = TimeUtils.Parse(
                    row.GetString(1), DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
                return new SolvedDay(date, date == DailyPuzzleAgent.GetLatestDateAvailable(solvedAt));
            }));

    private sealed record SolvedDay(DateTime Date, bool IsOnTime);
}
