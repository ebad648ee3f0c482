/*
 * Prints a puzzle's grid and clues, from a file or from the project's shelf. Both ways end in the
 * same Load, which PlayCommand uses too, so a file is read by the game's own loader. Show then
 * draws the cells and lists the clues.
 */
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;

namespace Tools.Puzzles;

/// <summary>Shows a puzzle as a solver gets it.</summary>
public static class ShowCommand
{
    public static readonly ToolCommand Command = new(
        "show", "FILE|DATE [--size S] [--solution]", "grid and clues, or why the file is refused", Run);

    private static int Run(string[] args)
    {
        var sizes = DailyWords.TakeSizes(ref args);
        var withSolution = args.Contains("--solution");
        // The date is tried first, so a word that parses as one is never taken for a file name.
        // Sizes matter only for dates: one date with two sizes prints two puzzles.
        if (DailyWords.ParseDate(args[0]) is not { } date)
            Show(Load(File.ReadAllBytes(args[0])), withSolution);
        else
            foreach (var size in sizes)
                Show(Load(Find(new DailyDate(date, size))), withSolution);
        return 0;
    }

    /// <exception cref="FormatException">The puzzle can't be played; the message tells why.</exception>
    internal static Puzzle Load(byte[] document) =>
        new JsonPuzzleLoader(DailyPuzzleAgent.Moniker) { Data = document }.LoadPuzzle(0);

    /// <summary>
    /// The shelf is asked by the stored date, which tells the size as well as the day; the message
    /// names the two apart.
    /// </summary>
    private static byte[] Find(DailyDate date) =>
        PuzzleFolder.Shelf.Find(DateOnly.FromDateTime(date.Stored))
        ?? throw new FileNotFoundException($"There is no {date.Size} puzzle of {date.Real:yyyy-MM-dd}.");

    private static void Show(Puzzle puzzle, bool withSolution)
    {
        Console.WriteLine($"{puzzle.Description.Title}, {puzzle.Description.Published:yyyy-MM-dd}");
        Console.WriteLine();
        for (var row = 0; row < puzzle.Height; row++)
            Console.WriteLine(string.Concat(Enumerable.Range(0, puzzle.Width)
                .Select(column => Draw(puzzle, puzzle.Grid[row, column], withSolution))));
        List("Across", puzzle.AcrossEntries);
        List("Down", puzzle.DownEntries);
        Console.WriteLine();
    }

    /// <summary>The clue number if there is one, and the letter, in brackets if it is circled.</summary>
    private static string Draw(Puzzle puzzle, GridCell? cell, bool withSolution)
    {
        // Each form is five characters wide, which keeps the columns in line: "  ## " for a black
        // square, "12(A)" for a circled cell, " 7 _ " for a plain one without its solution.
        if (cell is null)
            return "  ## ";
        // A clue number of 0 or less means that no entry starts here, and leaves two spaces.
        var number = puzzle.GetClueNumber(cell) is > 0 and var found ? found.ToString() : "";
        var letter = withSolution ? cell.Solution : '_';
        return cell.Circled ? $"{number,2}({letter})" : $"{number,2} {letter} ";
    }

    private static void List(string title, IEnumerable<GridEntry> entries)
    {
        Console.WriteLine();
        Console.WriteLine(title);
        foreach (var entry in entries)
            Console.WriteLine($"{entry.ClueNumber,3} {entry.Clue} ({entry.Length})");
    }
}
