using System.Globalization;

namespace Norvo.Core.JLogger;

public sealed class Logger(string name) : LoggerBase
{
    public override bool IsEnabled(LogLevel logLevel) => logLevel is LogLevel.Warn or LogLevel.Error;

    public override void Log(LogLevel level, Exception? e, string? message, object?[] substitutions)
    {
        if (!IsEnabled(level) || string.IsNullOrEmpty(message))
            return;
        var text = message;
        try
        {
            text = string.Format(CultureInfo.InvariantCulture, message, substitutions);
        }
        catch (FormatException)
        {
            // The template as it stands says more than nothing.
        }
        Console.WriteLine($"[{name}] {level.ToString().ToUpperInvariant()}: {text} {e}");
    }
}
