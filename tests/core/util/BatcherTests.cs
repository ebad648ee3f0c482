/*
 * Tests the batcher, which queues jobs and hands them to a delegate in batches, on a tick of the
 * heart beat or at once through SendBatchImmediately. Time is driven by hand: Pump gives a tick,
 * and Pass moves the overridden clock. The delegate made by the Batcher helper logs each run and
 * parks its completion in running, and a batch keeps its concurrent place until a test takes that
 * completion out and calls it. Results are read from events, where runs and drops stand in the
 * order in which they happened.
 */
using System.Threading;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

[Collection(ProcessWide.Name)]
public sealed class BatcherTests : IDisposable
{
    private readonly ManualHeartBeat heartBeat = new();
    private readonly List<string> events = [];

    /// <summary>Completions that the delegate has not called yet.</summary>
    private readonly Queue<Action<BatchRetryType>> running = new();

    /// <summary>
    /// The override is static, so Dispose has to take it back, or later tests would run with a
    /// clock that stands still.
    /// </summary>
    public BatcherTests() => TimeUtil.OverrideDateTimeUtc = new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public void Dispose() => TimeUtil.OverrideDateTimeUtc = null;

    [Fact]
    public void OneTickSendsAllThatIsQueuedInOrderAndInBatches()
    {
        var batches = new List<List<int>>();
        var batcher = new Batcher<int>(heartBeat, (jobs, finish) =>
        {
            batches.Add([.. jobs]);
            finish();
        }, new BatcherSettings(maxConcurrentBatches: 1));
        batcher.Add(Enumerable.Range(0, 4500));

        // The delegate finishes within its own call, which frees the only place at once. One tick
        // can therefore send 4500 jobs as 2000, 2000 and 500.
        heartBeat.Pump();

        Assert.Equal([2000, 2000, 500], batches.Select(batch => batch.Count));
        Assert.Equal(Enumerable.Range(0, 4500), batches.SelectMany(batch => batch));
    }

    [Fact]
    public void ABatchThatIsNotFullWaitsForTheIntervalAndEveryBatchForAFreePlace()
    {
        var batcher = Batcher(new BatcherSettings(
            maxConcurrentBatches: 1, maxBatchSize: 2, interval: 5, resetTimerOnNewBatch: true));
        // One job does not fill a batch of two, and the interval of 5 has not passed, so the tick
        // sends nothing.
        batcher.Add("a");
        heartBeat.Pump();
        Assert.Empty(events);

        batcher.Add(["b", "c"]);
        heartBeat.Pump();
        // Of the three jobs, a and b make up a full batch. c stays queued even after twice the
        // interval, because that batch has not finished and holds the only place.
        Pass(seconds: 10);
        heartBeat.Pump();
        Assert.Equal(["run a b"], events);

        running.Dequeue()(BatchRetryType.None);
        heartBeat.Pump();
        Assert.Equal(["run a b", "run c"], events);
    }

    [Fact]
    public void AClockSetBackDoesNotHoldUpTheQueue()
    {
        var batcher = Batcher();
        batcher.Add("a");
        heartBeat.Pump();
        batcher.Add("b");
        // The last batch now lies in the future and the time since then is negative. Simply
        // comparing it with the interval would keep b queued until the clock had caught up.
        Pass(seconds: -1000);

        heartBeat.Pump();

        Assert.Equal(["run a", "run b"], events);
    }

    [Fact]
    public void JobsThatKeepFailingAreDroppedAtTheEndOfTheirRetries()
    {
        var batcher = Batcher(new BatcherSettings(maxRetries: 1));
        batcher.Add("a");
        batcher.SendBatchImmediately();
        batcher.Add("b");
        // The retry puts a behind b, so the next batch is "b a". The uncounted retry that follows
        // leaves the counts alone. The last counted one is the second for a, which exceeds the
        // limit of 1 and drops it, but the first for b, which stays queued.
        running.Dequeue()(BatchRetryType.CountedRetry);
        batcher.SendBatchImmediately();
        running.Dequeue()(BatchRetryType.UncountedRetry);
        batcher.SendBatchImmediately();
        running.Dequeue()(BatchRetryType.CountedRetry);

        Assert.Equal(["run a", "run b a", "run b a", "dropped a MaxRetriesReached"], events);
        Assert.Equal(1, batcher.QueuedJobs);
    }

    [Fact]
    public void HandlersMayCancelJobsBeforeTheyGoOut()
    {
        var batcher = Batcher();
        // The handler runs before the delegate gets the batch, so jobs marked here are dropped
        // with their reason and only b is sent.
        batcher.OnBeforeBatch += (_, batch) =>
        {
            foreach (var job in batch.Jobs.Where(job => job.Job != "b"))
            {
                job.IsCanceled = true;
                job.CancelReason = "old";
            }
        };
        batcher.Add(["a", "b", "c"]);

        heartBeat.Pump();

        Assert.Equal(["dropped a Canceled old", "dropped c Canceled old", "run b"], events);
    }

    [Fact]
    public void APauseStopsTicksOnly()
    {
        var batcher = Batcher();
        batcher.Pause();
        batcher.Add("a");
        heartBeat.Pump();
        Assert.Empty(events);

        // A direct send does not look at the pause, which holds back the heart beat alone.
        batcher.SendBatchImmediately();

        Assert.Equal(["run a"], events);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-5)]
    public void LimitsBelowOneCountAsOne(int limit)
    {
        // The queue then has room for one job, so adding b pushes out a, the oldest.
        var batcher = Batcher(new BatcherSettings(limit, limit, limit, interval: -1));
        batcher.Add(["a", "b"]);

        heartBeat.Pump();

        Assert.Equal(["dropped a QueueSizeExceeded", "run b"], events);
    }

    [Fact]
    public void NoJobIsLostWhenADelegateOrAHandlerFails()
    {
        var batcher = Batcher(new BatcherSettings(maxQueuedJobs: 6, maxBatchSize: 2, maxRetries: 0));
        batcher.Add(["a", "b", "c", "d", "e", "fail"]);
        batcher.OnBeforeBatch += (_, batch) =>
        {
            if (batch.Jobs.First().Job == "c")
                throw new InvalidOperationException("before");
        };
        // The helper subscribed its logging handler first, so a drop is logged before this one
        // throws. That d is logged after c shows that a failing handler does not keep the other
        // jobs from being reported.
        batcher.OnJobDropped += (_, _) => throw new InvalidOperationException("dropped");

        Assert.Throws<InvalidOperationException>(batcher.SendBatchImmediately);
        // No retries are allowed yet, so the batch that failed before its run is dropped whole.
        // The exception ends the call, which leaves e and fail in the queue.
        Assert.Equal(["run a b", "dropped c MaxRetriesReached", "dropped d MaxRetriesReached"], events);
        Assert.Equal(2, batcher.QueuedJobs);

        events.Clear();
        // With one retry allowed, the first failure puts e and fail back in the queue, and the
        // second exceeds the limit and drops them.
        batcher.MaxRetries = 1;
        Assert.Throws<InvalidOperationException>(batcher.SendBatchImmediately);
        Assert.Equal(2, batcher.QueuedJobs);
        Assert.Throws<InvalidOperationException>(batcher.SendBatchImmediately);
        Assert.Equal(
            ["run e fail", "run e fail", "dropped e MaxRetriesReached", "dropped fail MaxRetriesReached"], events);

        // All places are free again but the one of the first batch.
        batcher.MaxConcurrentBatches = 2;
        batcher.Add("g");
        batcher.SendBatchImmediately();
        // The batch of a and b still holds one of the two places, so g could not run if a failed
        // batch had kept its own.
        Assert.Equal("run g", events[^1]);
    }

    [Fact]
    public void AfterDisposalNothingIsQueuedOrSent()
    {
        var batcher = Batcher();
        batcher.Add(["a"]);
        batcher.SendBatchImmediately();
        batcher.Add(["b"]);
        batcher.SendBatchImmediately();
        batcher.Dispose();

        // Both batches were out at the time of disposal and may still finish. Neither job returns
        // to the queue: a ends without a drop event, while b, with its counted retry, is reported
        // as dropped.
        running.Dequeue()(BatchRetryType.UncountedRetry);
        running.Dequeue()(BatchRetryType.CountedRetry);
        batcher.Add("c");
        heartBeat.Pump();

        Assert.Equal(["run a", "run b", "dropped b MaxRetriesReached"], events);
        Assert.Equal(0, batcher.QueuedJobs);
        Assert.False(batcher.DrainBatches().MoveNext());
    }

    [Fact]
    public void ABatcherWithoutItsDelegateDoesNothing()
    {
        using var batcher = new Batcher<string>(heartBeat, (RunJobDelegate<string>)null!);

        batcher.Add("a");
        heartBeat.Pump();

        // Without a delegate no job could ever be sent, so none may pile up in the queue.
        Assert.Equal(0, batcher.QueuedJobs);
    }

    [Fact]
    public async Task EveryJobOfManyThreadsIsAccountedFor()
    {
        const int threads = 4;
        const int jobsEach = 20_000;
        var seen = new List<int>();
        // Batches run on pool threads and drops can be reported at the same time, so the list
        // needs the lock.
        void See(IEnumerable<int> jobs)
        {
            lock (seen)
                seen.AddRange(jobs);
        }
        var batcher = new Batcher<int>(heartBeat, (jobs, finish) => Task.Run(() =>
        {
            See(jobs);
            finish();
        }), new BatcherSettings(maxQueuedJobs: 3000, maxConcurrentBatches: 3, maxBatchSize: 100));
        batcher.OnJobDropped += (_, dropped) => See([dropped.Job]);

        var adding = Task.WhenAll(Enumerable.Range(0, threads).Select(thread => Task.Run(() =>
        {
            for (var job = 0; job < jobsEach; job++)
                batcher.Add((thread * jobsEach) + job);
        })));
        // The loop goes on after the adding has ended until the queue is empty, so the last jobs
        // are sent as well.
        while (!adding.IsCompleted || batcher.QueuedJobs > 0)
            batcher.SendBatchImmediately();
        await adding;
        // The last batches may still be running on the pool. The limit makes a lost job fail the
        // assertion below instead of hanging the test.
        SpinWait.SpinUntil(() => seen.Count >= threads * jobsEach, TimeSpan.FromSeconds(10));

        // Each job is numbered uniquely from 0 to 79,999 and has to appear once, sent or dropped.
        // A lost job would leave a gap and a doubled one a repeat.
        Assert.Equal(Enumerable.Range(0, threads * jobsEach), seen.Order());
    }

    private static void Pass(double seconds) => TimeUtil.OverrideDateTimeUtc += TimeSpan.FromSeconds(seconds);

    private Batcher<string> Batcher(BatcherSettings? settings = null)
    {
        var batcher = new Batcher<string>(heartBeat, (jobs, finish) =>
        {
            events.Add($"run {string.Join(' ', jobs)}");
            // The run is logged before the throw, and the completion is not parked, so a failed
            // batch leaves nothing in running.
            if (jobs.Contains("fail"))
                throw new InvalidOperationException("run");
            running.Enqueue(finish);
        }, settings);
        batcher.OnJobDropped += (_, job) => events.Add($"dropped {job.Job} {job.Cause} {job.CancelReason}".Trim());
        return batcher;
    }
}
