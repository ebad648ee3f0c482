/*
 * Empties solved puzzles so that they can be played again. For each date the solver is opened,
 * cleared and reinitialised, and the empty state then goes to the sync manager together with the
 * action that resets the stored row.
 */
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Managers;

namespace Tools.Puzzles;

public static class ReplayCommand
{
    public static readonly ToolCommand Command = new(
        "replay", "DATE [--size S]", "begins solved puzzles anew", words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        foreach (var date in DailyWords.ParsePuzzles(words, game.Today))
        {
            var solver = await game.Open(date);
            // This stops the whole run; dates before it have already been begun anew.
            if (!solver.Completed)
                throw new FormatException($"The puzzle of {date} is not solved yet.");
            solver.ClearGrid(selectFirstEntry: true, uncheck: true);
            // The null state drops what was saved before, so the persistor below takes its state
            // from a fresh start.
            solver.Initialize(solver.Puzzle, null);
            var cleared = new PuzzlePersistor(solver.Puzzle, solver.SaveState());
            await game.PuzzleManager.PuzzleSyncManager.OnPuzzleReplayed(
                PuzzleId.Of(date.Stored),
                () => game.LocalDatabaseManger.PuzzleDatabase.ResetPuzzle(solver.puzzleID, cleared));
            Console.WriteLine($"{date}: begun anew");
        }
        return 0;
    }
}
