using Tqv.Game.Core.IO;
using Tqv.Game.Managers;

namespace Tools.Puzzles;

public static class ReplayCommand
{
    public static readonly ToolCommand Command = new(
        "replay", "DATE [--size S]", "begins solved puzzles anew", words => LocalGame.Run(words, Run));

    private static async Task<int> Run(PuzzleGame game, string[] words)
    {
        foreach (var date in DailyWords.ParsePuzzles(words, game.Puzzles.DailyPuzzleAgent.LatestDateAvailable))
        {
            var solver = game.Open(await game.Acquire(date));
            if (!solver.Completed)
                throw new FormatException($"The puzzle of {date} is not solved yet.");
            solver.ClearGrid(selectFirstEntry: true, uncheck: true);
            solver.Initialize(solver.Puzzle, null);
            var cleared = new PuzzlePersistor(solver.Puzzle, solver.SaveState());
            await game.Puzzles.PuzzleSyncManager.OnPuzzleReplayed(
                PuzzleId.Of(date.Stored), () => game.Database.PuzzleDatabase.ResetPuzzle(solver.puzzleID, cleared));
            Console.WriteLine($"{date}: begun anew");
        }
        return 0;
    }
}
