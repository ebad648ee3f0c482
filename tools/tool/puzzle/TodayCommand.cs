using Tqv.Game.Core.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tools.Puzzles;

public static class TodayCommand
{
    public static readonly ToolCommand Command = new(
        "today", "", "the newest puzzles, and when the next ones come", words => LocalGame.Run(words, Run));

    private static Task<int> Run(PuzzleGame game, string[] words)
    {
        var agent = game.Puzzles.DailyPuzzleAgent;
        foreach (var size in Enum.GetValues<ShowPuzzleGridType>())
        {
            var date = new DailyDate(agent.LatestDateAvailable, size);
            Console.WriteLine($"{date}, kept as {TimeUtils.DateString(date.Stored)}");
        }
        var remaining = TimeUtils.GetCountDownDigitalFormat(agent.TimeRemainingUntilNextPuzzle, showSeconds: true);
        Console.WriteLine($"The next ones come in {remaining}.");
        return Task.FromResult(0);
    }
}
