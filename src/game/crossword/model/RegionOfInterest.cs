/*
 * Narrows play to a pivot entry and those that cross it or to which its clue leads. The
 * constructor works out the entries once and keeps them in two orders, along with the set of their
 * squares; nothing replaces these later. Moving by entry follows the geometric order, while moving
 * by square lets the caller choose, and both leave the search to Find.
 */
namespace Tqv.Game.Core.Models;

public enum RoiKind
{
    None = 0,

    /// <summary>The pivot and all entries that cross it.</summary>
    IntersectingEntries = 1,

    /// <summary>The pivot and all entries to which its clue leads.</summary>
    RelatedEntries = 2,
}

/// <summary>The order of the squares in a region.</summary>
public enum SequenceOrder
{
    None = 0,

    /// <summary>The pivot, then its crossing entries along the pivot.</summary>
    Geometric = 1,

    /// <summary>By clue, Across before Down.</summary>
    Numerical = 2,
}

/// <summary>One entry and those tied to it, to which play can be narrowed.</summary>
public sealed class RegionOfInterest
{
    private readonly EntryOrder geometric;
    private readonly EntryOrder numerical;
    private readonly HashSet<GridCell> cells;

    public RegionOfInterest(RoiKind kind, GridEntry pivotEntry)
    {
        Kind = kind;
        PivotEntry = pivotEntry;
        // None or an unknown kind gives an empty region, without even the pivot. Related entries
        // are sorted here already, so for them both orders are the same.
        IEnumerable<GridEntry> entries = kind switch
        {
            RoiKind.IntersectingEntries => [pivotEntry, .. GetCrossingEntries(pivotEntry)],
            RoiKind.RelatedEntries => [.. pivotEntry.ReachableReferences.Append(pivotEntry).Order()],
            _ => [],
        };
        geometric = new(entries);
        numerical = new(entries.Order());
        // A set, because the pivot shares a square with each crossing entry: a pivot of five
        // squares with five crossing entries of five has 30 squares counted by entry, but 25 here.
        cells = [.. entries.SelectMany(entry => entry.Cells)];
    }

    public RoiKind Kind { get; }

    public GridEntry PivotEntry { get; }

    public GridEntry[] Entries => [.. geometric.Entries];

    public GridCell[] CellSet => [.. cells];

    public bool ContainsEntry(GridEntry entry) => geometric.Entries.Contains(entry);

    public bool ContainsCell(GridCell cell) => cells.Contains(cell);

    public GridEntry? GetSequenceEntry(GridEntry currentEntry, SequenceDirection navigationDirection,
        Predicate<GridEntry>? predicate) => geometric.Entries.Find(currentEntry, navigationDirection, predicate);

    public GridEntry? GetNextEntry(GridEntry currentEntry, Predicate<GridEntry>? predicate) =>
        GetSequenceEntry(currentEntry, SequenceDirection.Next, predicate);

    public GridEntry? GetPreviousEntry(GridEntry currentEntry, Predicate<GridEntry>? predicate) =>
        GetSequenceEntry(currentEntry, SequenceDirection.Previous, predicate);

    /// <summary>
    /// Every order but Geometric, None included, means the numerical one.
    /// </summary>
    public GridVector? GetSequenceVector(GridVector startVector, SequenceDirection navigationDirection,
        SequenceOrder navigationOrder, Predicate<GridVector>? predicate) =>
        (navigationOrder == SequenceOrder.Geometric ? geometric : numerical)
        .Vectors.Find(startVector, navigationDirection, predicate);

    /// <summary>
    /// Kind and pivot are enough, since the constructor derives the entries from them.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is RegionOfInterest other && other.Kind == Kind && other.PivotEntry.Equals(PivotEntry);

    public override int GetHashCode() => PivotEntry.GridAddress.GetHashCode() | ((int)Kind << 24);

    private static IEnumerable<GridEntry> GetCrossingEntries(GridEntry pivot)
    {
        var direction = pivot.Direction == GridDirection.Across ? GridDirection.Down : GridDirection.Across;
        // A square without an entry in the other direction gives null, which OfType drops.
        return pivot.Cells.Select(cell => cell.GetEntry(direction)).OfType<GridEntry>();
    }
}
