using Norvo.Core.JsonUtil;
using Tqv.Core;

namespace Tools.Players;

public static class ShowCommand
{
    public static readonly ToolCommand Command = new(
        "show", "", "the player's record on the game server", words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        Console.WriteLine($"player {game.PlayerId}, on this device: {Belongings.Describe(game)}");
        foreach (var (name, value) in (await Belongings.PullRecord(game)).GetDictionary())
            Console.WriteLine($"  {name,-26} {Json.Serialize(value)}");
        return 0;
    }
}
