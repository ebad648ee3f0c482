using System.Globalization;
using System.Threading;
using Engine;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>Copies what the console shows into a file of the data folder, which only its owner can read. Each run of
/// the program begins a new one.</summary>
public sealed class LogWriter : IDisposable
{
    private readonly Lock writeLock = new();
    private readonly StreamWriter file;
    private string lastStackTrace = "";

    private LogWriter(StreamWriter file)
    {
        this.file = file;
        file.WriteLine($"=== Log started: {TimeUtils.DateTimeString(DateTime.Now)} ===");
        EngineConsole.Written += Write;
    }

    /// <summary>Null if nothing can be stored.</summary>
    public static LogWriter? Open(DataFolder folder)
    {
        try
        {
            return folder.IsWritable
                ? new(new(OwnerOnly.OpenFile(
                    Path.Combine(folder.Path, "game_log.txt"), FileMode.Create, FileShare.Read))
                {
                    AutoFlush = true,
                })
                : null;
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            EngineConsole.Warn($"There will be no log: {refusal.Message}");
            return null;
        }
    }

    public void Dispose()
    {
        EngineConsole.Written -= Write;
        lock (writeLock)
            file.Dispose();
    }

    private void Write(ConsoleEntry entry)
    {
        var text = string.Create(
            CultureInfo.InvariantCulture, $"[{DateTime.Now:HH:mm:ss}][{entry.Kind}] {entry.Text}");
        lock (writeLock)
        {
            // Each line of a long message comes with the same one.
            if (entry.StackTrace.Length > 0 && entry.StackTrace != lastStackTrace)
                text += $"\n{entry.StackTrace}";
            lastStackTrace = entry.StackTrace;
            try
            {
                file.WriteLine(text);
            }
            catch (Exception refusal) when (refusal is IOException or ObjectDisposedException)
            {
                // A full disk must not stop the game, and there is no other place to tell of it.
            }
        }
    }
}
