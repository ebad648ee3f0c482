/*
 * Lists, reads, writes and deletes stored preferences. Run opens the data folder, loads the
 * preferences from it and picks the action by the shape of the remaining arguments. For "set" it
 * passes the old value to Set, which picks the kind to store by it.
 */
using Engine;
using Norvo.Core.Util;

namespace Tools.Kit;

/// <summary>The small values that the game keeps.</summary>
public static class PrefsCommand
{
    public static readonly ToolCommand Command = new(
        "prefs", "list|get|set|delete [KEY] [VALUE] [--data DIR]", "the small values that the game keeps", Run);

    private static int Run(string[] args)
    {
        // Taking --data out first matters, because the patterns below match the exact number of
        // words.
        using var folder = DataFolder.Open(ToolOptions.Take(ref args, "--data"));
        if (folder is null)
            return 1;
        using var preferences = new Preferences(folder);
        var all = preferences.All;
        switch (args)
        {
            case ["list"]:
                // Ordinal order doesn't depend on the culture of the machine.
                foreach (var (key, value) in all.OrderBy(each => each.Key, StringComparer.Ordinal))
                    Console.WriteLine(FormattableString.Invariant($"{key} = {value}"));
                return 0;
            case ["get", var key] when all.TryGetValue(key, out var value):
                Console.WriteLine(FormattableString.Invariant($"{value}"));
                return 0;
            case ["set", var key, var text]:
                Set(preferences, key, text, all.GetValueOrDefault(key));
                return 0;
            case ["delete", var key] when all.ContainsKey(key):
                preferences.Delete(key);
                return 0;
            // Reached only if the key is missing, since the guarded cases above take the ones that
            // exist.
            case ["get" or "delete", var key]:
                Console.Error.WriteLine($"There is no \"{key}\".");
                return 1;
            default:
                throw new FormatException($"./tool kit {Command.Name} {Command.Arguments}");
        }
    }

    /// <summary>A value keeps the kind that it has. New ones are whole numbers if they look so, else texts, as which
    /// the game also keeps what a whole number can't hold.</summary>
    private static void Set(Preferences preferences, string key, string text, object? old)
    {
        // A float stays a float if the text parses: "2" over 1.5 is stored as a float. "12" under
        // a new key becomes an int, but over an old text it stays a text. 3000000000 exceeds an
        // int and is stored as a text.
        if (old is float && StringUtil.TryParseInvariant(text, out float fraction))
            preferences.SetFloat(key, fraction);
        else if (old is null or int && StringUtil.TryParseInvariant(text, out int number))
            preferences.SetInt(key, number);
        else
            preferences.SetString(key, text);
    }
}
