namespace Norvo.Core.JLogger;

public enum LogLevel
{
    Trace,
    Debug,
    Info,
    Warn,
    Error,
}
