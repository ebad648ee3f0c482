using System.Diagnostics;
using System.Globalization;

namespace Tools.Kit;

/// <summary>Prints events with the seconds since the first.</summary>
public static class Timeline
{
    private static readonly Stopwatch Clock = Stopwatch.StartNew();

    public static void Write(string text) => Console.WriteLine(
        string.Create(CultureInfo.InvariantCulture, $"{Clock.Elapsed.TotalSeconds,6:0.00} s  {text}"));
}
