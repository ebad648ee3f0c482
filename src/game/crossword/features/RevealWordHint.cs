using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using static Tqv.Game.Core.IO.PuzzleDatabase;

namespace Tqv.Game.Managers;

/// <summary>Reveals the selected word.</summary>
public sealed class RevealWordHint(SolverPuzzleController puzzleController) : Hint(PowerUp.RevealWord, puzzleController)
{
    /// <summary>The one revealed last.</summary>
    private string? word;

    protected override (string?, string?, string?) SpentWhere =>
        (Solver.PuzzleTrackingType, Solver.PuzzleTrackingName, word);

    /// <summary>On a word that is right it only goes on to the next, for nothing.</summary>
    public void RevealWord()
    {
        if (Solver.SelectedEntry?.IsCorrect == true)
            Solver.AdvanceEntry(SequenceDirection.Next);
        else if (!IsAffordable)
            Refuse();
        else if (Solver.RevealEntry(revealEmptyCells: true, out word, OnCompleted))
        {
            if (Game.User.Settings.AutoAdvanceEntry)
                Solver.AdvanceEntry(SequenceDirection.Next);
            Charge(word);
            Game.User.RevealWord++;
            Game.LocalDatabaseManger.TryWrite(database =>
                database.PuzzleDatabase.IncrementStatistic(PuzzleColumn.hint_reveal_word, Solver.puzzleID));
        }
    }
}
