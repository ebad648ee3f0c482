namespace Norvo.Core.JLogger;

/// <summary>An output of the log. Any thread may call it, several at once.</summary>
public interface IAppender
{
    void WriteMessage(LogLevel level, string name, string message, Exception? e);
}
