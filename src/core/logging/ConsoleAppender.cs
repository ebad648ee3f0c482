/*
 * Formats an entry, with any exception beneath it, and prints it in one call; stackTrace goes
 * unused, as UsesStackTrace stays false.
 */
using System.Globalization;

namespace Norvo.Core.JLogger;

/// <summary>Writes a line to the standard output for each entry.</summary>
public class ConsoleAppender : AppenderBase
{
    public override void WriteMessage(
        LogLevel level, string name, string message, Exception? e, string? stackTrace, DateTime timeOccurred)
    {
        // The invariant culture keeps dates Gregorian whatever the culture of the system.
        var line = string.Create(
            CultureInfo.InvariantCulture,
            $"{timeOccurred:yyyy-MM-dd HH:mm:sszzz} [{name}] {level.Indicator()}: {message}");
        if (e is not null)
            line += $"\n  Exception: {e.GetType().FullName}: {e.Message}\n{e.StackTrace}";
        Console.WriteLine(line);
    }
}
