using Tqv.Game.Core.IO;

namespace Tqv.Game.Managers;

/// <summary>All that the player is shown of the seven days that lead to a gift.</summary>
/// <param name="Days">Those that have begun, oldest first.</param>
/// <param name="Today">Its place among the seven, from 0; 7 when they are over.</param>
/// <param name="Date">Of today's puzzles.</param>
public sealed record StreakWeek(IReadOnlyList<StreakWeek.Day> Days, int Today, DateTime Date)
{
    /// <summary>Null while the coins of the gift are a surprise.</summary>
    public Prize? Coins { get; init; }

    /// <summary>Only today's regular puzzle keeps the week going, and it isn't solved yet.</summary>
    public bool IsLocked { get; init; }

    public Day SolvedToday => Days.Count > 0 ? Days[^1] : default;

    public int DaysSolved => Days.Count(static day => day != default);

    /// <summary>Of today's regular puzzle.</summary>
    public string Title => DailyPuzzleAgent.GetPuzzlePersistenceName(Date.DayOfWeek);

    public string HowToUnlock => $"Play {Title} to activate your streak!";

    /// <summary>What analytics call the two ways to show it.</summary>
    public string Mode => Coins is null ? "puzzle_streak" : "coin_streak";

    /// <summary>For the gallery: a word for each day so far, with R, m and M for its solved regular, mini and midi.
    /// </summary>
    public static StreakWeek Sample(string days = "RmM Rm RmM R M", DateTime? date = null)
    {
        Day[] marks = [.. days.Split(' ').Select(static day => new Day(
            day.Contains('R'), day.Contains('m'), day.Contains('M')))];
        return new(marks, marks.Length - 1, date ?? new(2026, 3, 23));
    }

    /// <summary>Which puzzles of a day were solved.</summary>
    public readonly record struct Day(bool Regular, bool Mini, bool Midi)
    {
        public int Count => (Regular ? 1 : 0) + (Mini ? 1 : 0) + (Midi ? 1 : 0);
    }

    /// <summary>The coins that the gift holds so far and at most, and what a puzzle of each size adds.</summary>
    public sealed record Prize(int Current, int Total, int Regular, int Mini, int Midi)
    {
        public override string ToString() => $"{Current}/{Total}";
    }
}
