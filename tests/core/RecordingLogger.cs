using System.Globalization;
using Norvo.Core.JLogger;

namespace Norvo.Core.Tests;

/// <summary>Keeps what is logged, each entry as its level, the filled template and the exception's message.</summary>
public sealed class RecordingLogger : LoggerBase
{
    private readonly List<string> entries = [];

    public IReadOnlyList<string> Entries => entries;

    public override bool IsEnabled(LogLevel logLevel) => true;

    public override void Log(LogLevel level, Exception? e, string? message, object?[] substitutions)
    {
        var text = string.Format(CultureInfo.InvariantCulture, message ?? "", substitutions);
        lock (entries)
            entries.Add(e is null ? $"{level}: {text}" : $"{level}: {text} [{e.Message}]");
    }
}
