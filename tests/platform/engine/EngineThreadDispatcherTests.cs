/*
 * Checks EngineThreadDispatcher, which brings work, heartbeats and timers to the thread of the
 * main application. Work from other threads is queued for the next tick, while work given on the
 * main thread runs at once. RunOnAWorker supplies the foreign thread and waits for it to end, so
 * the queue is filled in a fixed order before the loop is ticked.
 */
using Engine;
using Norvo.Core.EngineUtil;
using Norvo.Core.Tasks;

namespace Norvo.Core.Tests.EngineUtil;

public class EngineThreadDispatcherTests
{
    [Fact]
    public void WorkOfOtherThreadsRunsInTheNextTickBeforeTheHeartBeat()
    {
        using var log = new CapturedLog();
        using var application = new Application(null, _ => { }).MakeMain();
        using var dispatcher = new EngineThreadDispatcher();
        var seen = new List<string>();
        dispatcher.GenerateHeartBeat()!.HeartBeat += () => seen.Add("beat");

        RunOnAWorker(() =>
        {
            dispatcher.Invoke(() => seen.Add("first"));
            dispatcher.Invoke(() => throw new IOException("It rains."));
            // The inner Invoke is already on the main thread when it runs, so it does not wait for
            // another tick: second still comes before the first beat.
            dispatcher.Invoke(() => dispatcher.Invoke(() => seen.Add("second")));
        });
        dispatcher.Invoke(() => seen.Add("at once"));
        application.Loop.Tick(0);
        application.Loop.Tick(0);

        Assert.Equal(["at once", "first", "second", "beat", "beat"], seen);
        // The exception is logged, and the queue goes on with the next entry.
        Assert.Equal(["Error: Exception thrown during execution [It rains.]"], log.Lines);
    }

    [Fact]
    public void ATimerEndsOnceAndNeverAfterItWasCancelled()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        using var dispatcher = new EngineThreadDispatcher();
        var ends = "";
        var restarted = Start("restarted");
        var cancelled = Start("cancelled");
        Start("plain");

        application.Loop.Tick(0.2);
        // Counts anew from 0.2 seconds: due at 0.7, it ends in the tick that reaches 0.8, while
        // plain ends in the one that reaches 0.6.
        restarted.RestartWithTime(TimeSpan.FromSeconds(0.5));
        application.Loop.Tick(0.2);
        RunOnAWorker(cancelled.Cancel);
        Assert.Equal("", ends);
        application.Loop.Tick(0.2);
        Assert.Equal("plain ", ends);
        // Another 1.8 seconds, long enough to show that the timers do not repeat and that the
        // cancelled one stays silent.
        for (var tick = 0; tick < 9; tick++)
            application.Loop.Tick(0.2);
        Assert.Equal("plain restarted ", ends);

        Util.ITimer Start(string name) =>
            dispatcher.StartTimer(TimeSpan.FromSeconds(0.5), () => ends += name + " ")!;
    }

    [Fact]
    public void NothingRunsOnceItIsDisposed()
    {
        using var log = new CapturedLog();
        using var application = new Application(null, _ => { }).MakeMain();
        var before = application.Loop.Count;
        var dispatcher = new EngineThreadDispatcher();
        dispatcher.GenerateHeartBeat()!.HeartBeat += Fail;
        var timer = dispatcher.StartTimer(TimeSpan.Zero, Fail)!;
        // Still queued when Dispose comes, and must be dropped along with the heartbeat and the
        // timer.
        RunOnAWorker(() => dispatcher.Invoke(Fail));

        dispatcher.Dispose();
        dispatcher.Dispose();
        timer.RestartWithTime(TimeSpan.Zero);
        dispatcher.Invoke(Fail);
        Assert.Null(dispatcher.StartTimer(TimeSpan.Zero, Fail));
        application.Loop.Tick(0.2);

        Assert.Equal(before, application.Loop.Count);
        Assert.Equal(0, application.Loop.Routines.Count);
        // Four calls follow the first Dispose; two of them are logged and none throws.
        Assert.Equal(Enumerable.Repeat("Error: Precondition Failed! Statement is not false. disposed", 2), log.Lines);

        static void Fail() => Assert.Fail("It is disposed.");
    }

    [Fact]
    public void DelaysWithoutAContainerEndOnTheMainThreadAndLeaveNothing()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        var before = application.Loop.Count;
        var threads = new List<int>();
        // Task.Run unwraps the inner task, so WhenAll waits for the callbacks too. These must all
        // run on the main thread, which is why a plain list is enough.
        Task[] delays = [Delay(), Task.Run(Delay), Task.Run(Delay)];

        application.Loop.RunUntil(Task.WhenAll(delays));

        Assert.Equal(Enumerable.Repeat(Environment.CurrentManagedThreadId, 3), threads);
        Assert.Equal(before, application.Loop.Count);

        Task Delay() => TaskUtil.Delay(TimeSpan.FromMilliseconds(1))
            .Callback(_ => threads.Add(Environment.CurrentManagedThreadId));
    }

    private static void RunOnAWorker(Action action)
    {
        var worker = new System.Threading.Thread(() => action());
        worker.Start();
        worker.Join();
    }
}
