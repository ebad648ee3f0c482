using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Core.Controllers;

/// <summary>What keys and taps on the board do, by the player's settings.</summary>
/// <param name="latestDateAvailable">The real date of today's puzzles.</param>
public sealed partial class SolverPuzzleController(ISolverScreen? solverScreen, UserSettings settings,
    ShowPuzzleOrigin origin, ShowPuzzleGridType gridType, Func<DateTime> latestDateAvailable,
    IJTrackManager? track = null) : PuzzleController([ClueScope.All])
{
    /// <summary>The puzzle's row in the player's database.</summary>
    public int puzzleID;

    /// <summary>Where the last letter went, if it has led on to another entry and nothing was selected since.</summary>
    private (GridEntry Entry, GridCell Cell)? justLeft;

    /// <summary>A letter has made the selected entry right, and the puzzle goes on. Never in the starter puzzle.
    /// </summary>
    public event Action? CorrectWordEntered;

    public ISolverScreen? SolverScreen => solverScreen;

    public ShowPuzzleOrigin Origin => origin;

    public ShowPuzzleGridType GridType => gridType;

    public AutoCheckStyle AutoCheck =>
        solverScreen?.SeeWrong == true ? AutoCheckStyle.MistakesOnly : AutoCheckStyle.Off;

    /// <summary>Enters the letter and moves on. A word that was full already is typed over to its end.</summary>
    public void KeyboardLetter(char c)
    {
        var (entry, cell) = (SelectedEntry, SelectedCell);
        var (wasOpen, wasCorrect) = (entry?.NeedsResponse == true, entry?.IsCorrect == true);
        EnterResponse(c.ToString(), AutoCheck);
        TrackKey("enter_letter", SelectedCell.IsCorrect);
        TrackIfCompleted(OppositeEntry);
        TrackIfCompleted(SelectedEntry);
        if (entry is null)
            return;
        if (entry.IsCorrect && !wasCorrect && !Completed && origin != ShowPuzzleOrigin.starter)
            CorrectWordEntered?.Invoke();
        if (settings.AutoAdvanceEntry && !entry.NeedsResponse && (wasOpen || cell == entry.Cells[^1]))
            AdvanceEntry(SequenceDirection.Next, navigateFilledPuzzle: false);
        else
            MoveOnWithin(entry);
        justLeft = SelectedEntry == entry ? null : (entry, cell);
    }

    /// <summary>Empties the selected square, or the one before it if there is nothing to delete. Right after the last
    /// letter of a word it takes that letter back, wherever the cursor has gone.</summary>
    public void KeyboardDelete()
    {
        if (justLeft is var (entry, cell))
            PickEntry(entry, cell);
        if (settings.AutoAdvanceEntry && SelectedCell.IsEmpty && SelectedCell == SelectedEntry?.Cells[0])
        {
            StepBack(withinSelectedEntry: false);
            OnPuzzleAction();
            return;
        }

        if (SelectedCell.IsEmpty)
            StepBack(withinSelectedEntry: true);
        var wasCorrect = SelectedCell.IsCorrect;
        if (SelectedCell.IsRevealed)
            StepBack(withinSelectedEntry: false);
        else
            ClearCell();
        TrackKey("delete_letter", wasCorrect);
        OnPuzzleAction();
    }

    /// <summary>Goes to the next or previous clue, as the player's settings say.</summary>
    /// <param name="navigateFilledPuzzle">Go on even if no other entry needs a response.</param>
    public void AdvanceEntry(SequenceDirection sequenceDirection, bool navigateFilledPuzzle = true)
    {
        var target = Find(settings.SkipCompletedEntries ? GridEntry.EntryNeedsResponse : null)
            ?? (navigateFilledPuzzle ? Find(null) : null);
        if (target is not null)
            TapEntry(target);

        GridEntry? Find(Predicate<GridEntry>? predicate) => SelectedEntry is null
            ? null
            : Puzzle.GetSequenceEntry(
                SelectedEntry, sequenceDirection, SequenceNavigationStyle.Bidirectional, predicate);
    }

    /// <param name="atCell">Otherwise the first square that needs a response.</param>
    public void TapEntry(GridEntry entry, GridCell? atCell = null)
    {
        if (atCell is null)
            PickEntry(entry, skipCompletedCells: true);
        else
            PickEntry(entry, atCell);
    }

    protected override void OnSelectionChanged() => justLeft = null;

    private void MoveOnWithin(GridEntry entry)
    {
        var next = entry.GetSequenceVector(Selection, SequenceDirection.Next, null);
        var nextOpen = entry.GetSequenceVector(Selection, SequenceDirection.Next, VectorNeedsResponse);
        var target = next == entry.GridAddress ? nextOpen : next;
        if (settings.SkipCompletedCells)
            target = nextOpen ?? (SelectedCell.NeedsResponse ? Selection : target);
        if (target is not null)
            PickVector(target);
    }

    private void StepBack(bool withinSelectedEntry) => PickPreviousVector(SequenceNavigationStyle.Bidirectional,
        SequenceOrder.None, withinSelectedEntry, skipCompleted: false);
}
