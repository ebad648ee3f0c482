/*
 * Writes, clears and checks the squares of the bound puzzle, one at a time, by entry or all
 * together. An operation changes its squares first, then moves the selection without an event if
 * asked to, and last calls OnAppearanceChanged once with both results. That call also raises
 * CorrectnessChanged when it is given squares and the puzzle is not completed, so the array passed
 * decides whether the counts are told anew. Operations on an entry do nothing while none is
 * selected.
 */
using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.Controllers;

/// <summary>What is checked as soon as it is entered.</summary>
public enum AutoCheckStyle
{
    Off = 0,
    MistakesOnly = 1,
    AllCells = 2,
}

// What is entered, cleared and checked.
public partial class PuzzleController
{
    private const string InvalidShare = "percentComplete must be in [0..1]";

    public void EnterResponse(string response, AutoCheckStyle autoCheck) => EnterResponse(response,
        SequenceNavigationStyle.None, SequenceOrder.None, stayWithinSelectedEntry: false, skipCompleted: false,
        autoCheck);

    /// <summary>Writes into the selected square and goes on in the given way.</summary>
    public void EnterResponse(string response, SequenceNavigationStyle pickNextVector, SequenceOrder navigationOrder,
        bool stayWithinSelectedEntry, bool skipCompleted, AutoCheckStyle autoCheck)
    {
        // Held in a local because the step to the next square changes SelectedCell, and the event
        // has to name the square that was written.
        var cell = SelectedCell;
        // Compared before the writes below, which would make both sides equal.
        var isChanged = cell.Response != response || cell.IsPencil != UsePencil;
        cell.Response = response;
        cell.IsPencil = UsePencil;
        // Has to follow the write, since it judges the new letter. MistakesOnly marks a wrong
        // letter and takes the mark off a right one; Off leaves the mark as it was.
        if (autoCheck != AutoCheckStyle.Off)
            cell.IsChecked = autoCheck == AutoCheckStyle.AllCells || !cell.IsCorrect;

        var selectionChange = pickNextVector == SequenceNavigationStyle.None
            ? SelectionChange.None
            : PickSequenceVector(SequenceDirection.Next, pickNextVector, navigationOrder, stayWithinSelectedEntry,
                skipCompleted, fireEvent: false);
        // An unchanged square is left out, so retyping the same letter moves the cursor without
        // raising CorrectnessChanged.
        OnAppearanceChanged(selectionChange, isChanged ? cell.Alone : []);
    }

    /// <summary>Solves the whole puzzle.</summary>
    public void EnterAllResponses(int? secondsElapsed = null) => EnterSomeResponses(1, secondsElapsed, fireEvent: true);

    /// <summary>Solves the first squares.</summary>
    /// <param name="percentComplete">Their share, from 0 to 1.</param>
    public void EnterSomeResponses(double percentComplete, int? secondsElapsed, bool fireEvent)
    {
        // The negated range refuses NaN as well, because every comparison with NaN is false and a
        // test for values outside the range would let it pass.
        if (percentComplete is not (>= 0 and <= 1))
            throw new ArgumentException(InvalidShare);

        TimerElapsed = secondsElapsed ?? TimerElapsed;
        // The cast drops the fraction: 0.5 of 25 squares is 12.5, so the first 12 are solved.
        GridCell[] cells = [.. Puzzle.Cells.Take((int)(Puzzle.WhiteCellCount * percentComplete))];
        foreach (var cell in cells)
            cell.Response = cell.FullSolution;
        if (fireEvent)
            OnAppearanceChanged(SelectionChange.None, cells);
    }

    /// <summary>Takes over the letters of the server's record; what is empty there stays as it is.</summary>
    public void EnterLocalGridData(PuzzleData? syncData, bool fireEvent)
    {
        if (syncData is null)
            return;
        if (syncData.percent_complete is < 0 or > 100)
            throw new ArgumentException(InvalidShare);

        var (occupants, stati) = (syncData.grid_data ?? "", syncData.status_bits ?? "");
        var cells = new List<GridCell>();
        // Stops at the shorter of record and puzzle, so a null or empty record writes nothing and
        // surplus letters are ignored.
        for (var i = 0; i < Math.Min(occupants.Length, Puzzle.WhiteCellCount); i++)
        {
            // A dash leaves the square alone: "A-C" writes squares 0 and 2 and keeps whatever
            // stands in square 1.
            if (occupants[i] == '-')
                continue;
            var cell = Puzzle.Cells[i];
            cell.Response = occupants[i].ToString();
            // The statuses may be fewer than the letters; a square beyond their end gets its
            // letter only.
            if (i < stati.Length && stati[i] == '3')
                cell.IsRevealed = true;
            cells.Add(cell);
        }
        if (fireEvent)
            OnAppearanceChanged(SelectionChange.None, [.. cells]);
    }

    /// <param name="cellOccupants">A letter for each white square.</param>
    /// <param name="cellStati">A status for each white square.</param>
    public void BackendMerge(string cellOccupants, string cellStati)
    {
        // Both lengths are checked before the loop, so a bad argument throws with the grid still
        // untouched.
        CheckLength(cellOccupants, nameof(cellOccupants));
        CheckLength(cellStati, nameof(cellStati));
        for (var i = 0; i < cellOccupants.Length; i++)
            Puzzle.Cells[i].BackendMerge(cellOccupants[i], cellStati[i]);
        OnAppearanceChanged(SelectionChange.None, [.. Puzzle.Cells]);
    }

    /// <param name="cellOccupants">A letter for each white square.</param>
    public void ReplaceGrid(string cellOccupants)
    {
        CheckLength(cellOccupants, nameof(cellOccupants));
        var cells = new List<GridCell>();
        foreach (var (cell, occupant) in Puzzle.Cells.Zip(cellOccupants))
        {
            // Squares that already hold the letter are neither written nor reported; if all match,
            // the event carries no squares and CorrectnessChanged stays silent.
            if (cell.Response == occupant.ToString())
                continue;
            cell.Response = occupant.ToString();
            cells.Add(cell);
        }
        OnAppearanceChanged(SelectionChange.None, [.. cells]);
    }

    public void ClearGrid(bool selectFirstEntry, bool uncheck)
    {
        foreach (var cell in Puzzle.Cells)
            cell.Clear(uncheck);
        // The selection moves silently here, so that listeners get one event with the move and the
        // squares together.
        OnAppearanceChanged(selectFirstEntry ? PickFirstEntry(fireEvent: false) : SelectionChange.None,
            [.. Puzzle.Cells]);
    }

    public void ClearGridMistakes(bool uncheck) =>
        OnAppearanceChanged(SelectionChange.None, ClearMistakes(Puzzle.Cells, uncheck));

    /// <param name="respectIntersecting">Spares the squares of completed crossing entries.</param>
    public void ClearEntry(bool respectIntersecting, bool selectFirstCell, bool uncheck)
    {
        if (SelectedEntry is not { } entry)
            return;
        // A square without a crossing entry is cleared even when crossings are respected, because
        // null also differs from true.
        foreach (var cell in entry.Cells)
            if (!respectIntersecting || GetCrossingEntry(cell, entry)?.IsCompleted != true)
                cell.Clear(uncheck);
        OnAppearanceChanged(selectFirstCell ? Select(entry, entry.Cells[0], fireEvent: false) : SelectionChange.None,
            entry.Cells);
    }

    public void ClearEntryMistakes(bool selectFirstMistake, bool uncheck)
    {
        if (SelectedEntry is not { } entry)
            return;
        // The mistakes come back in the entry's order, so the first element is the one nearest its
        // start.
        var cells = ClearMistakes(entry.Cells, uncheck);
        OnAppearanceChanged(selectFirstMistake && cells.Length > 0
            ? Select(entry, cells[0], fireEvent: false)
            : SelectionChange.None, cells);
    }

    /// <summary>Takes back what <see cref="ClearEntry"/> did.</summary>
    public void UnclearEntry(GridCellMemento[] cellStates)
    {
        if (SelectedEntry is not { } entry)
            return;
        // States are matched to squares by position, so they must come from the entry that is
        // selected now. Another length throws before any square changes.
        if (cellStates.Length != entry.Length)
            throw new ArgumentException("GridCellMemento[] length mismatch");
        for (var i = 0; i < cellStates.Length; i++)
            entry.Cells[i].Memento = cellStates[i];
        OnAppearanceChanged(SelectionChange.None, entry.Cells);
    }

    public void ClearCell() => ClearCell(SequenceNavigationStyle.None, SequenceOrder.None,
        stayWithinSelectedEntry: true, uncheck: true);

    /// <summary>Clears the selected square and goes back in the given way.</summary>
    public void ClearCell(SequenceNavigationStyle pickPreviousVector, SequenceOrder navigationOrder,
        bool stayWithinSelectedEntry, bool uncheck)
    {
        // Kept because stepping back changes SelectedCell: the square left behind is the one
        // cleared and reported, not the one reached.
        var cell = SelectedCell;
        cell.Clear(uncheck);
        var selectionChange = pickPreviousVector == SequenceNavigationStyle.None
            ? SelectionChange.None
            : PickSequenceVector(SequenceDirection.Previous, pickPreviousVector, navigationOrder,
                stayWithinSelectedEntry, skipCompleted: false, fireEvent: false);
        OnAppearanceChanged(selectionChange, cell.Alone);
    }

    public void CheckGrid(bool isChecked, bool checkEmptyCells, Action? completionCallback = null)
    {
        // The event is raised before the callback runs, and both happen even if no mark changed.
        CheckCells(Puzzle.Cells.Select(cell => KeyValuePair.Create(cell, isChecked)), checkEmptyCells);
        completionCallback?.Invoke();
    }

    public void CheckEntry(bool isChecked, bool checkEmptyCells)
    {
        if (SelectedEntry is { } entry)
            CheckCells(entry.Cells.Select(cell => KeyValuePair.Create(cell, isChecked)), checkEmptyCells);
    }

    public void CheckCell(bool isChecked, bool checkEmptyCell)
    {
        if (CheckCell(SelectedCell, isChecked, checkEmptyCell))
            OnAppearanceChanged(SelectionChange.None, SelectedCell.Alone);
    }

    /// <param name="cellCheckedStates">Squares with the mark that each shall have.</param>
    public void CheckCells(IEnumerable<KeyValuePair<GridCell, bool>> cellCheckedStates, bool checkEmptyCells) =>
        OnAppearanceChanged(SelectionChange.None,
        [
            .. cellCheckedStates
                .Where(each => CheckCell(each.Key, each.Value, checkEmptyCells))
                .Select(each => each.Key),
        ]);

    /// <summary>
    /// Answers whether the mark changed, so that callers report only those squares. CheckCells uses
    /// it as a filter, which means the marking happens while the sequence is enumerated, and it
    /// must be enumerated just once. An empty square is passed over in both directions, marking and
    /// unmarking, unless checkEmptyCell is set.
    /// </summary>
    private static bool CheckCell(GridCell cell, bool isChecked, bool checkEmptyCell)
    {
        if (cell.IsChecked == isChecked || (cell.IsEmpty && !checkEmptyCell))
            return false;
        cell.IsChecked = isChecked;
        return true;
    }

    private static GridCell[] ClearMistakes(IEnumerable<GridCell> cells, bool uncheck)
    {
        // Collected into an array before anything is cleared, because the filter reads the very
        // contents that clearing changes, and the callers still need the list.
        GridCell[] mistakes = [.. cells.Where(cell => !cell.IsEmpty && !cell.IsCorrect)];
        foreach (var cell in mistakes)
            cell.Clear(uncheck);
        return mistakes;
    }

    /// <summary>
    /// Both users pair letters with squares by position. Without this check a long string would run
    /// past the last square in BackendMerge, and a short one would end the Zip in ReplaceGrid early
    /// without notice.
    /// </summary>
    private void CheckLength(string cellTexts, string name)
    {
        if (cellTexts.Length != Puzzle.WhiteCellCount)
            throw new ArgumentException($"{name} length does not equal number of puzzle cells");
    }
}
