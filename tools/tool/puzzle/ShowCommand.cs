using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;

namespace Tools.Puzzles;

/// <summary>Shows a puzzle as a solver gets it.</summary>
public static class ShowCommand
{
    public static readonly ToolCommand Command = new(
        "show", "FILE [--solution]", "grid with clue numbers and the clues, or why the file is refused", Run);

    private static int Run(string[] args)
    {
        var puzzle = Load(args[0]);
        Console.WriteLine($"{puzzle.Description.Title}, {puzzle.Description.Published:yyyy-MM-dd}");
        Console.WriteLine();
        for (var row = 0; row < puzzle.Height; row++)
            Console.WriteLine(string.Concat(Enumerable.Range(0, puzzle.Width)
                .Select(column => Draw(puzzle, puzzle.Grid[row, column], args.Contains("--solution")))));
        List("Across", puzzle.AcrossEntries);
        List("Down", puzzle.DownEntries);
        return 0;
    }

    internal static Puzzle Load(string file) =>
        new JsonPuzzleLoader(DailyPuzzleAgent.Moniker) { Data = File.ReadAllBytes(file) }.LoadPuzzle(0);

    /// <summary>The clue number if there is one, and the letter; a circled square is in brackets.</summary>
    private static string Draw(Puzzle puzzle, GridCell? cell, bool withSolution)
    {
        if (cell is null)
            return "  ## ";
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
