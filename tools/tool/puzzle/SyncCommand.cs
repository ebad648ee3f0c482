/*
 * Waits for the running game to finish its puzzle sync, then counts the puzzles in the local
 * database.
 */
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Managers;

namespace Tools.Puzzles;

public static class SyncCommand
{
    public static readonly ToolCommand Command = new(
        "sync", "", "brings this device and the server in step", words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        // The task answers false when the sync failed; the exception then keeps counts from being
        // printed that the server has not confirmed.
        if (!await game.GameLoadingManager.GetTask(GameLoadingStep.PuzzleSyncCompleted))
            throw new IOException("The server can't be reached; what it has yet to hear is kept.");
        var records = PuzzleRecord.SelectPuzzlesByQualifier(game.LocalDatabaseManger.TqvDatabase);
        Console.WriteLine($"puzzles: {records.Count}, solved: {records.Count(record => record.IsCompleted)}");
        return 0;
    }
}
