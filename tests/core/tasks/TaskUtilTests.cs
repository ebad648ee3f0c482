/*
 * Exercises the task helpers: delays that end through a dispatcher, WhenAll and WhenAny, work that
 * runs in turn per key, and the queue of TaskLock. Most tests hold work open with a
 * TaskCompletionSource and end it by hand, so that the test and not the clock decides the order of
 * events. Note writes names to the shared order list, which is then compared as a whole. The
 * dispatcher factory and the exclusive keys are static state, so the class joins the process-wide
 * collection and cleans up after each test.
 */
using System.Threading;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Tasks;

[Collection(ProcessWide.Name)]
public sealed class TaskUtilTests : IDisposable
{
    private readonly List<string> order = [];

    /// <summary>
    /// xUnit makes a new instance for each test and disposes it afterwards, so the cleanup also
    /// runs when an assertion has failed.
    /// </summary>
    public void Dispose() => TaskUtil.Cleanup();

    [Fact]
    public void ADelayEndsOnTheThreadOfTheChosenDispatcher()
    {
        using var dispatcher = new ManualThreadDispatcher(invokeOnThisThread: false);
        TaskUtil.SetThreadDispatcherFactory(() => dispatcher);
        Thread? thread = null;
        TaskUtil.Delay(TimeSpan.FromMilliseconds(1)).Callback(_ => thread = Thread.CurrentThread);

        // The wait ends once the delay has queued its end with the dispatcher. The null check then
        // shows that nothing ran before this thread processed the queue.
        SpinWait.SpinUntil(() => dispatcher.HasQueuedActions);
        Assert.Null(thread);
        dispatcher.ProcessQueue();

        Assert.Same(Thread.CurrentThread, thread);
    }

    [Fact]
    public async Task ADelayEndsEvenIfItsDispatcherIsGoneOrFull()
    {
        var gone = new ManualThreadDispatcher(invokeOnThisThread: false);
        var full = new SingleThreadDispatcher(maxQueueSize: 0);
        // A queue size of 0 has no room for the end of the delay. Select is lazy, so ToList is
        // needed to start both delays before the other dispatcher is disposed.
        var delays = new[] { gone, (ThreadDispatcherBase)full }.Select(
            dispatcher => TaskUtil.Delay(TimeSpan.FromMilliseconds(20), dispatcher)).ToList();
        gone.Dispose();

        await Task.WhenAll(delays);
    }

    [Fact]
    public async Task AllTasksHaveEndedBeforeTheirFaultsAreTold()
    {
        var sources = Enumerable.Range(0, 3).Select(_ => new TaskCompletionSource<int>()).ToList();
        var all = TaskUtil.WhenAll(sources.Select(source => source.Task));
        sources[2].SetException(new InvalidOperationException("third"));
        sources[1].SetException(new InvalidOperationException("second"));
        // Two of the three tasks have failed already, but the combined task has to stay open until
        // the last one ends.
        Assert.False(all.IsCompleted);

        sources[0].SetCanceled(TestContext.Current.CancellationToken);

        // Faults are listed in the order in which they happened, not in the order of the tasks,
        // and the canceled task adds none of its own.
        Assert.Equal(["third", "second"], all.Exception!.InnerExceptions.Select(each => each.Message));
        var values = await TaskUtil.WhenAll([Task.FromResult(1), Task.FromResult(2)]);
        Assert.Equal([1, 2], values);
        Assert.Empty(await TaskUtil.WhenAll(new List<Task<int>>()));
    }

    [Fact]
    public async Task NoEndIsMissedWhenTasksEndOnManyThreadsAtOnce()
    {
        for (var round = 0; round < 300; round++)
        {
            var sources = Enumerable.Range(0, 64).Select(_ => new TaskCompletionSource<int>()).ToArray();
            var all = TaskUtil.WhenAll(sources.Select(source => source.Task));
            var any = TaskUtil.WhenAny(sources.Select(source => source.Task));

            // The sources end on several threads at once, so a lost count would leave the combined
            // task open and the await below would hang. Each source gives its own index, which
            // also proves that results keep the order of the tasks.
            Parallel.For(0, sources.Length, number => sources[number].SetResult(number));

            Assert.Equal(Enumerable.Range(0, sources.Length), await all);
            Assert.True((await any).IsCompletedSuccessfully);
        }
    }

    [Fact]
    public void WorkOfOneKeyRunsInTurnAndOtherKeysDoNotWait()
    {
        var first = new TaskCompletionSource<int>();
        var one = TaskUtil.RunExclusively(() => Note("first", first.Task), "key");
        // This work throws before it returns a task. Its failure must still end its turn, or the
        // third work would never start.
        var two = TaskUtil.RunExclusively(Task () => throw new InvalidOperationException("no"), "key");
        var three = TaskUtil.RunExclusively(() => Note("third", Task.FromResult(3)), "key");
        TaskUtil.RunExclusively(() => Note("other", Task.FromResult(0)), "other key");
        // The open source holds "key", so the second and third work wait, while "other key" starts
        // inside its own call.
        Assert.Equal(["first", "other"], order);

        first.SetResult(1);

        Assert.Equal(["first", "other", "third"], order);
        Assert.True(one.IsCompletedSuccessfully && two.IsFaulted && three.IsCompletedSuccessfully);
    }

    /// <summary>
    /// Both calls leave out the key and come from the same line of Nesting, differing only in T. If
    /// they shared a key, the inner work would wait for the outer one, which itself waits for the
    /// inner, and the task would never complete.
    /// </summary>
    [Fact]
    public void UnrelatedWorkWithoutAKeyMayNest() =>
        Assert.True(Nesting<int>.Run(() => Nesting<string>.Run(() => Task.CompletedTask)).IsCompletedSuccessfully);

    [Fact]
    public void KeysAreLimitedAndFreedWhenTheirWorkEnds()
    {
        var source = new TaskCompletionSource();
        // Each key holds its place until the source ends, so this loop takes up all the places.
        for (var key = 0; key < TaskUtil.MaxExclusiveTasks; key++)
            TaskUtil.RunExclusively(() => source.Task, $"{key}");

        var refused = TaskUtil.RunExclusively(() => Note("refused", Task.FromResult(0)), "one more");
        // Key "0" has its place already, so work can still queue behind it while a new key is
        // refused.
        var queued = TaskUtil.RunExclusively(() => Note("queued", Task.FromResult(0)), "0");
        Assert.Equal("Too many exclusive tasks are created 256", refused.Exception!.InnerException!.Message);

        source.SetResult();
        Assert.True(queued.IsCompletedSuccessfully);
        TaskUtil.RunExclusively(() => Note("one more", Task.FromResult(0)), "one more");
        Assert.Equal(["queued", "one more"], order);
    }

    [Fact]
    public async Task ExclusiveWorkOfManyThreadsNeverOverlapsAndAllOfItEnds()
    {
        var running = 0;
        var done = 0;
        // The count of running work goes above 1 as soon as two overlap. The plain ++done relies
        // on the same exclusion, so an overlap could also lose a step and spoil the final total of
        // 4 * 5000. Every third run yields, which mixes work that ends inside its call with work
        // that ends later.
        async Task Work()
        {
            Assert.Equal(1, Interlocked.Increment(ref running));
            if (++done % 3 == 0)
                await Task.Yield();
            Interlocked.Decrement(ref running);
        }

        await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() =>
            Task.WhenAll(Enumerable.Range(0, 5000).Select(_ => TaskUtil.RunExclusively(Work, "key"))))));

        Assert.Equal(20_000, done);
    }

    [Fact]
    public void ALongQueueStaysOnTheThreadThatSetItOff()
    {
        var taskLock = new TaskLock();
        var first = new TaskCompletionSource();
        var threads = new HashSet<Thread>();
        taskLock.Lock(() => first.Task);
        // All of these wait behind the first work. Starting each one from within the end of the
        // one before could exhaust the stack, and moving to another thread would add a second
        // entry to the set.
        for (var number = 0; number < 50_000; number++)
            taskLock.Lock(() => Task.FromResult(threads.Add(Thread.CurrentThread)));

        first.SetResult();

        Assert.Equal([Thread.CurrentThread], threads);
    }

    /// <summary>
    /// Notes the moment at which the work starts, not the end of its task.
    /// </summary>
    private Task<int> Note(string what, Task<int> task)
    {
        order.Add(what);
        return task;
    }

    private static class Nesting<T>
    {
        public static Task Run(Func<Task> inner) => TaskUtil.RunExclusively(() => inner());
    }
}
