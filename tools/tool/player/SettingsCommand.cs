/*
 * Prints the player's settings, or changes one and prints only that. The values are read back from
 * the settings after a change, so the output shows what was accepted.
 */
using Tqv.Core;
using Tqv.Game.Managers;

namespace Tools.Players;

public static class SettingsCommand
{
    public static readonly ToolCommand Command = new(
        "settings", "[NAME VALUE]", "the player's settings, or a new value for one",
        words => GameHost.RunGame(words, Run));

    private static Task<int> Run(TqvGame game, string[] words)
    {
        var settings = game.User.Settings;
        // A given name leaves just one key, which is why keys[0] is the setting to change below.
        var keys = words is [var name, ..] ? [ToolOptions.ParseName<SettingKey>(name)] : Enum.GetValues<SettingKey>();
        if (words is [_, var value])
        {
            // A refused value throws before Persist is reached.
            if (!settings.TrySetText(keys[0], value))
                throw new FormatException($"\"{value}\" is no value of {keys[0]}.");
            settings.Persist();
        }
        foreach (var key in keys)
            Console.WriteLine($"{key,-26} {settings.GetText(key)}");
        return Task.FromResult(0);
    }
}
