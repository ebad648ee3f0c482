/*
 * Prints a player from several sources: the counts on the device, the record pulled from the
 * server, and level and solve times from the game's static managers. Run takes them in this order,
 * so a record that can't be pulled ends the command after the first line. ShowSolved writes the
 * line for one puzzle size.
 */
using Norvo.Core.JsonUtil;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.Utility;
using static Tqv.Game.Managers.PlayerStatsManager;

namespace Tools.Players;

public static class ShowCommand
{
    public static readonly ToolCommand Command = new(
        "show", "", "the player's record, level and times", words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        Console.WriteLine($"player {game.PlayerId}, on this device: {Belongings.Describe(game)}");
        // Goes through the record as pairs of name and value, so no field has to be named here.
        foreach (var (name, value) in (await Belongings.PullRecord(game)).GetDictionary())
            Console.WriteLine($"  {name,-26} {Json.Serialize(value)}");
        var level = PlayerProgression.Level;
        Console.WriteLine($"level {level} with {PlayerProgression.Stars} stars, "
            + $"{PlayerProgression.GetStarsInLevel(level, PlayerProgression.Stars)} of the "
            + $"{PlayerProgression.GetStarCountInLevel(level)} in this level");
        ShowSolved("regular", CountAllCompletedRegularPuzzles(), BestDailySolveTimeForRegular);
        ShowSolved("mini", CountAllCompletedMiniPuzzles(), BestDailySolveTimeForMini);
        ShowSolved("midi", CountAllCompletedMidiPuzzles(), BestDailySolveTimeForMidi);
        return 0;
    }

    /// <summary>
    /// Without a best time that part is left out, so that no zero is taken for a time.
    /// </summary>
    private static void ShowSolved(string size, int count, int? best) =>
        Console.WriteLine($"  {size,-8} {count} solved"
            + (best is { } time ? $", best time {TimeUtils.FormatElapsedSeconds(time)}" : ""));
}
