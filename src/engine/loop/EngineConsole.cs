namespace Engine;

/// <summary>What kind of entry the engine's console got.</summary>
public enum ConsoleEntryKind { Error, Assert, Warning, Log, Exception }

/// <summary>One entry of the engine's console. Errors and exceptions have a stack trace.</summary>
public sealed record ConsoleEntry(string Text, string StackTrace, ConsoleEntryKind Kind);

/// <summary>Where the engine and what stands on it speak to a developer: lines on standard error, and an event for
/// whoever keeps them.</summary>
public static class EngineConsole
{
    private static readonly object WriteLock = new();

    /// <summary>Raised for every entry on the thread that wrote it.</summary>
    public static event Action<ConsoleEntry>? Written;

    public static void Log(string text) => Write(new(text, "", ConsoleEntryKind.Log));

    /// <summary>For whoever keeps a log: nothing that a player at a terminal wants to read.</summary>
    public static void Note(string text) => Tell(new(text, "", ConsoleEntryKind.Log));

    public static void Warn(string text) => Write(new(text, "", ConsoleEntryKind.Warning));

    public static void Error(string text) => Write(new(text, Environment.StackTrace, ConsoleEntryKind.Error));

    public static void Exception(Exception exception) =>
        Write(
            new($"{exception.GetType().Name}: {exception.Message}", exception.ToString(), ConsoleEntryKind.Exception));

    private static void Write(ConsoleEntry entry)
    {
        lock (WriteLock)
            Console.Error.WriteLine(entry.Kind == ConsoleEntryKind.Exception ? entry.StackTrace : entry.Text);
        Tell(entry);
    }

    private static void Tell(ConsoleEntry entry)
    {
        try
        {
            Written?.Invoke(entry);
        }
        catch (Exception exception)
        {
            lock (WriteLock)
                Console.Error.WriteLine(exception);
        }
    }
}
