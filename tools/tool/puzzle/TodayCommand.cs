/*
 * Prints the latest puzzle of each size and the time left until the next ones, both from the
 * game's daily puzzle agent.
 */
using Tqv.Core;
using Tqv.Game.Core.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tools.Puzzles;

public static class TodayCommand
{
    public static readonly ToolCommand Command = new(
        "today", "", "the newest puzzles, and when the next ones come", words => GameHost.RunGame(words, Run));

    private static Task<int> Run(TqvGame game, string[] words)
    {
        var agent = game.PuzzleManager.DailyPuzzleAgent;
        foreach (var size in Enum.GetValues<ShowPuzzleGridType>())
        {
            // All sizes share one calendar day, but each has its own stored date, which is the one
            // to look for in the database.
            var date = new DailyDate(agent.LatestDateAvailable, size);
            Console.WriteLine($"{date}, kept as {TimeUtils.DateString(date.Stored)}");
        }
        var remaining = TimeUtils.GetCountDownDigitalFormat(agent.TimeRemainingUntilNextPuzzle, showSeconds: true);
        Console.WriteLine($"The next ones come in {remaining}.");
        return Task.FromResult(0);
    }
}
