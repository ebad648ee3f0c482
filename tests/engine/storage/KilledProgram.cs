using System.Diagnostics;

namespace Engine.Tests;

/// <summary>This very program once more, told by an environment variable to write into a folder instead of testing. It
/// prints the number of each thing that it has stored, until it is killed.</summary>
internal static class KilledProgram
{
    /// <returns>The last number that it printed.</returns>
    public static int Run(string variable, string folder, int untilNumber)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(KilledProgram).Assembly.Location])
        {
            Environment = { [variable] = folder },
            RedirectStandardOutput = true,
        };
        using var writer = Process.Start(start)!;
        var stored = -1;
        while (stored < untilNumber)
            stored = int.Parse(writer.StandardOutput.ReadLine()!);
        writer.Kill();
        writer.WaitForExit();
        while (writer.StandardOutput.ReadLine() is { } line)
            stored = int.Parse(line);
        return stored;
    }
}
