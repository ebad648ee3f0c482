/*
 * Finds the project's root by climbing from the program's own directory, and derives from it the
 * folders and the shelf that the puzzle commands read. It also turns the words for sizes and dates
 * into the types that the puzzle library takes.
 */
using LocalBackend.Puzzles;

namespace Tools.Puzzles;

/// <summary>The folder that editors work in, not the copy beside this program.</summary>
public static class PuzzleFolder
{
    private static readonly string Puzzles = Path.Combine(FindRoot(), "content", "puzzles");

    public static string Source => Path.Combine(Puzzles, "source");

    public static string Daily => Path.Combine(Puzzles, "KD_DAILY");

    /// <summary>Where unfinished work may lie.</summary>
    public static string Work => Path.Combine(FindRoot(), "artifacts", "puzzles");

    public static PuzzleShelf Shelf => new(Puzzles, Work, TimeProvider.System, Console.Error.WriteLine);

    /// <summary>Takes <c>--size</c> out of the words; without it every size is meant.</summary>
    public static PuzzleSize[] TakeSizes(ref string[] words)
    {
        if (!words.Contains("--size"))
            return PuzzleSize.All;
        var names = DailyWords.TakeSizes(ref words).Select(size => size.ToString());
        // The two size types are matched by name. The result follows the order of PuzzleSize.All,
        // not that of the words.
        return Array.FindAll(PuzzleSize.All, size => names.Contains(size.Name));
    }

    public static DateOnly ParseDate(string word) => DateOnly.FromDateTime(DailyWords.ParseDate(word)
        ?? throw new FormatException($"\"{word}\" is no date such as 2026-01-05."));

    private static string FindRoot()
    {
        // From "/a/b/" the climb goes to "/a/b", "/a" and "/"; after the root the parent is null,
        // which ends the loop.
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, "Velloran.slnx")))
                return folder;
        }
        throw new DirectoryNotFoundException("The puzzles are made in the project's own folder, and it is not here.");
    }
}
