/*
 * Acquires the daily puzzles of one date in the sizes asked for, one after another, and prints the
 * row that each gets. Without a date it takes the game's today.
 */
using Tqv.Core;

namespace Tools.Puzzles;

public static class FetchCommand
{
    public static readonly ToolCommand Command = new(
        "fetch", "[DATE] [--size S]", "fetches puzzles and stores them", words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        foreach (var date in DailyWords.ParsePuzzles(words, game.Today))
            Console.WriteLine($"{date}: row {await game.Acquire(date)}");
        return 0;
    }
}
