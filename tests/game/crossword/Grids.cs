using Tqv.Game.Core.Models;

namespace Tqv.Tests.Crossword;

/// <summary>Small puzzles written as rows, with "." for black squares.</summary>
internal static class Grids
{
    public static Puzzle Create(params string[] rows)
    {
        var grid = new GridCell?[rows.Length, rows[0].Length];
        for (var row = 0; row < rows.Length; row++)
        for (var column = 0; column < rows[row].Length; column++)
            if (rows[row][column] is not '.' and var solution)
                grid[row, column] = new GridCell(row, column, solution, null, false);
        return new Puzzle(new PuzzleDescription(), grid);
    }

    public static GridCell At(this Puzzle puzzle, int row, int column) => puzzle.Grid[row, column]!;

    public static GridEntry Entry(this Puzzle puzzle, int number, GridDirection direction) =>
        puzzle.GetEntry(new ClueVector(number, direction))!;

    /// <summary>What stands in the squares, row by row, with "-" for empty ones and "." for black ones.</summary>
    public static string Responses(this Puzzle puzzle) => string.Join(' ', Enumerable.Range(0, puzzle.Height)
        .Select(row => string.Concat(Enumerable.Range(0, puzzle.Width)
            .Select(column => puzzle.Grid[row, column] is { } cell ? cell.Response ?? "-" : "."))));
}
