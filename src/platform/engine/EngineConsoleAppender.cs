namespace Norvo.Core.JLogger;

/// <summary>Sends the log to the engine's console: at once from the main thread, else in the next tick.</summary>
public sealed class EngineConsoleAppender : AppenderBase
{
    public EngineConsoleAppender()
        : this(JLoggerDispatcherScript.DefaultMaxOutputLength, JLoggerDispatcherScript.LogSplittingStrategy.Newline)
    {
    }

    /// <summary>The appender made last decides for all.</summary>
    public EngineConsoleAppender(
        int maxOutputLength, JLoggerDispatcherScript.LogSplittingStrategy logSplittingStrategy)
    {
        JLoggerDispatcherScript.MaxOutputLength = maxOutputLength;
        JLoggerDispatcherScript.SplittingStrategy = logSplittingStrategy;
    }

    public override void WriteMessage(
        LogLevel level, string name, string message, Exception? e, string? stackTrace, DateTime timeOccurred) =>
        JLoggerDispatcherScript.AddLogMessage(new(level, name, message, e, stackTrace, timeOccurred));

    public override void ProcessLoggedMessages() => JLoggerDispatcherScript.ProcessLoggedMessages();
}
