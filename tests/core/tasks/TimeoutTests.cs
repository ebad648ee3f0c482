/*
 * Tests the ways to put a time limit on a task: a callback that is told whether time ran out,
 * Timeout, which hands back the task itself, and the WithTimeout pair, which hands back a value or
 * none. The shared source ends only when a test completes it. With the limit Soon it is sure to
 * run out of time, and with Late the test decides what happens first.
 */
using System.Threading;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Tasks;

public class TimeoutTests
{
    private static readonly TimeSpan Soon = TimeSpan.FromMilliseconds(10);
    private static readonly TimeSpan Late = TimeSpan.FromHours(1);

    private readonly TaskCompletionSource<string> source = new();

    [Fact]
    public void ATaskThatNeverEndsIsGivenUpOnceOnTheThreadOfTheDispatcher()
    {
        using var dispatcher = new ManualThreadDispatcher(invokeOnThisThread: true);
        var calls = new List<(bool TimedOut, Thread Thread)>();
        var returned = source.Task.CallbackWithTimeout(
            (_, timedOut) => calls.Add((timedOut, Thread.CurrentThread)), Soon, dispatcher);

        // The wait also ends if the callback is called without passing through the queue, so that
        // this case reaches the assertions instead of spinning forever.
        SpinWait.SpinUntil(() => dispatcher.HasQueuedActions || calls.Count > 0);
        dispatcher.ProcessQueue();
        // The task ends after it was given up, which must not lead to a second call.
        source.SetResult("late");

        Assert.Equal([(true, Thread.CurrentThread)], calls);
        Assert.True(returned.IsCanceled);
    }

    [Fact]
    public void ATaskThatEndsInTimeIsToldAtOnce()
    {
        var calls = new List<bool>();
        var returned = source.Task.CallbackWithTimeout((_, timedOut) => calls.Add(timedOut), Late);
        // A time of zero sets no limit: the callback waits for the end of the task and is told
        // false.
        var unlimited = source.Task.CallbackWithTimeout((_, timedOut) => calls.Add(timedOut), TimeSpan.Zero);

        source.SetException(new InvalidOperationException("no"));

        Assert.Equal([false, false], calls);
        // With a limit, the returned task carries the fault of the source. Without one, it
        // completes successfully although the source has failed.
        Assert.Equal("no", returned.Exception!.InnerException!.Message);
        Assert.True(unlimited.IsCompletedSuccessfully);
    }

    [Fact]
    public void TheTimeCanBeForcedToBeUp()
    {
        using var force = new CancellationTokenSource();
        var calls = new List<bool>();
        // The variable has the type Task so that the call binds to the overload for tasks without
        // a result.
        Task task = source.Task;
        var returned = task.CallbackWithTimeout(
            (_, timedOut) => calls.Add(timedOut), Late, forceTimeout: force.Token);

        // Cancel runs the registered callbacks before it returns, so the result can be checked
        // without a wait.
        force.Cancel();

        Assert.Equal([true], calls);
        Assert.True(returned.IsCanceled);
    }

    [Fact]
    public async Task TimeoutGivesTheTaskInWhateverStateOrIsCanceled()
    {
        var inTime = source.Task.Timeout(Late);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => source.Task.Timeout(Soon));

        source.SetException(new InvalidOperationException("no"));

        // The await yields the task and not its outcome, so the fault is not thrown here. Callers
        // have to look at the returned task for it.
        Assert.Same(source.Task, await inTime);
    }

    [Fact]
    public async Task AValueComesInTimeOrNotAtAll()
    {
        using var cancellation = new CancellationTokenSource();
        Assert.Equal("a", (await Task.FromResult("a").WithTimeout(Late, cancellation)).Value);
        // Value types go through the Struct variant, where null means no value. The other variant
        // returns a wrapper with IsEmpty.
        Assert.Equal(1, await Task.FromResult(1).WithTimeoutStruct(TimeSpan.Zero, cancellation));
        Assert.False(cancellation.IsCancellationRequested);

        Assert.True((await source.Task.WithTimeout(Soon, cancellation)).IsEmpty);
        // Running out of time cancels the source that was passed in, so work that watches its
        // token can stop. The two calls that ended in time left it alone.
        Assert.True(cancellation.IsCancellationRequested);
        // A failed task gives null just as a late one does, and its exception is not thrown.
        Assert.Null(await Task.FromException<int>(new InvalidOperationException("no")).WithTimeoutStruct(Late));

        // The call itself does not throw. The error for a negative time is held by the returned
        // task and appears when that is awaited.
        var wrong = source.Task.WithTimeout(TimeSpan.FromSeconds(-1));
        var error = await Assert.ThrowsAsync<ArgumentOutOfRangeException>(() => wrong);
        Assert.StartsWith("wrong timeout: -00:00:01", error.Message);
    }
}
