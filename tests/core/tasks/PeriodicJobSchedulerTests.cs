using Norvo.Core.Util;

namespace Norvo.Core.Tests.Tasks;

[Collection(ProcessWide.Name)]
public sealed class PeriodicJobSchedulerTests : IDisposable
{
    private readonly ManualHeartBeat heartBeat = new();
    private readonly PeriodicJobScheduler scheduler;
    private int updates;

    public PeriodicJobSchedulerTests()
    {
        TimeUtil.OverrideDateTimeUtc = DateTime.UnixEpoch;
        var settings = new PeriodicJobSchedulerSettings.Builder { Interval = TimeSpan.FromSeconds(10) }.Build()!;
        scheduler = new PeriodicJobScheduler(heartBeat, settings);
        scheduler.OnUpdate += (_, _) => updates++;
    }

    public void Dispose() => TimeUtil.OverrideDateTimeUtc = null;

    [Fact]
    public void Runs_with_the_first_beat_after_each_interval()
    {
        Assert.True(scheduler.Start());
        Assert.False(scheduler.Start());
        Assert.Equal([1, 1, 2, 2, 3], from seconds in (int[])[0, 9, 6, 9, 1] select UpdatesAfter(seconds));

        Assert.True(scheduler.Stop());
        Assert.False(scheduler.Stop());
        Assert.Equal(3, UpdatesAfter(60));
    }

    [Fact]
    public void Waits_for_the_initial_delay()
    {
        scheduler.Start(TimeSpan.FromSeconds(3));
        Assert.Equal([0, 1, 1], from seconds in (int[])[2, 1, 9] select UpdatesAfter(seconds));
    }

    [Fact]
    public void Goes_on_after_a_handler_that_fails_or_pumps_the_beat()
    {
        scheduler.OnUpdate += (_, _) =>
        {
            heartBeat.Pump();
            throw new InvalidOperationException();
        };
        scheduler.Start();
        Assert.Equal([1, 2], from seconds in (int[])[0, 10] select UpdatesAfter(seconds));
    }

    [Fact]
    public void Refuses_what_is_unusable()
    {
        Assert.Null(new PeriodicJobSchedulerSettings.Builder { Interval = TimeSpan.Zero }.Build());
        scheduler.Interval = TimeSpan.Zero;
        Assert.Equal(TimeSpan.FromSeconds(10), scheduler.Interval);
        Assert.False(new PeriodicJobScheduler(heartBeat, null!).Start());

        scheduler.Start();
        scheduler.Dispose();
        Assert.Equal((0, TimeSpan.Zero, PeriodicJobSchedulerState.Stopped, false),
            (UpdatesAfter(60), scheduler.Interval, scheduler.State, scheduler.Start()));
    }

    private int UpdatesAfter(int seconds)
    {
        TimeUtil.OverrideDateTimeUtc += TimeSpan.FromSeconds(seconds);
        heartBeat.Pump();
        return updates;
    }
}
