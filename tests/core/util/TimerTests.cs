/*
 * Checks the timers and heartbeats: a threaded timer in real time, a timer and a heartbeat driven
 * by hand, and a heartbeat that goes through a dispatcher. The real-time tests wait for a signal
 * or a queued action instead of sleeping for a fixed time.
 */
using System.Threading;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class TimerTests
{
    private static readonly TimeSpan Second = TimeSpan.FromSeconds(1);

    [Fact]
    public void ARestartedTimerRunsOnceAndACanceledOneNever()
    {
        var runs = new List<string>();
        using var ran = new ManualResetEventSlim();
        // Would be due before the restarted timer, so waiting for that one gives this one the time
        // to show up wrongly.
        using var canceled = new ThreadedTimer(TimeSpan.FromMilliseconds(500), () => runs.Add("canceled"));
        canceled.Cancel();
        using var timer = new ThreadedTimer(TimeSpan.FromMilliseconds(500), () =>
        {
            runs.Add("restarted");
            ran.Set();
        });

        timer.RestartWithTime(TimeSpan.FromMilliseconds(600));
        ran.Wait(TestContext.Current.CancellationToken);

        Assert.Equal(["restarted"], runs);
    }

    [Fact]
    public void ADrivenTimerFiresBeyondItsDelayUntilItIsCanceled()
    {
        var runs = 0;
        var timer = new MockTimer(Second, () => runs++);

        // Exactly the delay isn't enough. At 1.1 seconds the timer fires, and at 1.2 again, as it
        // doesn't reset itself.
        timer.FakeUpdateDelay(Second);
        Assert.Equal(0, runs);
        timer.FakeUpdateDelay(Second / 10);
        timer.FakeUpdateDelay(Second / 10);
        Assert.Equal(2, runs);
        timer.Cancel();
        timer.FakeUpdateDelay(Second);
        Assert.Equal(2, runs);
        // Restarting ends the cancellation and counts from zero: 1 second of the new 2 has passed,
        // so nothing fires.
        timer.RestartWithTime(2f);
        timer.FakeUpdateDelay(Second);
        Assert.Equal(2, runs);
    }

    [Fact]
    public void AHeartBeatGoesThroughItsDispatcherAndEndsWithIt()
    {
        var dispatcher = new ManualThreadDispatcher(invokeOnThisThread: false);
        var heartBeat = dispatcher.GenerateHeartBeat()!;
        var beats = new List<Thread>();
        heartBeat.HeartBeat += () => beats.Add(Thread.CurrentThread);

        // The beat is only queued here; the handler waits for ProcessQueue and then runs on this
        // thread.
        SpinWait.SpinUntil(() => dispatcher.HasQueuedActions);
        Assert.Empty(beats);
        dispatcher.ProcessQueue();

        // Several beats may have been queued by now, hence Distinct.
        Assert.Equal([Thread.CurrentThread], beats.Distinct());
        dispatcher.Dispose();
        heartBeat.Dispose();
    }

    [Fact]
    public void AFailingHandlerEndsThePumpButNotTheHeartBeat()
    {
        var heartBeat = new ManualHeartBeat();
        var heard = new List<string>();
        heartBeat.HeartBeat += () => heard.Add("first");
        heartBeat.HeartBeat += () => throw new InvalidOperationException("no");
        heartBeat.HeartBeat += () => heard.Add("third");

        heartBeat.Pump();
        heartBeat.Pump();

        // The exception stays inside Pump but skips the handlers after it, so "third" is never
        // heard. The second Pump still reaches the first handler.
        Assert.Equal(["first", "first"], heard);
    }
}
