using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using Tools.Road;

namespace Bench;

/// <summary>This program once more, as the process that is measured. Its work is a static method, and each line that it
/// prints a figure.</summary>
public static class Child
{
    /// <summary>Has this program be that process; the method's name and its words follow.</summary>
    public const string Word = "--child";

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    public static double MillisecondsSinceStart
    {
        get
        {
            var now = DateTime.UtcNow;
            using var self = Process.GetCurrentProcess();
            return (now - self.StartTime.ToUniversalTime()).TotalMilliseconds;
        }
    }

    /// <summary>Runs it until it ends.</summary>
    /// <exception cref="IOException">It has failed; the message is what it said.</exception>
    public static Figure[] Start(Func<string[], int> work, params string[] words)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [Word, NameOf(work), .. words])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        };
        if (VirtualScreen.Name is { } display)
            start.Environment["DISPLAY"] = display;
        using var child = Process.Start(start)!;
        var (lines, problem) = (child.StandardOutput.ReadToEndAsync(), child.StandardError.ReadToEndAsync());
        if (!child.WaitForExit(Patience))
            child.Kill();
        child.WaitForExit();
        return child.ExitCode == 0
            ? [.. lines.Result.Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries).Select(Read)]
            : throw new IOException($"The measured process has ended with {child.ExitCode}.\n{problem.Result}");
    }

    public static int Run(string[] words) => Find<Func<string[], int>>(words[0])(words[1..]);

    public static void Report(Figure figure) =>
        Console.WriteLine($"{figure.Name}\t{figure.Value}\t{figure.Unit}\t{figure.Reference}\t{figure.Limit}");

    /// <summary>What the other process needs to <see cref="Find"/> a static method.</summary>
    public static string NameOf(Delegate method) => $"{method.Method.DeclaringType}:{method.Method.Name}";

    public static T Find<T>(string name) where T : Delegate => Type.GetType(name.Split(':')[0])!
        .GetMethod(name.Split(':')[1], BindingFlags.Static | BindingFlags.NonPublic)!.CreateDelegate<T>();

    private static Figure Read(string line)
    {
        var parts = line.Split('\t');
        return new(parts[0], Number(1)!.Value, parts[2], Number(3)) { Limit = Number(4) };

        double? Number(int at) => parts[at] == "" ? null : double.Parse(parts[at], CultureInfo.InvariantCulture);
    }
}
