using System.Globalization;

namespace Tools.Road;

/// <summary>What walk and torture have in common.</summary>
internal static class RoadCommands
{
    /// <exception cref="FormatException">Its message is a sentence for the user.</exception>
    public static int TakeNumber(ref string[] words, string name, int otherwise) =>
        ToolOptions.Take(ref words, name) is not { } text ? otherwise
        : int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number
        : throw new FormatException($"{name} needs a number.");

    /// <summary>About noon in New York, on a day that the seed alone decides.</summary>
    public static DateTimeOffset DrawTime(Random random) =>
        new DateTimeOffset(2026, 1, 1, 17, 0, 0, TimeSpan.Zero).AddDays(random.Next(700));

    /// <summary>Plays in a new folder, which stays if that fails.</summary>
    /// <returns>Null, or what failed.</returns>
    public static string? InFolder(Action<string> play)
    {
        var folder = Directory.CreateTempSubdirectory("velloran-road-");
        try
        {
            play(folder.FullName);
        }
        catch (Exception failure)
        {
            return $"{(failure is RoadFailure or VisitEnded or IOException ? failure.Message : failure)} ({folder})";
        }
        folder.Delete(recursive: true);
        return null;
    }
}
