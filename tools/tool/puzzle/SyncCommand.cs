using Tqv.Game.Core.IO;

namespace Tools.Puzzles;

public static class SyncCommand
{
    public static readonly ToolCommand Command = new(
        "sync", "", "brings this device and the server in step", words => LocalGame.Run(words, Run));

    private static async Task<int> Run(PuzzleGame game, string[] words)
    {
        if (!await game.Sync())
            throw new IOException("The server can't be reached; what it has yet to hear is kept.");
        var records = PuzzleRecord.SelectPuzzlesByQualifier(game.Database.TqvDatabase);
        Console.WriteLine($"puzzles: {records.Count}, solved: {records.Count(record => record.IsCompleted)}");
        return 0;
    }
}
