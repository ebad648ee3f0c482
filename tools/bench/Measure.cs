using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;

namespace Bench;

/// <summary>Takes times and allocations in the way that all figures share.</summary>
public static class Measure
{
    /// <summary>In milliseconds.</summary>
    public const double Frame = 1000 * Loop.SecondsPerTick;

    /// <summary>The middle time of one call in milliseconds, after some calls to warm up.</summary>
    public static double Milliseconds(Action action, int runs = 50) => MillisecondsOfBoth(action, null, runs).First;

    /// <summary>Times two ways of doing the same in turn, so that both see the same noise.</summary>
    public static (double First, double Second) MillisecondsOfBoth(Action first, Action? second, int runs = 50)
    {
        var firstTimes = new List<double>();
        var secondTimes = new List<double>();
        for (var run = -Math.Max(3, runs / 5); run < runs; run++)
        {
            var firstTime = Once(first);
            var secondTime = second is null ? 0 : Once(second);
            if (run < 0)
                continue;
            firstTimes.Add(firstTime);
            secondTimes.Add(secondTime);
        }
        return (Median(firstTimes), Median(secondTimes));
    }

    /// <summary>Bytes that one call allocates on this thread.</summary>
    public static double AllocatedBytes(Action action, int calls = 1000)
    {
        action();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var call = 0; call < calls; call++)
            action();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)calls;
    }

    public static double Median(List<double> values)
    {
        values.Sort();
        return values[values.Count / 2];
    }

    /// <summary>Of each figure the middle one of several runs.</summary>
    public static IEnumerable<Figure> Middle(int runs, Func<Figure[]> run) => Enumerable.Range(0, runs)
        .SelectMany(_ => run()).GroupBy(static figure => figure.Name)
        .Select(static same => same.OrderBy(static figure => figure.Value).ElementAt(same.Count() / 2));

    /// <summary>Of this process so far. Linux's usual figure only counts who happens to run when the clock ticks, which
    /// is far off for a program that wakes often and briefly; this clock is exact.</summary>
    public static double ProcessorSeconds()
    {
        const int processClock = 2;
        if (!OperatingSystem.IsLinux())
            return Environment.CpuUsage.TotalTime.TotalSeconds;
        _ = ReadClock(processClock, out var time);
        return time.Seconds + time.Nanoseconds / 1e9;
    }

    /// <summary>Gives the work a data folder that is gone afterwards.</summary>
    public static T InFolder<T>(Func<string, T> work)
    {
        var place = Directory.CreateTempSubdirectory("velloran-bench-").FullName;
        try
        {
            return work(place);
        }
        finally
        {
            Directory.Delete(place, recursive: true);
        }
    }

    private static double Once(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out Time time);

    private struct Time
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}
