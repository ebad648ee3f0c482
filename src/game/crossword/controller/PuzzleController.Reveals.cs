using Tqv.Game.Core.Models;
using Tqv.Utility;

namespace Tqv.Game.Core.Controllers;

// What the game itself writes into the grid, and the count of correct words.
public partial class PuzzleController
{
    /// <summary>Told once, with the value 1, for every entry that a reveal leaves complete.</summary>
    public Action<int>? gridCellCompleted;

    /// <summary>The player has asked for this entry, whether or not anything in it is left to reveal.</summary>
    public event Action<GridEntry>? RevealingEntry;

    /// <summary>Counted when the puzzle is bound; whoever hears of another correct word adds it.</summary>
    public int NoOfCorrectWordsInPuzzle { get; set; }

    public void RevealGrid(bool revealEmptyCells) =>
        OnAppearanceChanged(SelectionChange.None, Reveal(Puzzle.Cells, revealEmptyCells));

    public void RevealCell()
    {
        if (Reveal(SelectedCell.Alone, revealEmptyCells: true) is { Length: > 0 } cells)
            OnAppearanceChanged(SelectionChange.None, cells);
    }

    /// <summary>Empties the selected square if it was revealed.</summary>
    public void UnrevealCell()
    {
        if (!SelectedCell.IsRevealed)
            return;
        SelectedCell.IsRevealed = false;
        OnAppearanceChanged(SelectionChange.None, SelectedCell.Alone);
    }

    public bool RevealEntry(bool revealEmptyCells) => RevealEntry(revealEmptyCells, out _);

    /// <summary>Reveals what is wrong in the selected entry.</summary>
    /// <param name="revealEmptyCells">Reveal what is missing, too.</param>
    /// <param name="animationKind">If there is none, the usual one for the entry's direction.</param>
    /// <returns>False if there was nothing to reveal.</returns>
    public bool RevealEntry(bool revealEmptyCells, out string? selectedEntrySolution,
        Action? completionCallback = null, CellAnimationKind animationKind = CellAnimationKind.None)
    {
        selectedEntrySolution = SelectedEntry?.Solution;
        if (SelectedEntry is not { } entry)
            return false;
        RevealingEntry?.Invoke(entry);
        if (Reveal(entry.Cells, revealEmptyCells) is not { Length: > 0 } revealed)
            return false;

        gridCellCompleted?.Invoke(1);
        foreach (var cell in revealed)
            TellIfComplete(GetCrossingEntry(cell, entry));

        if (animationKind == CellAnimationKind.None)
            animationKind = entry.Direction == GridDirection.Across
                ? CellAnimationKind.RevealEntryAcross
                : CellAnimationKind.RevealEntryDown;
        Animate(animationKind, [.. entry.Cells], null, entry, revealed, completionCallback);
        OnPuzzleAction();
        return true;
    }

    public bool RevealRandom(int count, Action? completionCallback = null) =>
        RevealRandom(count, null, null, CellAnimationKind.LetterBlast, completionCallback);

    /// <summary>Reveals some of the squares that are empty or wrong.</summary>
    /// <param name="whitelist">These are taken first, the last one foremost, whatever stands in them.</param>
    /// <returns>False if there was nothing to reveal.</returns>
    public bool RevealRandom(int count, IEnumerable<GridCell>? whitelist, IEnumerable<GridCell>? blacklist,
        CellAnimationKind animation, Action? completionCallback) =>
        RevealRandom(count, whitelist, blacklist, animation, null, completionCallback);

    /// <summary>The same with an animation in which the selected entry takes part.</summary>
    public bool FrenzyModeRevealRandom(int count, IEnumerable<GridCell>? whitelist, IEnumerable<GridCell>? blacklist,
        Action? completionCallback) =>
        count > 0 && RevealRandom(count, whitelist, blacklist, CellAnimationKind.FrenzyMode, SelectedEntry?.Cells,
            completionCallback);

    /// <summary>Selects the entry without a word about it, and has it celebrated.</summary>
    public void AnimateCollectibleEarnedEntry(GridEntry entry)
    {
        SelectedEntry = entry;
        CellAnimationRequested?.Invoke(this, new CellAnimationEventArgs(CellAnimationKind.WordFound, entry));
    }

    public int NoOfCorrectWords() => Puzzle.EntriesAcrossDown.Count(entry => entry.IsCorrect);

    /// <summary>Measured against the highest clue number, so it can exceed 100.</summary>
    public int WordCompletionPercentage() =>
        Puzzle.ToPercent((float)NoOfCorrectWordsInPuzzle / Puzzle.GatTotalClueCount());

    /// <summary>A word through the square selected before is full, but wrong.</summary>
    public bool IsLastWordFoundIncorrect() =>
        IsFullAndWrong(LastSelectedCell?.GetEntry(GridDirection.Across))
        || IsFullAndWrong(LastSelectedCell?.GetEntry(GridDirection.Down));

    private static bool IsFullAndWrong(GridEntry? entry) => entry is { IsCompleted: true, IsCorrect: false };

    private static GridCell[] Reveal(IEnumerable<GridCell> cells, bool revealEmptyCells)
    {
        GridCell[] revealed = [.. cells.Where(cell => !cell.IsCorrect && (revealEmptyCells || !cell.IsEmpty))];
        foreach (var cell in revealed)
            cell.IsRevealed = true;
        return revealed;
    }

    private bool RevealRandom(int count, IEnumerable<GridCell>? whitelist, IEnumerable<GridCell>? blacklist,
        CellAnimationKind animation, GridCell[]? extraCells, Action? completionCallback)
    {
        GridCell[] open = [.. Puzzle.Cells.Where(cell => !cell.IsCorrect)];
        open.Shuffle();
        var first = (whitelist ?? []).Reverse().Distinct().ToArray();
        GridCell[] candidates = [.. first, .. open.Except(blacklist ?? []).Except(first)];
        if (candidates.Length == 0)
            return false;

        GridCell[] revealed = [.. candidates.Take(count)];
        foreach (var cell in revealed)
            cell.IsRevealed = true;
        revealed.Shuffle();
        foreach (var cell in revealed)
        {
            TellIfComplete(cell.GetEntry(GridDirection.Down));
            TellIfComplete(cell.GetEntry(GridDirection.Across));
        }

        OnPuzzleAction();
        Animate(animation, revealed, extraCells, null, revealed, completionCallback);
        return true;
    }

    private void TellIfComplete(GridEntry? entry)
    {
        if (entry?.NeedsResponse == false)
            gridCellCompleted?.Invoke(1);
    }

    /// <summary>Tells of the revealed squares after the animation, or at once when nobody plays one.</summary>
    private void Animate(CellAnimationKind animation, GridCell[] cells, GridCell[]? extraCells, GridEntry? entry,
        GridCell[] revealed, Action? completionCallback)
    {
        if (CellAnimationRequested is { } animate)
            animate(this, new CellAnimationEventArgs(animation, cells, extraCells, Complete, entry));
        else
            Complete();

        void Complete()
        {
            OnAppearanceChanged(SelectionChange.None, revealed);
            completionCallback?.Invoke();
        }
    }
}
