using System.Globalization;
using Tqv.Game.Core.Models;
using static Tqv.Core.PuzzleManager;

namespace Tools.Puzzles;

/// <summary>The words by which commands name daily puzzles: a real date, and <c>--size</c>.</summary>
public static class DailyWords
{
    public static DateTime? ParseDate(string word) =>
        DateTime.TryParseExact(word, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : null;

    /// <summary>The puzzles of a date, which may be left out for today's.</summary>
    public static IEnumerable<DailyDate> ParsePuzzles(string[] words, DateTime today)
    {
        var sizes = TakeSizes(ref words);
        var date = words.Length == 0 ? today
            : ParseDate(words[0]) ?? throw new FormatException($"\"{words[0]}\" is no date such as 2026-01-05.");
        return sizes.Select(size => new DailyDate(date, size));
    }

    /// <summary>Takes <c>--size</c> out of the words; without it regular puzzles are meant.</summary>
    public static ShowPuzzleGridType[] TakeSizes(ref string[] words)
    {
        var sizes = Enum.GetValues<ShowPuzzleGridType>();
        var name = ToolOptions.Take(ref words, "--size") ?? nameof(ShowPuzzleGridType.regular);
        return name == "all" ? sizes
            : Array.FindAll(sizes, size => size.ToString() == name) is { Length: > 0 } found ? found
            : throw new FormatException($"\"{name}\" is no size; there are {string.Join(", ", sizes)} and all.");
    }
}
