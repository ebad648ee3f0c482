/*
 * Ranks severities from 0 without gaps, because Config.Parse and Logger use positions as values.
 */
namespace Norvo.Core.JLogger;

public enum LogLevel
{
    Trace,
    Debug,
    Info,
    Warn,
    Error,
}

public static class LogLevelExtensions
{
    /// <summary>What log lines show.</summary>
    public static string Indicator(this LogLevel level) => level.ToString().ToUpperInvariant();
}
