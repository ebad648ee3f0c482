namespace Tools;

/// <summary>Words such as <c>--data DIR</c> that may stand anywhere in a command.</summary>
public static class ToolOptions
{
    /// <summary>Takes an option and its value out of the words; null when it isn't there.</summary>
    /// <exception cref="FormatException">Its message is a sentence for the user.</exception>
    public static string? Take(ref string[] words, string name)
    {
        var at = Array.IndexOf(words, name);
        if (at < 0)
            return null;
        if (at + 1 == words.Length)
            throw new FormatException($"{name} needs a value.");
        var value = words[at + 1];
        words = [.. words[..at], .. words[(at + 2)..]];
        return value;
    }

    /// <summary>Reads one of the names of an enumeration, in any case.</summary>
    public static T ParseName<T>(string? word) where T : struct, Enum =>
        Enum.GetNames<T>().Contains(word, StringComparer.OrdinalIgnoreCase)
            ? Enum.Parse<T>(word!, ignoreCase: true)
            : throw new FormatException($"\"{word}\" is none of {string.Join(", ", Enum.GetNames<T>())}.");

    /// <summary>Takes a word without a value out; answers whether it was there.</summary>
    public static bool TakeFlag(ref string[] words, string name)
    {
        var before = words.Length;
        words = Array.FindAll(words, word => word != name);
        return words.Length < before;
    }
}
