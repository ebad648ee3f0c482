using System.Reflection;
using Norvo.Core.Performance;

namespace Norvo.Core.Tests.Container;

public sealed class PerformanceProfilerTests : IDisposable
{
    private static readonly MethodBase Method = MethodBase.GetCurrentMethod()!;

    public void Dispose()
    {
        PerformanceProfiler.SetEnabled(false);
        PerformanceProfiler.Reset();
    }

    [Fact]
    public void ItSumsUpScopesAndFunctionsWhileItIsOn()
    {
        PerformanceProfiler.RegisterFunctionTiming(Method, 1000);
        Assert.Null(PerformanceProfiler.GetPerformanceProfilingResult());
        PerformanceProfiler.SetEnabled(true);

        using (new PerformanceScope("outer", "1"))
        {
            using (new PerformanceScope("inner", "2"))
            {
            }
            foreach (var ticks in (long[])[41, 10, 30, 20])
                PerformanceProfiler.RegisterFunctionTiming(Method, ticks);
        }

        var result = PerformanceProfiler.GetPerformanceProfilingResult()!;
        Assert.Equal(101, result.TotalTimingInfo.Ticks);
        Assert.Equal(25, result.FunctionTimingInfos.Single().TimingInfo.MedianTicks);
        Assert.Equal(5, result.GetPerformanceScopeInfo("outer")!.TimingInfo.Calls);
        Assert.Equal(1, result.GetPerformanceScopeInfo("inner")!.TimingInfo.Calls);
        Assert.Contains("Scope: \"inner\" timing=", result.ToString());
        Assert.Equal([4L, null], result.GetSummary("run").Select(each => each.GetValueOrDefault("calls")));
    }
}
