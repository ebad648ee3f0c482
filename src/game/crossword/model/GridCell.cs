using System.Drawing;
using System.Text;

namespace Tqv.Game.Core.Models;

/// <summary>What the player, or a reveal, has done to a square.</summary>
public readonly record struct GridCellMemento(string? Response, bool IsChecked, bool IsRevealed, bool IsPencil);

/// <summary>What a square counts as when a puzzle's progress is added up.</summary>
internal enum CellFill { Empty, Correct, Incorrect, Revealed }

/// <summary>A white square; a black one has no object.</summary>
public sealed class GridCell
{
    private GridEntry? acrossEntry;
    private GridEntry? downEntry;
    private GridCellMemento play;
    private int[]? tally;

    public GridCell(int row, int column, char solution, string? solutionRebus, bool isCircled)
        : this(row, column, solution, solutionRebus, isCircled, null, false, false, false) { }

    /// <summary>Takes every value as it is, so a revealed square keeps the response it was saved with.</summary>
    public GridCell(int row, int column, char solution, string? solutionRebus, bool isCircled,
        string? response, bool isChecked, bool isRevealed, bool isPencil)
    {
        Location = new Point(column, row);
        Solution = solution;
        SolutionRebus = solutionRebus ?? "";
        Circled = isCircled;
        play = new GridCellMemento(response, isChecked, isRevealed, isPencil);
    }

    public Point Location { get; }

    public int Row => Location.Y;

    public int Column => Location.X;

    /// <summary>The letter that belongs here; "?" when nobody knows it.</summary>
    public char Solution
    {
        get;
        set
        {
            Count(-1);
            field = value;
            Count(1);
        }
    }

    /// <summary>The whole answer of a square that holds several letters, else empty.</summary>
    public string SolutionRebus { get; }

    public bool Circled { get; }

    /// <summary>What stands in the square, in upper case. A revealed square can't be written on.</summary>
    public string? Response
    {
        get => play.Response;
        set
        {
            if (!IsRevealed)
                Memento = play with { Response = value?.ToUpperInvariant() };
        }
    }

    /// <summary>Marked when wrong. A revealed square is never wrong and takes no mark.</summary>
    public bool IsChecked
    {
        get => play.IsChecked;
        set
        {
            if (!IsRevealed)
                Memento = play with { IsChecked = value };
        }
    }

    /// <summary>The game itself has written the solution here. Taking that back empties the square.</summary>
    public bool IsRevealed
    {
        get => play.IsRevealed;
        set => Memento = value
            ? new GridCellMemento(FullSolution, false, true, false)
            : play with { Response = null, IsRevealed = false };
    }

    public bool IsPencil
    {
        get => play.IsPencil;
        set => Memento = play with { IsPencil = value };
    }

    /// <summary>Writing it sets all marks as they were, whatever stands in the square now.</summary>
    public GridCellMemento Memento
    {
        get => play;
        set
        {
            Count(-1);
            play = value;
            Count(1);
        }
    }

    public bool IsEmpty => string.IsNullOrEmpty(Response);

    /// <summary>Only the first letter counts, also where several belong.</summary>
    public bool IsCorrect => !IsEmpty && Response![0] == Solution;

    public bool NeedsResponse => IsEmpty || (IsChecked && !IsCorrect);

    /// <summary>The list that holds only this square, for all who tell that it changed.</summary>
    internal GridCell[] Alone => field ??= [this];

    internal string FullSolution => SolutionRebus.Length > 0 ? SolutionRebus : Solution.ToString();

    private CellFill Fill =>
        IsRevealed ? CellFill.Revealed
        : IsEmpty ? CellFill.Empty
        : IsCorrect ? CellFill.Correct
        : CellFill.Incorrect;

    public static bool CellIsEmpty(GridCell cell) => cell.IsEmpty;

    public static bool CellNeedsResponse(GridCell cell) => cell.NeedsResponse;

    public GridEntry? GetEntry(GridDirection direction) => direction switch
    {
        GridDirection.Across => acrossEntry,
        GridDirection.Down => downEntry,
        _ => null,
    };

    public void Clear(bool uncheck) => Memento = new GridCellMemento(null, IsChecked && !uncheck, false, false);

    /// <summary>Takes over the better answer of the same square in another copy of the grid.</summary>
    public void Merge(GridCell other, bool otherHasPrecedence)
    {
        if (IsRevealed || other.IsRevealed)
        {
            IsRevealed = true;
            return;
        }

        var (preferred, second) = otherHasPrecedence ? (other, this) : (this, other);
        var source = preferred.IsCorrect ? preferred
            : second.IsCorrect ? second
            : preferred.IsEmpty ? second
            : preferred;
        Memento = source.IsEmpty ? default : source.Memento;
    }

    /// <summary>Takes over the server's letter unless the one here is right; the codes "3" and "4" stand for a revealed
    /// square.</summary>
    public void BackendMerge(char otherCellOccupent, char otherCellStatus)
    {
        if (otherCellStatus is '3' or '4' || IsRevealed)
            IsRevealed = true;
        else if (!IsCorrect && char.IsLetter(otherCellOccupent))
            Response = otherCellOccupent.ToString();
    }

    /// <summary>Writes the square's part of a saved grid.</summary>
    public void PackCell(Stream stream, Encoding encoding) => SavedCell.Write(this, stream, encoding);

    /// <summary>The smallest rectangle around the cells, in squares.</summary>
    public static Rectangle GetLogicalBoundingBox(IEnumerable<GridCell> cells, int cellCount) =>
        GetLogicalBoundingBox([.. cells.Take(cellCount)]);

    public static Rectangle GetLogicalBoundingBox(GridCell[] cells) => cells.Length == 0
        ? Rectangle.Empty
        : Rectangle.FromLTRB(cells.Min(cell => cell.Column), cells.Min(cell => cell.Row),
            cells.Max(cell => cell.Column) + 1, cells.Max(cell => cell.Row) + 1);

    public static RectangleF GetActualBoundingBox(GridCell[] cells, float cellSize)
    {
        var box = GetLogicalBoundingBox(cells);
        return new RectangleF(box.X * cellSize, box.Y * cellSize, box.Width * cellSize, box.Height * cellSize);
    }

    /// <summary>Equal squares lie at the same place.</summary>
    public override bool Equals(object? obj) => obj is GridCell other && other.Location == Location;

    public override int GetHashCode() => Location.GetHashCode();

    public override string ToString() => Location.ToString();

    internal void AssignEntry(GridEntry entry)
    {
        switch (entry.Direction)
        {
            case GridDirection.Across:
                acrossEntry = entry;
                break;
            case GridDirection.Down:
                downEntry = entry;
                break;
            default:
                throw new ArgumentException($"Unsupported GridDirection: {entry.Direction}");
        }
    }

    /// <summary>Keeps the square's place in its puzzle's tally right from now on, so that nobody has to count squares
    /// after a letter.</summary>
    internal void CountIn(int[] puzzleTally)
    {
        tally = puzzleTally;
        Count(1);
    }

    private void Count(int change)
    {
        if (tally is not null)
            tally[(int)Fill] += change;
    }
}
