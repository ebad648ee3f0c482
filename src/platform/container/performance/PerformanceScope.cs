using System.Diagnostics;

namespace Norvo.Core.Performance;

/// <summary>Times the work of this thread until it is disposed. Functions that are timed meanwhile count for it too.
/// </summary>
public sealed class PerformanceScope : IDisposable
{
    [ThreadStatic]
    private static PerformanceScope? current;

    private readonly PerformanceScope? parent = current;
    private readonly PerformanceScopeInfo? info;
    private readonly long start = Stopwatch.GetTimestamp();

    /// <param name="uid">Scopes that share it are counted together.</param>
    public PerformanceScope(string name, string uid)
    {
        info = PerformanceProfiler.FindScope(name, uid);
        current = this;
    }

    internal static PerformanceScopeInfo? CurrentInfo => current?.info;

    public void Dispose()
    {
        if (info is not null)
            PerformanceProfiler.Add(info.TimingInfo, Stopwatch.GetTimestamp() - start);
        current = parent;
    }
}

public sealed record PerformanceScopeInfo(string ScopeName)
{
    public PerformanceTimingInfo TimingInfo { get; } = new();
}
