/*
 * Turns one cursor key into at most one call on the puzzle controller, which holds the selection;
 * nothing is stored here. Move picks the way: within the word, over the grid, or from clue to clue
 * while in the list. Moves inside a word ignore isHeld, since they stop at its ends anyway.
 */
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

/// <summary>Where the arrows, Home and End lead. A held key stops at an edge; a new press goes on round.</summary>
internal static class Cursor
{
    public static void Move(SolverPuzzleController puzzle, CursorMove move, bool isHeld, bool isInList)
    {
        var step = move is CursorMove.Right or CursorMove.Down ? 1 : -1;
        var axis = move is CursorMove.Left or CursorMove.Right ? GridDirection.Across : GridDirection.Down;
        if (move is CursorMove.First or CursorMove.Last)
            MoveInWord(puzzle, move == CursorMove.First ? -puzzle.Puzzle.WhiteCellCount : puzzle.Puzzle.WhiteCellCount);
        else if (!isInList)
            MoveOnGrid(puzzle, axis, step, isHeld);
        else if (axis == GridDirection.Across)
            MoveInWord(puzzle, step);
        else
            MoveToNeighbour(puzzle, step, isHeld);
    }

    private static void MoveInWord(SolverPuzzleController puzzle, int steps)
    {
        // The clamp keeps the square inside the word, so First and Last can pass a step as large
        // as the whole puzzle: from index 2 of 5 letters, 2 - 60 gives 0 and 2 + 60 gives 4.
        if (puzzle.SelectedEntry is { } word)
            puzzle.PickEntry(
                word, word.Cells[Math.Clamp(word.IndexOf(puzzle.SelectedCell) + steps, 0, word.Length - 1)]);
    }

    private static void MoveOnGrid(SolverPuzzleController puzzle, GridDirection axis, int step, bool isHeld)
    {
        var cell = puzzle.SelectedCell;
        // Where another word crosses, the first press along it only turns the direction; the
        // square stays.
        if (puzzle.Direction != axis && cell.GetEntry(axis) is not null)
        {
            puzzle.ToggleDirection();
            return;
        }
        if (isHeld && !puzzle.Puzzle.Cells.Any(IsAhead))
            return;
        Action move = axis == GridDirection.Across
            ? step > 0 ? puzzle.MoveRight : puzzle.MoveLeft
            : step > 0 ? puzzle.MoveDown : puzzle.MoveUp;
        move();

        bool IsAhead(GridCell other) => axis == GridDirection.Across
            ? other.Row == cell.Row && (other.Column - cell.Column) * step > 0
            : other.Column == cell.Column && (other.Row - cell.Row) * step > 0;
    }

    private static void MoveToNeighbour(SolverPuzzleController puzzle, int step, bool isHeld)
    {
        var clues = puzzle.Puzzle.EntriesAcrossDown.ToArray();
        var next = Array.IndexOf(clues, puzzle.SelectedEntry) + step;
        // Without a selected clue IndexOf gives -1, so a step up makes -2; Max lifts that to -1,
        // which leads to the last clue. With 30 clues, -1 becomes 29 and 30 becomes 0.
        if (!isHeld || (next >= 0 && next < clues.Length))
            puzzle.TapEntry(clues[(Math.Max(next, -1) + clues.Length) % clues.Length]);
    }
}
