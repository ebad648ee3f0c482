using System.Reflection;
using System.Threading;

namespace Norvo.Core.Performance;

/// <summary>Sums up, for developers, the time that named scopes and functions take. Off until somebody wants it.
/// </summary>
public static class PerformanceProfiler
{
    /// <summary>Guards all figures.</summary>
    private static readonly Lock Access = new();

    private static readonly OrderedDictionary<string, PerformanceScopeInfo> Scopes = [];
    private static readonly OrderedDictionary<string, FunctionTimingInfo> Functions = [];
    private static PerformanceTimingInfo total = new();

    public static bool IsEnabled { get; private set; }

    public static void SetEnabled(bool enabled) => IsEnabled = enabled;

    /// <param name="ticks">Of the stopwatch.</param>
    public static void RegisterFunctionTiming(MethodBase method, long ticks)
    {
        if (!IsEnabled)
            return;
        var name = $"{method.DeclaringType?.FullName}.{method.ReflectedType?.Name}/{method}";
        lock (Access)
        {
            if (!Functions.TryGetValue(name, out var function))
                Functions.Add(name, function = new(name, method.DeclaringType?.Namespace));
            function.TimingInfo.Add(ticks);
            PerformanceScope.CurrentInfo?.TimingInfo.Add(ticks);
            total.Add(ticks);
        }
    }

    /// <summary>The figures so far, null while it is off.</summary>
    public static PerformanceProfilingResult? GetPerformanceProfilingResult()
    {
        lock (Access)
            return IsEnabled ? new([.. Scopes.Values], [.. Functions.Values], total) : null;
    }

    public static void Reset()
    {
        lock (Access)
        {
            Scopes.Clear();
            Functions.Clear();
            total = new();
        }
    }

    internal static PerformanceScopeInfo? FindScope(string name, string uid)
    {
        if (!IsEnabled)
            return null;
        lock (Access)
        {
            if (!Scopes.TryGetValue(uid, out var scope))
                Scopes.Add(uid, scope = new(name));
            return scope;
        }
    }

    internal static void Add(PerformanceTimingInfo timing, long ticks)
    {
        lock (Access)
            timing.Add(ticks);
    }
}

public sealed record FunctionTimingInfo(string FunctionName, string? Namespace)
{
    public PerformanceTimingInfo TimingInfo { get; } = new();
}
