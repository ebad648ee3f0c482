namespace Tools.Puzzles;

public static class FetchCommand
{
    public static readonly ToolCommand Command = new(
        "fetch", "[DATE] [--size S]", "fetches puzzles and stores them", words => LocalGame.Run(words, Run));

    private static async Task<int> Run(PuzzleGame game, string[] words)
    {
        foreach (var date in DailyWords.ParsePuzzles(words, game.Puzzles.DailyPuzzleAgent.LatestDateAvailable))
            Console.WriteLine($"{date}: row {await game.Acquire(date)}");
        return 0;
    }
}
