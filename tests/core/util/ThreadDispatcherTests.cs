/*
 * Checks the dispatchers that run queued work: one on a thread of its own, one pumped by hand and
 * an immediate one. The tests cover order, exclusive running, failing work, a full queue and
 * disposal, including disposal from within the work or while other threads add to it. Results are
 * collected in plain lists and read after Dispose, WaitToFinish or ProcessQueue has returned, so
 * those calls also serve as the synchronisation.
 */
using System.Threading;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class ThreadDispatcherTests
{
    [Fact]
    public void QueuedWorkRunsInOrderAndNeverTwoAtOnce()
    {
        var dispatcher = new SingleThreadDispatcher();
        var done = new List<int>();
        var running = 0;
        for (var number = 0; number < 500; number++)
        {
            var each = number;
            dispatcher.Invoke(() =>
            {
                // A failed assertion in here doesn't reach the test, since exceptions from work
                // are held back. It shows as a number missing from `done`.
                Assert.Equal(1, Interlocked.Increment(ref running));
                done.Add(each);
                Interlocked.Decrement(ref running);
                throw new InvalidOperationException("work that fails does not hold up the rest");
            });
        }

        // Returns after the queued work has run, so `done` can be read without a lock.
        dispatcher.Dispose();

        Assert.Equal(Enumerable.Range(0, 500), done);
    }

    [Fact]
    public async Task DisposalWaitsForWorkThatOtherThreadsAddUntilThen()
    {
        for (var round = 0; round < 200; round++)
        {
            var dispatcher = new SingleThreadDispatcher();
            var accepted = 0;
            var done = 0;
            using var adding = new ManualResetEventSlim();
            var adder = Task.Run(() =>
            {
                while (!dispatcher.IsDisposed)
                {
                    dispatcher.Invoke(() => Interlocked.Increment(ref done));
                    // Counts calls, including a last one that the disposed dispatcher may have
                    // ignored; that is why it is only an upper limit for `done`.
                    accepted++;
                    adding.Set();
                }
            }, TestContext.Current.CancellationToken);
            // Makes sure that work was handed over before disposal starts, which the lower limit
            // of 1 needs.
            adding.Wait(TestContext.Current.CancellationToken);

            dispatcher.Dispose();

            // Taken right after Dispose and compared once the adder has ended: work that still ran
            // after disposal would make the two numbers differ.
            var doneAtOnce = Volatile.Read(ref done);
            await adder;
            Assert.Equal(doneAtOnce, done);
            Assert.InRange(done, 1, accepted);
        }
    }

    [Fact]
    public void WorkMayAskItsOwnDispatcherForMoreAndEvenDisposeIt()
    {
        var dispatcher = new SingleThreadDispatcher();
        var order = new List<string>();
        dispatcher.Invoke(() =>
        {
            // On the dispatcher's own thread the work runs at once instead of being queued, so
            // "inner" comes before "outer".
            dispatcher.Invoke(() => order.Add("inner"));
            order.Add("outer");
            // Waiting and disposing from inside the work must not wait for that same work, or this
            // would hang.
            dispatcher.WaitToFinish();
            dispatcher.Dispose();
            order.Add("disposed");
        });

        dispatcher.WaitToFinish();

        Assert.Equal(["inner", "outer", "disposed"], order);
        Assert.True(dispatcher.IsDisposed);
    }

    [Fact]
    public void AFullQueueDropsNewWorkUntilThereIsRoom()
    {
        using var dispatcher = new SingleThreadDispatcher(maxQueueSize: 2);
        using var gate = new ManualResetEventSlim();
        var done = new List<string>();
        // The gate keeps the worker busy. This action counts towards the limit of 2 while it runs,
        // so "second" fills the queue and "third" is dropped without an error.
        dispatcher.Invoke(gate.Wait);
        dispatcher.Invoke(() => done.Add("second"));
        dispatcher.Invoke(() => done.Add("third"));
        gate.Set();
        dispatcher.WaitToFinish();

        dispatcher.Invoke(() => done.Add("fourth"));
        dispatcher.WaitToFinish();

        Assert.Equal(["second", "fourth"], done);
    }

    [Fact]
    public void AManualDispatcherKeepsTheWorkOfOtherThreadsForItsOwner()
    {
        // With true, the creating thread runs its own work at once; the work of other threads
        // waits for ProcessQueue.
        var dispatcher = new ManualThreadDispatcher(invokeOnThisThread: true);
        var threads = new List<Thread>();
        dispatcher.Invoke(() => threads.Add(Thread.CurrentThread));
        var other = new Thread(() =>
        {
            // Thrown during ProcessQueue on the owner's thread, it must not keep the next action
            // from running.
            dispatcher.Invoke(() => throw new InvalidOperationException("no"));
            dispatcher.Invoke(() => threads.Add(Thread.CurrentThread));
        });
        other.Start();
        other.Join();
        Assert.Single(threads);
        Assert.True(dispatcher.HasQueuedActions);

        dispatcher.ProcessQueue();

        Assert.Equal([Thread.CurrentThread, Thread.CurrentThread], threads);
        Assert.False(dispatcher.HasQueuedActions);
    }

    [Fact]
    public void ADisposedDispatcherDoesNothing()
    {
        ThreadDispatcherBase[] dispatchers =
            [new ImmediateThreadDispatcher(), new SingleThreadDispatcher(), new ManualThreadDispatcher(true)];
        foreach (var dispatcher in dispatchers)
        {
            dispatcher.Dispose();
            dispatcher.Dispose();

            dispatcher.Invoke(() => Assert.Fail("ran after disposal"));
            // After disposal there is no timer and no heartbeat; callers get null and have to
            // expect it.
            Assert.Null(dispatcher.StartTimer(TimeSpan.Zero, () => { }));
            Assert.Null(dispatcher.GenerateHeartBeat());
        }
    }
}
