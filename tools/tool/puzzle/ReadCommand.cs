/*
 * Prints finished daily puzzles with their solutions, and looks up each answer in the editors'
 * list. Run reads all puzzles of the wanted sizes, chooses by date or at random, and gives each
 * chosen one to Show.
 */
using System.Globalization;
using LocalBackend.Puzzles;
using LocalBackend.Puzzles.Making;

namespace Tools.Puzzles;

/// <summary>Shows puzzles as an editor reads them: the filled grid, and each clue beside its answer.</summary>
public static class ReadCommand
{
    public static readonly ToolCommand Command = new(
        "read", "[DATE] [--size S] [--random N] [--seed S]", "grid and clues with answer, rank and theme", Run);

    private static int Run(string[] args)
    {
        // Each of these calls takes its option out of args, so they must all run before the first
        // word left is read as the date.
        var sizes = PuzzleFolder.TakeSizes(ref args);
        var count = ToolOptions.Take(ref args, "--random");
        var seed = ToolOptions.Take(ref args, "--seed") ?? "1";
        var all = sizes.SelectMany(size => PuzzleArchive.ReadAll(PuzzleFolder.Daily, size)).ToArray();
        DailyPuzzle[] chosen;
        if (count is not null)
        {
            // The same seed over the same puzzles gives the same choice, so a sample can be shown
            // again. A date is ignored here, and asking for 5 of 3 puzzles gives all 3.
            new Random(int.Parse(seed, CultureInfo.InvariantCulture)).Shuffle(all);
            chosen = all[..Math.Min(all.Length, int.Parse(count, CultureInfo.InvariantCulture))];
        }
        else
        {
            var date = PuzzleFolder.ParseDate(args is [var text, ..] ? text : "");
            chosen = Array.FindAll(all, puzzle => puzzle.Date == date);
        }

        var answers = new AnswerList(File.ReadLines(Path.Combine(PuzzleFolder.Source, "answers.tsv")));
        foreach (var puzzle in chosen)
            Show(puzzle, answers);
        // Nothing found is told by exit code 1 alone.
        return chosen.Length > 0 ? 0 : 1;
    }

    private static void Show(DailyPuzzle puzzle, AnswerList answers)
    {
        Console.WriteLine($"{puzzle.Date:yyyy-MM-dd} {puzzle.Title}, {puzzle.Width} x {puzzle.Height}");
        // The cells lie row by row: 25 cells of width 5 make five lines.
        foreach (var row in puzzle.Cells.Chunk(puzzle.Width))
            Console.WriteLine($"  {string.Join(' ', row)}");
        foreach (var (slot, text, clue) in puzzle.Entries())
        {
            // Null if the list lacks the answer; rank and themes then stay blank.
            var answer = answers.Find(text);
            Console.WriteLine($"{slot,-10} {text,-15} {answer?.Rank} {answer?.Themes,-3} {clue}");
        }
        Console.WriteLine();
    }
}
