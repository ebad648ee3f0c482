using System.Collections.Concurrent;
using System.Globalization;
using System.Threading;
using Engine;

namespace Norvo.Core.JLogger;

/// <summary>Brings log entries of all threads to the engine's console, long ones in pieces. What waits for its tick is
/// also written when the program ends, however it does.</summary>
public static class JLoggerDispatcherScript
{
    public const int DefaultMaxOutputLength = 900;

    private static readonly ConcurrentQueue<LogMessage> Waiting = new();

    /// <summary>The loop whose ticks write what waits.</summary>
    private static Loop? loop;

    static JLoggerDispatcherScript()
    {
        AppDomain.CurrentDomain.ProcessExit += (_, _) => WriteAllMessages();
        AppDomain.CurrentDomain.UnhandledException += (_, _) => WriteAllMessages();
    }

    /// <summary>What becomes of a message that is too long for one piece.</summary>
    public enum LogSplittingStrategy
    {
        /// <summary>Each of its lines gets the time and name of the entry.</summary>
        Newline,

        /// <summary>Each piece gets them.</summary>
        FixedSize,

        None,
    }

    public static int MaxOutputLength { get; set; } = DefaultMaxOutputLength;

    public static LogSplittingStrategy SplittingStrategy { get; set; }

    /// <summary>Without a loop there is no tick to wait for.</summary>
    private static bool WritesAtOnce => Application.MainOrNull?.Loop.IsMainThread ?? true;

    public static void AddLogMessage(LogMessage entry)
    {
        if (WritesAtOnce)
        {
            WriteMessage(entry);
            return;
        }
        Waiting.Enqueue(entry);
        if (Application.MainOrNull?.Loop is { } current && Interlocked.Exchange(ref loop, current) != current)
            current.Post(() => current.Register(LoopPlace.LogEntries, _ => WriteAllMessages()));
    }

    public static void ProcessLoggedMessages()
    {
        if (WritesAtOnce)
            WriteAllMessages();
    }

    private static void WriteAllMessages()
    {
        // Only those that are there now: others may come faster than a console writes.
        for (var left = Waiting.Count; left > 0 && Waiting.TryDequeue(out var entry); left--)
            WriteMessage(entry);
    }

    private static void WriteMessage(LogMessage entry)
    {
        var time = entry.TimeOccurred.ToLocalTime();
        var prefix = string.Create(
            CultureInfo.InvariantCulture,
            $"{time:yyyy-MM-dd HH:mm:ss.fffffffzzz} [{entry.Name}] {entry.Level.Indicator()}: ");
        var suffix = entry.Exception is { } exception ? $" - with exception {exception.GetType().Name}:" : "";
        foreach (var text in Split(prefix, entry.Message, suffix))
            Write(entry.Level, text);
        if (entry.Exception is not null)
            EngineConsole.Exception(entry.Exception);
    }

    private static IEnumerable<string> Split(string prefix, string message, string suffix)
    {
        if (SplittingStrategy == LogSplittingStrategy.None
            || prefix.Length + message.Length + suffix.Length < MaxOutputLength)
            return [prefix + message + suffix];

        var parts = SplittingStrategy == LogSplittingStrategy.Newline
            ? message.Split(["\r\n", "\r", "\n"], StringSplitOptions.None)
            : Cut(message, MaxOutputLength - prefix.Length);
        parts[^1] += suffix;
        return parts.SelectMany(part => Cut(prefix + part, MaxOutputLength));
    }

    private static string[] Cut(string text, int length) =>
        [.. text.Chunk(Math.Max(length, 1)).Select(piece => new string(piece))];

    private static void Write(LogLevel level, string text)
    {
        switch (level)
        {
            case LogLevel.Warn:
                EngineConsole.Warn(text);
                break;
            case LogLevel.Error:
                EngineConsole.Error(text);
                break;
            default:
                EngineConsole.Log(text);
                break;
        }
    }
}
