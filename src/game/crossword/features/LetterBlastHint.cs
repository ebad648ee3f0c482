/*
 * Reveals a batch of random letters in the solver's grid and takes payment for it. LetterBlast
 * first asks whether the hint is affordable, then lets the solver reveal, and only after a
 * successful reveal charges and counts the use. CountFor sets the batch by grid size; for midis
 * the number comes from MidiHelper, so it can vary by experiment.
 */
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using static Tqv.Core.PuzzleManager;
using static Tqv.Game.Core.IO.PuzzleDatabase;

namespace Tqv.Game.Managers;

/// <summary>Reveals a handful of letters anywhere in the grid.</summary>
public sealed class LetterBlastHint(SolverPuzzleController puzzleController)
    : Hint(PowerUp.LetterBlast, puzzleController)
{
    public const int LetterBlastCountForRegular = 10;
    public const int LetterBlastCountForMinis = 5;

    /// <summary>Squares that are revealed first.</summary>
    public IEnumerable<GridCell>? CellWhitelist { get; set; }

    /// <summary>Squares that are spared.</summary>
    public IEnumerable<GridCell>? CellBlacklist { get; set; }

    protected override string SpentOn => LetterBlastNames.Of(Solver.GridType, Game.MidiHelper).Paid;

    protected override string GoodsName => "hints";

    protected override (string?, string?, string?) SpentWhere =>
        (Solver.PuzzleTrackingType, Solver.PuzzleTrackingName, Solver.PuzzleTrackingGenus);

    public static int CountFor(ShowPuzzleGridType gridType, MidiHelper midi) => gridType switch
    {
        ShowPuzzleGridType.mini => LetterBlastCountForMinis,
        ShowPuzzleGridType.midi => midi.LetterBlastCountForMidis,
        _ => LetterBlastCountForRegular,
    };

    /// <summary>What reveals nothing costs nothing.</summary>
    public void LetterBlast()
    {
        if (!IsAffordable)
        {
            Refuse();
            return;
        }
        var count = CountFor(Solver.GridType, Game.MidiHelper);
        // The count is an upper request to the solver; when it answers false the method ends here,
        // before the charge, the user's counter and the puzzle's statistic.
        if (!Solver.RevealRandom(count, CellWhitelist, CellBlacklist, CellAnimationKind.LetterBlast, OnCompleted))
            return;
        // The percentage is read after the reveal, so it is taken from the puzzle as the blast
        // left it.
        Charge(Solver.Puzzle.CompletionPercentage);
        Game.User.LetterBlast++;
        Game.LocalDatabaseManger.TryWrite(database =>
            database.PuzzleDatabase.IncrementStatistic(PuzzleColumn.hint_letter_blast, Solver.puzzleID));
    }
}
