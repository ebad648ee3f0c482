/*
 * Checks puzzles for faults, prints each and counts them; any fault makes the exit code 1. Run
 * gathers puzzles either from the archives of all sizes, together with the checker's list, or from
 * the given files, and passes them size by size to Faults.
 */
using LocalBackend.Puzzles;
using LocalBackend.Puzzles.Making;

namespace Tools.Puzzles;

/// <summary>Looks for everything that a puzzle may not have: in single files, or in the list of answers and the whole
/// shelf.</summary>
public static class CheckCommand
{
    public static readonly ToolCommand Command = new(
        "check", "[FILES or --all]", "each fault with its date, word and reason", Run);

    private static int Run(string[] args)
    {
        var checker = new PuzzleChecker(new Material(PuzzleFolder.Source));
        // Files are sorted into sizes by their width, and an unknown width is checked as regular.
        // Ordering by date makes the sequence independent of that of the arguments.
        var faults = args is [] or ["--all"]
            ? checker.CheckList().Concat(PuzzleSize.All.SelectMany(size =>
                Faults(checker, size, PuzzleArchive.ReadAll(PuzzleFolder.Daily, size))))
            : args.Select(path => DailyPuzzle.FromJson(File.ReadAllBytes(path)))
                .GroupBy(puzzle => Array.Find(PuzzleSize.All, size => size.Side == puzzle.Width) ?? PuzzleSize.Regular)
                .SelectMany(group => Faults(checker, group.Key, group.OrderBy(puzzle => puzzle.Date)));

        var count = 0;
        // The query runs only as this loop draws from it, so the heading that Faults writes comes
        // right before the faults of its size.
        foreach (var fault in faults)
        {
            Console.WriteLine(fault);
            count++;
        }
        Console.WriteLine($"{count} faults");
        return count == 0 ? 0 : 1;
    }

    private static IEnumerable<string> Faults(PuzzleChecker checker, PuzzleSize size, IEnumerable<DailyPuzzle> puzzles)
    {
        // Held in an array because it is used twice; the files would otherwise be read again.
        var all = puzzles.ToArray();
        Console.WriteLine($"{all.Length} {size} puzzles");
        return checker.Check(size, all).Select(fault => $"{fault.Date:yyyy-MM-dd} {size}: {fault.Fault}");
    }
}
