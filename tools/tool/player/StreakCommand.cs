/*
 * Shows the player's streak: the count of days, the marks of the week, and the state of the gift.
 * CheckStreak runs before anything is read, and a week still missing after it ends the command.
 */
using Tqv.Core;
using Tqv.Game.Managers;

namespace Tools.Players;

public static class StreakCommand
{
    public static readonly ToolCommand Command = new(
        "streak", "", "days in a row, the week with its marks, and the gift", words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        var streak = game.StreakManager;
        await streak.CheckStreak();
        var week = streak.Week ?? throw new IOException("The streak is neither on this device nor to be fetched.");
        Console.WriteLine($"days in a row: {streak.Count}; {streak.GetCurrentGatingType()}");
        // Places count from 0, as week.Today does, but print from 1: place 2 is the line that
        // begins with 3.
        for (var place = 0; place < StreakBlobModel.MILESTONE_DAYS; place++)
        {
            var day = week.Days.ElementAtOrDefault(place);
            Console.WriteLine(
                $"{place + 1}  {Mark(day.Regular)} regular  {Mark(day.Mini)} mini  {Mark(day.Midi)} midi"
                + (place == week.Today ? $"  today, {week.Date:yyyy-MM-dd}" : ""));
        }
        // The first case that fits wins. For a due gift it calls GetAndGrantStreakReward, so this
        // command can do more than look.
        Console.WriteLine(
            streak.ShouldShowTheReward() ? $"gift: due, {streak.GetAndGrantStreakReward().quantity} coins"
            : streak.GetStreakBlob()!.IsRewardGiven ? "gift: paid"
            : $"gift: not due; {streak.CalculateCurrentReward()} of {streak.TotalCoinReward()} coins so far");
        return 0;
    }

    private static string Mark(bool isSolved) => isSolved ? "[x]" : "[ ]";
}
