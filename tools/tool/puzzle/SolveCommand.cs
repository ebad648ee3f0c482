/*
 * Fills stored puzzles with their own solution, wholly or up to a percentage, and hands the result
 * to the sync manager. Run opens each puzzle and lets Type press the keys; whether the solver is
 * then completed decides how the result is stored.
 */
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Core.Controllers;

namespace Tools.Puzzles;

/// <summary>Types the solution as a quick player would, a letter a second.</summary>
public static class SolveCommand
{
    public static readonly ToolCommand Command = new(
        "solve", "DATE [--size S] [--until PERCENT] [--time SECONDS]", "solves puzzles, or begins to",
        words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        var percent = ConvertInvariant.ToInt32(ToolOptions.Take(ref words, "--until") ?? "100");
        var time = ToolOptions.Take(ref words, "--time");
        var sync = game.PuzzleManager.PuzzleSyncManager;
        foreach (var date in DailyWords.ParsePuzzles(words, game.Today))
        {
            var solver = await game.Open(date);
            if (solver.Completed)
                throw new FormatException($"The puzzle of {date} is solved already.");
            Type(solver, percent);
            // This comes after the typing, whose ticks would otherwise be added to the wanted
            // time.
            if (time is not null)
                solver.TimerElapsed = ConvertInvariant.ToInt32(time);
            if (solver.Completed)
                await sync.OnPuzzleCompleted(solver);
            else
            {
                // An unfinished grid is written to its row first, and only then announced to the
                // sync.
                game.LocalDatabaseManger.PuzzleDatabase.SavePuzzle(solver.puzzleID, solver.Puzzle, solver.SaveState());
                await sync.OnPuzzleSaved(solver);
            }
            Console.WriteLine($"{date}: {solver.Puzzle.CompletionPercentage} in {solver.TimerElapsedString}");
        }
        return 0;
    }

    private static void Type(SolverPuzzleController solver, int percent)
    {
        // The loop below relies on this listener, which marks the solver completed once the grid
        // is full and right.
        solver.CorrectnessChanged += (_, counts) => solver.Completed = counts.FullyFilledCorrectly;
        // The share is checked before each letter, so typing stops at the first letter that
        // reaches or passes it. A puzzle already that far gets none.
        while (!solver.Completed && solver.Puzzle.CompletionPercent < percent)
        {
            solver.TimerTick();
            // The letter goes to the selected cell, and the solver itself moves the selection on.
            solver.KeyboardLetter(solver.SelectedCell.Solution);
        }
    }
}
