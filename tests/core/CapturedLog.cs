using Norvo.Core.JLogger;

namespace Norvo.Core.Tests;

/// <summary>While it lives, all warnings and errors of the process come here and nowhere else. For tests that run
/// alone.</summary>
public sealed class CapturedLog : AppenderBase, IDisposable
{
    private const string Appender = "captured";

    private readonly List<string> lines = [];

    public CapturedLog()
    {
        Config.Current = new Config([$"|enable|Trace|.*|{Appender}"]);
        Config.RegisterAppender(Appender, this);
    }

    /// <summary>Each with its level and the text, and the message of an exception.</summary>
    public IReadOnlyList<string> Lines => lines;

    public void Dispose()
    {
        Config.UnRegisterAppender(Appender);
        Config.Current = null;
    }

    public override void WriteMessage(
        LogLevel level, string name, string message, Exception? e, string? stackTrace, DateTime timeOccurred)
    {
        lock (lines)
            lines.Add(e is null ? $"{level}: {message}" : $"{level}: {message} [{e.Message}]");
    }
}
