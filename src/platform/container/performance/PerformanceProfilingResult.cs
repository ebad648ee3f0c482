using System.Globalization;
using System.Text;

namespace Norvo.Core.Performance;

/// <summary>What the profiler has summed up, as a report for people and as records for JSON.</summary>
public sealed record PerformanceProfilingResult(
    IReadOnlyList<PerformanceScopeInfo> PerformanceScopeInfos, IReadOnlyList<FunctionTimingInfo> FunctionTimingInfos,
    PerformanceTimingInfo TotalTimingInfo)
{
    public PerformanceScopeInfo? GetPerformanceScopeInfo(string name) =>
        PerformanceScopeInfos.FirstOrDefault(each => each.ScopeName == name);

    public override string ToString()
    {
        var text = new StringBuilder();
        text.AppendLine().AppendLine("Performance Profiling Results:");
        text.AppendLine($"Total: {TotalTimingInfo}").AppendLine("------------");
        text.AppendLine("Performance timing per places in code:");
        foreach (var scope in PerformanceScopeInfos)
            text.AppendLine($"Scope: \"{scope.ScopeName}\" {scope.TimingInfo}");
        text.AppendLine().AppendLine("------------").AppendLine("Performance timing per functions:");
        foreach (var function in FunctionTimingInfos)
            text.AppendLine($"Function: \"{function.FunctionName}\" {function.TimingInfo}");
        return text.ToString();
    }

    /// <summary>A record for each function, and one for all of them.</summary>
    public List<Dictionary<string, object?>> GetSummary(string runId)
    {
        var now = DateTime.Now.ToString("o", CultureInfo.InvariantCulture);
        List<Dictionary<string, object?>> records = [];
        foreach (var function in FunctionTimingInfos)
        {
            var timing = function.TimingInfo;
            records.Add(new()
            {
                ["dateTime"] = now,
                ["runId"] = runId,
                ["profilingType"] = "timeProfiling",
                ["namespace"] = function.Namespace,
                ["function"] = function.FunctionName,
                ["timingTotalMicroseconds"] = Round(timing.Microseconds),
                ["calls"] = timing.Calls,
                ["timingMinMicroseconds"] = Round(PerformanceTimingInfo.ToMicroseconds(timing.TicksList.Min())),
                ["timingMaxMicroseconds"] = Round(PerformanceTimingInfo.ToMicroseconds(timing.TicksList.Max())),
                ["timingMeanMicroseconds"] = Round(timing.MeanMicroseconds),
                ["timingMedianMicroseconds"] = Round(PerformanceTimingInfo.ToMicroseconds(timing.MedianTicks)),
            });
        }
        records.Add(new()
        {
            ["dateTime"] = now,
            ["runId"] = runId,
            ["profilingType"] = "timeProfilingSummary",
            ["totalTimingMicrosecondsSummary"] = TotalTimingInfo.Microseconds,
            ["totalCallsSummary"] = TotalTimingInfo.Calls,
        });
        return records;
    }

    /// <summary>To six digits, wherever the point stands.</summary>
    private static double Round(double value) =>
        double.Parse(value.ToString("G6", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
}
