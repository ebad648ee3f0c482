using Tqv.Utility;

namespace Tqv.Game.Core.Models;

public enum PuzzleHistoryEvent
{
    Acquired = 0,
    Saved = 1,
    Completed = 2,
}

/// <summary>When a puzzle came, was last saved and was solved, as far as that has happened.</summary>
public sealed class PuzzleHistory
{
    private readonly WorldDateTimeLazy?[] events = new WorldDateTimeLazy?[Enum.GetValues<PuzzleHistoryEvent>().Length];

    public WorldDateTimeLazy? this[PuzzleHistoryEvent eventKind]
    {
        get => events[(int)eventKind];
        set => events[(int)eventKind] = value;
    }

    /// <summary>From the times as they are stored: in UTC, and empty for what has not happened.</summary>
    public static PuzzleHistory FromUtc(string acquired, string saved, string completed)
    {
        var history = new PuzzleHistory();
        history.SetUtcString(PuzzleHistoryEvent.Acquired, acquired);
        history.SetUtcString(PuzzleHistoryEvent.Saved, saved);
        history.SetUtcString(PuzzleHistoryEvent.Completed, completed);
        return history;
    }

    /// <param name="eventUtcString">Empty for what has not happened.</param>
    public void SetUtcString(PuzzleHistoryEvent eventKind, string eventUtcString) =>
        this[eventKind] = eventUtcString == "" ? null : new(eventUtcString, DateTimeKind.Utc);

    /// <summary>Empty for what has not happened.</summary>
    public string GetUtcString(PuzzleHistoryEvent eventKind) => this[eventKind]?.UTC_DateTimeString ?? "";

    public DateTime? GetLocal(PuzzleHistoryEvent eventKind) => this[eventKind]?.LocalDateTime;

    public bool IsDateSet(PuzzleHistoryEvent eventKind) => GetUtcString(eventKind) != "";

    /// <summary>Keeps when each thing happened first, and the last save.</summary>
    public void Merge(PuzzleHistory other)
    {
        foreach (var eventKind in Enum.GetValues<PuzzleHistoryEvent>())
            this[eventKind] = eventKind == PuzzleHistoryEvent.Saved
                ? WorldDateTimeLazy.Latest(this[eventKind], other[eventKind])
                : WorldDateTimeLazy.Earliest(this[eventKind], other[eventKind]);
    }

    public static void Diff(PuzzleHistory history1, PuzzleHistory history2, List<string> diffs)
    {
        foreach (var eventKind in Enum.GetValues<PuzzleHistoryEvent>())
            Differences.Add(
                diffs, eventKind.ToString(), history1.GetUtcString(eventKind), history2.GetUtcString(eventKind));
    }

    public void Dump(TextWriter writer, string indent = "") => Differences.Dump(writer, indent,
        [.. Enum.GetValues<PuzzleHistoryEvent>().Where(IsDateSet).Select(each =>
            (each.ToString(), (object?)this[each]))]);
}
