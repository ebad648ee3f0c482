using System.Drawing;
using System.Globalization;
using System.Text;

namespace Tqv.Game.Core.Models;

/// <summary>A crossword: its squares, and the entries and clue numbers that follow from their shape. That never
/// changes, only what stands in the squares does.</summary>
public sealed partial class Puzzle
{
    private readonly GridCell[] allCells;
    private readonly int[] fills = new int[Enum.GetValues<CellFill>().Length];
    private readonly int[,] clueNumbers;
    private int totalClueInPuzzle = 1;

    /// <param name="grid">Rows and columns; a black square is null. The puzzle owns the cells from now on.</param>
    /// <param name="assembleEntries">Without entries there are no clues and no way to move through the grid.</param>
    public Puzzle(IPuzzleDescription description, GridCell?[,] grid, bool assembleEntries = true)
    {
        Description = description;
        Grid = grid;
        allCells = [.. grid.OfType<GridCell>()];
        foreach (var cell in allCells)
            cell.CountIn(fills);

        clueNumbers = new int[Height, Width];
        var entries = assembleEntries ? Assemble() : [];
        interleaved = new(entries);
        across = new(entries.Where(entry => entry.Direction == GridDirection.Across));
        down = new(entries.Where(entry => entry.Direction == GridDirection.Down));
        acrossDown = new([.. across.Entries, .. down.Entries]);
    }

    public IPuzzleDescription Description { get; set; }

    public int Width => Grid.GetLength(1);

    public int Height => Grid.GetLength(0);

    public Size Size => new(Width, Height);

    /// <summary>By row and column; a black square is null.</summary>
    public GridCell?[,] Grid { get; }

    /// <summary>The white squares, row by row.</summary>
    public IReadOnlyList<GridCell> Cells => allCells;

    public int WhiteCellCount => allCells.Length;

    public bool IsFilled => !Array.Exists(allCells, GridCell.CellIsEmpty);

    public bool HasSolution => Array.Exists(allCells, cell => cell.Solution != '?');

    /// <summary>More than half of the filled squares are checked.</summary>
    public bool IsChecked => AreMostlyChecked(allCells);

    /// <summary>The share of filled squares, right or wrong.</summary>
    public float CompletionRatio => (float)GetFilledCellCount(out _, out _, out _) / WhiteCellCount;

    /// <summary>0 only when nothing is filled, 100 only when everything is.</summary>
    public int CompletionPercent => ToPercent(CompletionRatio);

    public string CompletionPercentage => CompletionPercent.ToString(CultureInfo.InvariantCulture) + "%";

    /// <summary>One more than the highest clue number.</summary>
    public int GatTotalClueCount() => totalClueInPuzzle;

    /// <summary>0 where no entry begins.</summary>
    public int GetClueNumber(GridCell cell) => clueNumbers[cell.Row, cell.Column];

    /// <summary>Each filled square counts as one of the three.</summary>
    /// <returns>Their sum.</returns>
    public int GetFilledCellCount(out int correct, out int incorrect, out int revealed)
    {
        correct = fills[(int)CellFill.Correct];
        incorrect = fills[(int)CellFill.Incorrect];
        revealed = fills[(int)CellFill.Revealed];
        return correct + incorrect + revealed;
    }

    /// <summary>Takes over the better answers of another copy of this puzzle.</summary>
    /// <exception cref="ArgumentException">The grids have different shapes.</exception>
    public void Merge(Puzzle other, bool otherHasPrecedence)
    {
        if (other.Size != Size)
            throw new ArgumentException("Puzzle grid size mismatch");
        if (other.GetGridStructure() != GetGridStructure())
            throw new ArgumentException("Puzzle grid structure mismatch");
        for (var i = 0; i < allCells.Length; i++)
            allCells[i].Merge(other.allCells[i], otherHasPrecedence);
    }

    /// <summary>A line for each row, with "#" for black squares.</summary>
    public string GetGridString(bool showSolution)
    {
        var text = new StringBuilder();
        for (var row = 0; row < Height; row++)
        {
            for (var column = 0; column < Width; column++)
                text.Append(Grid[row, column] is not { } cell ? '#' : showSolution ? cell.Solution : '-');
            text.Append('\n');
        }
        return text.ToString();
    }

    public string GetGridStructure() => GetGridString(false);

    public string GetGridSolution() => GetGridString(true);

    /// <summary>Tells in what two puzzles differ, a line for each difference.</summary>
    public static void Diff(Puzzle puzzle1, Puzzle puzzle2, List<string> diffs)
    {
        PuzzleDescription.Diff(puzzle1.Description, puzzle2.Description, diffs);
        if (puzzle1.Size != puzzle2.Size)
            Differences.Add(diffs, "Grid size", puzzle1.Size, puzzle2.Size);
        else if (puzzle1.GetGridStructure() != puzzle2.GetGridStructure())
            diffs.Add("Grid structures differ.");
        else if (puzzle1.EntriesCount != puzzle2.EntriesCount)
            Differences.Add(diffs, "Entry count mismatch", puzzle1.EntriesCount, puzzle2.EntriesCount);
        else
            foreach (var (entry1, entry2) in puzzle1.EntriesAcrossDown.Zip(puzzle2.EntriesAcrossDown))
            {
                var key = $"{entry1.ClueNumber}{entry1.Direction.ToString()[0]}";
                Differences.Add(diffs, $"{key} solution", entry1.Solution, entry2.Solution);
                Differences.Add(diffs, $"{key} clue", entry1.Clue, entry2.Clue);
            }
    }

    /// <summary>A share as whole percent, where only nothing is 0 and only everything is 100.</summary>
    internal static int ToPercent(float ratio)
    {
        var percent = ratio * 100;
        return (int)(percent < 1 ? MathF.Ceiling(percent)
            : percent > 99 ? MathF.Floor(percent)
            : Math.Round((double)percent));
    }

    /// <summary>More than half of those that are filled.</summary>
    internal static bool AreMostlyChecked(GridCell[] cells)
    {
        int filled = 0, isChecked = 0;
        foreach (var cell in cells)
        {
            if (cell.IsEmpty)
                continue;
            filled++;
            if (cell.IsChecked)
                isChecked++;
        }
        return isChecked * 2 > filled;
    }

    /// <summary>Null for a black square and outside of the grid.</summary>
    internal GridCell? FindCell(Point at) =>
        at.X >= 0 && at.X < Width && at.Y >= 0 && at.Y < Height ? Grid[at.Y, at.X] : null;

    /// <summary>Finds and numbers the entries, in the order of their numbers.</summary>
    private List<GridEntry> Assemble()
    {
        var entries = new List<GridEntry>();
        foreach (var cell in allCells)
        {
            var count = entries.Count;
            if (IsStart(cell, new Size(1, 0)))
                entries.Add(new GridEntry(cell.Location, GridDirection.Across, totalClueInPuzzle));
            if (IsStart(cell, new Size(0, 1)))
                entries.Add(new GridEntry(cell.Location, GridDirection.Down, totalClueInPuzzle));
            if (entries.Count > count)
                clueNumbers[cell.Row, cell.Column] = totalClueInPuzzle++;
        }
        foreach (var entry in entries)
            entry.AssignCells(this);
        return entries;
    }

    private bool IsStart(GridCell cell, Size step) =>
        FindCell(cell.Location - step) is null && FindCell(cell.Location + step) is not null;
}
