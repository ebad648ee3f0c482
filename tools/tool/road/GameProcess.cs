using System.Collections.Concurrent;
using System.Diagnostics;
using System.Threading;

namespace Tools.Road;

/// <summary>A <see cref="PlayedGame"/> in a process of its own. Any thread may give orders or kill it.</summary>
public sealed class GameProcess : IDisposable
{
    private readonly Process process;
    private readonly BlockingCollection<string> lines = [];
    private readonly Thread[] readers;
    private volatile bool isKilled;

    /// <param name="log">The file to which is added what the program says on its terminal.</param>
    public GameProcess(string[] command, string log)
    {
        var start = new ProcessStartInfo(command[0], command[1..])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            Environment = { ["SDL_AUDIO_DRIVER"] = "dummy" },
        };
        if (VirtualScreen.Name is { } display)
            start.Environment["DISPLAY"] = display;
        File.AppendAllLines(log, [$"> {string.Join(' ', command)}"]);
        process = Process.Start(start)!;
        readers =
        [
            Follow(process.StandardOutput, lines.Add, lines.CompleteAdding),
            Follow(process.StandardError, line => File.AppendAllLines(log, [line])),
        ];
    }

    /// <summary>The tool's executable, which lies beside whoever uses this class.</summary>
    public static string Tool { get; } = Path.Combine(AppContext.BaseDirectory, "Tool");

    public int Id => process.Id;

    public bool IsKilled => isKilled;

    /// <summary>It has ended, and all its lines were read.</summary>
    public bool IsOver => lines.IsCompleted;

    public int ExitCode
    {
        get
        {
            process.WaitForExit();
            return process.ExitCode;
        }
    }

    /// <summary>Null when none comes in that time.</summary>
    public string? ReadLine(TimeSpan patience) => lines.TryTake(out var line, patience) ? line : null;

    public void Order(string verb, string what = "")
    {
        try
        {
            lock (process)
                process.StandardInput.WriteLine($"{verb} {what}");
        }
        catch (IOException)
        {
            // Whoever waits for the answer finds it gone.
        }
    }

    /// <summary>As <c>kill -9</c> does.</summary>
    public void Kill()
    {
        isKilled = true;
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        foreach (var reader in readers)
            reader.Join();
        process.Dispose();
    }

    private static Thread Follow(StreamReader output, Action<string> take, Action? ended = null)
    {
        var thread = new Thread(() =>
        {
            while (output.ReadLine() is { } line)
                take(line);
            ended?.Invoke();
        }) { IsBackground = true };
        thread.Start();
        return thread;
    }
}
