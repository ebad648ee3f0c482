/*
 * Checks that a throwing LevelUp listener keeps the event from those after it without failing the
 * raise, and that disposed hooks stay silent.
 */
using Norvo.Metrics.Analytics;

namespace Tqv.Tests.Shell;

public class AnalyticsHooksTests
{
    [Fact]
    public void AListenerThatFailsHarmsOnlyThoseAfterItAndOnlyOnce()
    {
        var hooks = new AnalyticsHooks();
        var heard = new List<string>();
        hooks.LevelUp += (_, args) => heard.Add($"first {args.Level}");
        hooks.LevelUp += Fail;
        hooks.LevelUp += (_, args) => heard.Add($"last {args.Level}");

        hooks.RaiseLevelUp("2");
        hooks.LevelUp -= Fail;
        hooks.RaiseLevelUp("3");
        hooks.Dispose();
        hooks.RaiseLevelUp("4");

        // "last 2" is missing because Fail stood before that listener.
        Assert.Equal(["first 2", "first 3", "last 3"], heard);

        static void Fail(object? sender, LevelUpEventArgs args) => throw new InvalidOperationException();
    }
}
