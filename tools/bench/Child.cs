using System.Diagnostics;
using System.Globalization;

namespace Bench;

/// <summary>This program once more, as the process that is measured.</summary>
public static class Child
{
    public static double MillisecondsSinceStart
    {
        get
        {
            using var self = Process.GetCurrentProcess();
            return (DateTime.Now - self.StartTime).TotalMilliseconds;
        }
    }

    /// <summary>Runs it with these words until it ends.</summary>
    /// <returns>The figures that it printed, without those that a failure kept from it.</returns>
    public static double[] Start(params string[] words)
    {
        using var child = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, words)
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        var problem = child.StandardError.ReadToEndAsync();
        var figures = child.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        child.WaitForExit();
        if (child.ExitCode != 0)
            Console.Error.Write(problem.Result);
        return [.. figures.Select(each => double.Parse(each, CultureInfo.InvariantCulture))];
    }

    public static void Print(double figure) => Console.WriteLine(figure.ToString(CultureInfo.InvariantCulture));
}
