/*
 * Holds what an appender needs to write an entry after the logging call has returned, with the
 * time it occurred. The stack trace comes as text or as a StackTrace, and LogStackTraceAsString
 * gives either as text.
 */
using System.Diagnostics;

namespace Norvo.Core.JLogger;

/// <summary>One finished entry, for appenders that write later.</summary>
public sealed class LogMessage(
    LoggerBase? logger, LogLevel level, string name, string message, Exception? exception,
    string? logStackTraceAsString, DateTime timeOccurred)
{
    public LogMessage(
        LogLevel level, string name, string message, Exception? exception, string? logStackTraceAsString,
        DateTime timeOccurred)
        : this(null, level, name, message, exception, logStackTraceAsString, timeOccurred)
    {
    }

    /// <summary>
    /// Passes no text on, so LogStackTraceAsString has to fall back on LogStackTrace.
    /// </summary>
    public LogMessage(
        LogLevel level, string name, string message, Exception? exception, StackTrace? logStackTrace,
        DateTime timeOccurred)
        : this(level, name, message, exception, timeOccurred) => LogStackTrace = logStackTrace;

    public LogMessage(LogLevel level, string name, string message, Exception? exception, DateTime timeOccurred)
        : this(null, level, name, message, exception, null, timeOccurred)
    {
    }

    public LoggerBase? Logger { get; } = logger;

    public LogLevel Level { get; } = level;

    public string Name { get; } = name;

    public string Message { get; } = message;

    public Exception? Exception { get; } = exception;

    /// <summary>
    /// Setting this has no effect on LogStackTraceAsString if the constructor was given text.
    /// </summary>
    public StackTrace? LogStackTrace { get; set; }

    public DateTime TimeOccurred { get; } = timeOccurred;

    /// <summary>
    /// Text from the constructor comes first, even when empty; otherwise the trace is rendered
    /// again at each read.
    /// </summary>
    public string? LogStackTraceAsString => logStackTraceAsString ?? LogStackTrace?.ToString();
}
