namespace Norvo.Core.JLogger;

/// <summary>An output that also gets the time of an entry and, if it asks for them, stack traces of warnings and
/// errors.</summary>
public abstract class AppenderBase : IAppender
{
    public virtual bool UsesStackTrace => false;

    public virtual void WriteMessage(LogLevel level, string name, string message, Exception? e) =>
        WriteMessage(level, name, message, e, null, DateTime.UtcNow);

    public virtual bool UsesStackTraceForLevel(LogLevel logLevel) => false;

    /// <summary>Writes out what the appender holds back.</summary>
    public virtual void ProcessLoggedMessages()
    {
    }

    public abstract void WriteMessage(
        LogLevel level, string name, string message, Exception? e, string? stackTrace, DateTime timeOccurred);
}
