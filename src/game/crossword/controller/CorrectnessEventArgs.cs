/*
 * Counts a puzzle's squares once, on construction, so later changes to the grid leave these
 * numbers alone; the verdicts and shares are worked out from them when read.
 */
using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.Controllers;

/// <summary>How many squares of a puzzle are filled, and how.</summary>
public sealed class CorrectnessEventArgs : EventArgs
{
    public CorrectnessEventArgs(Puzzle puzzle)
    {
        CellCountWhite = puzzle.WhiteCellCount;
        CellCountFilled = puzzle.GetFilledCellCount(out var correct, out var incorrect, out var revealed);
        (CellCountCorrect, CellCountIncorrect, CellCountRevealed) = (correct, incorrect, revealed);
    }

    public int CellCountWhite { get; }

    /// <summary>The sum of the next three.</summary>
    public int CellCountFilled { get; }

    public int CellCountCorrect { get; }

    public int CellCountIncorrect { get; }

    public int CellCountRevealed { get; }

    /// <summary>The puzzle is solved.</summary>
    public bool FullyFilledCorrectly => CellCountCorrect + CellCountRevealed == CellCountWhite;

    public bool FullyFilledIncorrectly => CellCountFilled == CellCountWhite && CellCountIncorrect > 0;

    public float Filledness => (float)CellCountFilled / CellCountWhite;

    /// <summary>
    /// Revealed squares count as correct: of 20 white squares, 8 correct, 2 revealed and 5
    /// incorrect give 0.5, while Filledness gives 0.75.
    /// </summary>
    public float Correctness => (float)(CellCountCorrect + CellCountRevealed) / CellCountWhite;
}
