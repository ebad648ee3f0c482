/*
 * Keeps the selected square and entry, together with the ones before them, and moves them by
 * picking, stepping or turning. The public operations work out a target entry and square and pass
 * them to Select, which compares, records the old values and reports what changed. Callers that
 * also change squares pass fireEvent as false and put the returned flags into their own single
 * event. A puzzle must be bound first, since SelectedCell throws without one.
 */
using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.Controllers;

/// <summary>What an operation did to the selection.</summary>
[Flags]
public enum SelectionChange
{
    None = 0,
    Cell = 1,
    Entry = 2,
    Both = Cell | Entry,
}

// The selection: a square and one of its entries. Every operation answers what it changed. What the region of interest
// refuses changes nothing and raises no event.
public partial class PuzzleController
{
    private GridCell? selectedCell;

    public GridCell SelectedCell => selectedCell ?? throw NoPuzzle();

    /// <summary>
    /// Changes only when the square does, independently of LastSelectedEntry: moving along an entry
    /// renews this one, turning on the spot renews the other.
    /// </summary>
    public GridCell? LastSelectedCell { get; private set; }

    /// <summary>Null on a square that belongs to no entry.</summary>
    public GridEntry? SelectedEntry { get; private set; }

    public GridEntry? LastSelectedEntry { get; private set; }

    public GridDirection Direction => SelectedEntry?.Direction ?? GridDirection.None;

    public GridVector Selection => new(SelectedCell.Location, Direction);

    /// <summary>The entry that crosses the selected one at the selected square.</summary>
    public GridEntry? OppositeEntry => GetCrossingEntry(SelectedCell, SelectedEntry);

    public GridEntry? LastOppositeEntry => GetCrossingEntry(LastSelectedCell, LastSelectedEntry);

    public static GridDirection OppositeDirection(GridDirection direction) => direction switch
    {
        GridDirection.Across => GridDirection.Down,
        GridDirection.Down => GridDirection.Across,
        _ => GridDirection.None,
    };

    /// <summary>Keeps the direction if the square has an entry there. Picking the selected square turns it.</summary>
    public SelectionChange PickCell(GridCell cell, bool fireEvent = true,
        GridDirection forcedDirection = GridDirection.None)
    {
        if (cell == SelectedCell)
            return ToggleDirection(fireEvent);

        // A forced direction wins, then the current one, then Across when no entry is selected.
        var direction = forcedDirection != GridDirection.None ? forcedDirection
            : SelectedEntry?.Direction ?? GridDirection.Across;
        // If Down is wanted but the square has only an Across entry, the Across entry is taken.
        var entry = FindEntry(cell, direction) ?? FindEntry(cell, OppositeDirection(direction));
        // Without a region of interest a square that has no entry can still be selected, leaving
        // SelectedEntry null; within a region it is refused.
        return entry is null && RegionOfInterest is not null ? SelectionChange.None : Select(entry, cell, fireEvent);
    }

    /// <summary>
    /// A square with no crossing entry to turn to leaves the selection alone and raises no event.
    /// </summary>
    public SelectionChange ToggleDirection(bool fireEvent = true) =>
        FindEntry(SelectedCell, OppositeDirection(Direction)) is { } entry
            ? Select(entry, SelectedCell, fireEvent)
            : SelectionChange.None;

    /// <summary>
    /// Within a region of interest its pivot entry takes the place of the puzzle's first one.
    /// </summary>
    public SelectionChange PickFirstEntry(bool fireEvent = true) =>
        PickEntry(RegionOfInterest?.PivotEntry ?? Puzzle.GetFirstEntry(), skipCompletedCells: false, fireEvent);

    /// <param name="skipCompletedCells">Begin at the first square that needs a response, if there is one.</param>
    public SelectionChange PickEntry(GridEntry entry, bool skipCompletedCells, bool fireEvent = true) =>
        PickEntry(entry, skipCompletedCells ? entry.FindCell(GridCell.CellNeedsResponse) : null, fireEvent);

    /// <param name="cellToSelect">A square of the entry; otherwise its first one is taken.</param>
    public SelectionChange PickEntry(GridEntry entry, GridCell? cellToSelect, bool fireEvent = true) =>
        RegionOfInterest?.ContainsEntry(entry) == false
            ? SelectionChange.None
            : Select(entry, GridEntry.ContainsCell(entry, cellToSelect) ? cellToSelect! : entry.Cells[0], fireEvent);

    public SelectionChange PickNextVector(SequenceNavigationStyle navigationStyle, SequenceOrder navigationOrder,
        bool withinSelectedEntry, bool skipCompleted) =>
        PickSequenceVector(SequenceDirection.Next, navigationStyle, navigationOrder, withinSelectedEntry,
            skipCompleted);

    public SelectionChange PickPreviousVector(SequenceNavigationStyle navigationStyle, SequenceOrder navigationOrder,
        bool withinSelectedEntry, bool skipCompleted) =>
        PickSequenceVector(SequenceDirection.Previous, navigationStyle, navigationOrder, withinSelectedEntry,
            skipCompleted);

    /// <summary>
    /// The origin must be the location of a square in this puzzle, because the result of the lookup
    /// is used without a null check.
    /// </summary>
    public SelectionChange PickVector(GridVector vector, bool fireEvent = true)
    {
        var cell = Puzzle.FindCell(vector.Origin)!;
        return Select(cell.GetEntry(vector.Direction), cell, fireEvent);
    }

    public bool VectorNeedsResponse(GridVector vector) => Puzzle.FindCell(vector.Origin)!.NeedsResponse;

    public void MoveUp() => Move(SequenceDirection.Previous, GridDirection.Down);

    public void MoveDown() => Move(SequenceDirection.Next, GridDirection.Down);

    public void MoveLeft() => Move(SequenceDirection.Previous, GridDirection.Across);

    public void MoveRight() => Move(SequenceDirection.Next, GridDirection.Across);

    private static GridEntry? GetCrossingEntry(GridCell? cell, GridEntry? entry) =>
        entry is null ? null : cell?.GetEntry(OppositeDirection(entry.Direction));

    /// <summary>
    /// The grid direction is only the axis of travel. PickCell keeps the direction of the
    /// selection, so moving down from an Across entry lands on the Across entry of the new square
    /// if it has one that may be picked.
    /// </summary>
    private void Move(SequenceDirection navigationDirection, GridDirection gridDirection)
    {
        if (Puzzle.GetSequenceCell(SelectedCell, navigationDirection, gridDirection, CanPickCell) is { } cell)
            PickCell(cell);
    }

    /// <param name="navigationStyle">The order without a region of interest.</param>
    /// <param name="navigationOrder">The order within one.</param>
    private SelectionChange PickSequenceVector(SequenceDirection navigationDirection,
        SequenceNavigationStyle navigationStyle, SequenceOrder navigationOrder, bool withinSelectedEntry,
        bool skipCompleted, bool fireEvent = true)
    {
        Predicate<GridVector>? predicate = skipCompleted ? VectorNeedsResponse : null;
        var target = RegionOfInterest is { } region
            ? region.GetSequenceVector(Selection, navigationDirection, navigationOrder, predicate)
            : Puzzle.GetSequenceVector(Selection, navigationDirection, navigationStyle, predicate);
        // The limit is applied after the search: when the next square lies in another entry, as it
        // may at the end of a word, the cursor stays put.
        return target is null || (withinSelectedEntry && Puzzle.GetEntry(target) != SelectedEntry)
            ? SelectionChange.None
            : PickVector(target, fireEvent);
    }

    /// <summary>
    /// Without a region the comparison is null against false, which is true, so no square is
    /// excluded.
    /// </summary>
    private bool CanPickCell(GridCell cell) => RegionOfInterest?.ContainsCell(cell) != false;

    /// <summary>The square's entry of that direction, unless the region of interest excludes it.</summary>
    private GridEntry? FindEntry(GridCell cell, GridDirection direction) =>
        cell.GetEntry(direction) is { } entry && RegionOfInterest?.ContainsEntry(entry) != false ? entry : null;

    private SelectionChange Select(GridEntry? entry, GridCell cell, bool fireEvent)
    {
        var change = SelectionChange.None;
        // The old value is kept only on a real change; selecting the same entry again would
        // otherwise overwrite LastSelectedEntry with the current one.
        if (entry != SelectedEntry)
        {
            (LastSelectedEntry, SelectedEntry) = (SelectedEntry, entry);
            change |= SelectionChange.Entry;
        }
        // Reads the field and not SelectedCell, which throws while nothing is selected, as during
        // the first pick in Initialize. If the entry changed too, the flags add up to 1 | 2 = 3,
        // which is Both.
        if (cell != selectedCell)
        {
            (LastSelectedCell, selectedCell) = (selectedCell, cell);
            change |= SelectionChange.Cell;
        }
        // With fireEvent set the event is raised even when the change is None. Otherwise
        // OnSelectionChanged is not called either, until the caller hands the result to
        // OnAppearanceChanged.
        if (fireEvent)
            OnAppearanceChanged(change);
        return change;
    }
}
