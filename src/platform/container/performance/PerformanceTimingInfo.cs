using System.Diagnostics;

namespace Norvo.Core.Performance;

/// <summary>How often something ran and how long it took, in ticks of the stopwatch.</summary>
public sealed class PerformanceTimingInfo
{
    public long Ticks { get; private set; }

    public long Calls { get; private set; }

    /// <summary>The ticks of each call.</summary>
    public List<long> TicksList { get; } = [];

    public double Microseconds => ToMicroseconds(Ticks);

    public double MeanMicroseconds => Calls == 0 ? 0 : Microseconds / Calls;

    public long MedianTicks
    {
        get
        {
            long[] sorted = [.. TicksList.Order()];
            return sorted.Length == 0 ? 0 : (sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) / 2;
        }
    }

    public static double ToMicroseconds(long ticks) => ticks * 1_000_000.0 / Stopwatch.Frequency;

    public override string ToString() => FormattableString.Invariant(
        $"timing={Microseconds} ({Calls} calls), time_average={MeanMicroseconds} (microseconds)");

    internal void Add(long ticks)
    {
        Ticks += ticks;
        Calls++;
        TicksList.Add(ticks);
    }
}
