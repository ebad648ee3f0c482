using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using System.Threading;
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

/// <summary>Collects jobs and hands them out in batches, driven by a heart beat. Safe from any thread; events and the
/// delegate run on the thread that sets them off.</summary>
/// <remarks>What handlers and the delegate throw reaches the caller, but costs no job: those that had not gone out
/// stay at the head of the queue, those of the batch in hand get a counted retry.</remarks>
public class Batcher<T> : IDisposable
{
    private readonly IHeartBeat heartBeat;
    private readonly RunJobRetryTypeDelegate<T> runJob;
    private readonly BatcherSettings settings;

    /// <summary>Guards the queue and what is known of batches. Nobody else's code runs inside.</summary>
    private readonly Lock queueLock = new();

    private readonly Queue<QueuedJob> queuedJobs = new();
    private int numRunning;
    private bool updating;

    /// <summary>Jobs at the head of the queue that were there when the pass began; it takes no others.</summary>
    private int jobsOfPass;

    private DateTime startTimeForNextBatch;
    private volatile bool disposed;

    public Batcher(IHeartBeat heartBeat, RunJobDelegate<T> runJob, BatcherSettings? settings = null)
        : this(heartBeat, WithRetryType(runJob), settings)
    {
    }

    public Batcher(IHeartBeat heartBeat, RunJobRetryDelegate<T> runJob, BatcherSettings? settings = null)
        : this(heartBeat, WithRetryType(runJob), settings)
    {
    }

    /// <summary>Without a heart beat or a delegate the batcher is as good as disposed.</summary>
    public Batcher(IHeartBeat heartBeat, RunJobRetryTypeDelegate<T> runJob, BatcherSettings? settings = null)
    {
        this.heartBeat = heartBeat;
        this.runJob = runJob;
        this.settings = settings ?? new BatcherSettings();
        disposed = !(Preconditions.NotNull(heartBeat, "heartBeat") & Preconditions.NotNull(runJob, "runJob"));
        if (!disposed)
            heartBeat.HeartBeat += Update;
    }

    public event EventHandler<JobDroppedEventArgs<T>>? OnJobDropped;

    /// <summary>Raised for each batch before it goes out.</summary>
    public event EventHandler<JobBatchEventArgs<T>>? OnBeforeBatch;

    public bool IsPaused { get; private set; }

    public DateTime TimeOfLastBatch { get; private set; }

    public int QueuedJobs => ValueInUse(queuedJobs.Count);

    public int MaxQueuedJobs
    {
        get => ValueInUse(settings.MaxQueuedJobs);
        set
        {
            if (Accepts(value > 0, "value > 0"))
                settings.MaxQueuedJobs = value;
        }
    }

    public int MaxConcurrentBatches
    {
        get => ValueInUse(settings.MaxConcurrentBatches);
        set
        {
            if (Accepts(value > 0, "value > 0"))
                settings.MaxConcurrentBatches = value;
        }
    }

    public int MaxBatchSize
    {
        get => ValueInUse(settings.MaxBatchSize);
        set
        {
            if (Accepts(value > 0, "value > 0"))
                settings.MaxBatchSize = value;
        }
    }

    public int MaxRetries
    {
        get => ValueInUse(settings.MaxRetries);
        set
        {
            if (Accepts(value >= 0, "value >= 0"))
                settings.MaxRetries = value;
        }
    }

    public TimeSpan IntervalTimeSpan
    {
        get => ValueInUse(settings.IntervalTimeSpan);
        set
        {
            if (Accepts(value >= TimeSpan.Zero, "value >= TimeSpan.Zero"))
                settings.IntervalTimeSpan = value;
        }
    }

    private bool MayStartBatch => numRunning < Math.Max(1, settings.MaxConcurrentBatches);

    public void Add(T job)
    {
        if (Preconditions.False(disposed, "disposed"))
            Append([job]);
    }

    /// <summary>No batch is cut in the middle of the sequence. If it fails, what it gave until then is added.</summary>
    public void Add(IEnumerable<T> jobs)
    {
        if (!(Preconditions.False(disposed, "disposed") & Preconditions.NotNull(jobs, "jobs")))
            return;
        var given = new List<T>();
        try
        {
            foreach (var job in jobs)
                given.Add(job);
        }
        finally
        {
            Append(CollectionsMarshal.AsSpan(given));
        }
    }

    /// <summary>Sends what is queued without waiting for the interval, even while paused.</summary>
    public void SendBatchImmediately()
    {
        if (!Preconditions.False(disposed, "disposed"))
            return;
        lock (queueLock)
            startTimeForNextBatch = DateTime.MinValue;
        ProcessQueue(ignorePaused: true);
    }

    /// <summary>Jobs are still accepted, but ticks send none.</summary>
    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <summary>The tick.</summary>
    public void Update()
    {
        if (Preconditions.False(disposed, "disposed") && !IsPaused)
            ProcessQueue(ignorePaused: false);
    }

    /// <summary>Takes batches out of the queue for good; neither the delegate nor any event hears of them.</summary>
    public IEnumerator<IEnumerable<T>> DrainBatches()
    {
        if (!Preconditions.False(disposed, "disposed"))
            yield break;
        while (true)
        {
            List<QueuedJob> batch;
            lock (queueLock)
            {
                if (queuedJobs.Count == 0 || !MayStartBatch)
                    yield break;
                batch = TakeBatch(queuedJobs.Count);
            }
            yield return batch.ConvertAll(queued => queued.Job);
        }
    }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        if (disposed)
            return;
        disposed = true;
        if (disposing)
            heartBeat.HeartBeat -= Update;
    }

    private static RunJobRetryTypeDelegate<T> WithRetryType(RunJobDelegate<T> runJob) =>
        runJob is null ? null! : (jobs, finish) => runJob(jobs, () => finish(BatchRetryType.None));

    private static RunJobRetryTypeDelegate<T> WithRetryType(RunJobRetryDelegate<T> runJob) =>
        runJob is null
            ? null!
            : (jobs, finish) => runJob(
                jobs, retry => finish(retry ? BatchRetryType.CountedRetry : BatchRetryType.None));

    private TValue ValueInUse<TValue>(TValue value)
        where TValue : struct =>
        Preconditions.False(disposed, "disposed") ? value : default;

    private bool Accepts(bool isValid, string rule) =>
        Preconditions.False(disposed, "disposed") & Preconditions.True(isValid, rule);

    private void Append(ReadOnlySpan<T> jobs)
    {
        var dropped = new List<JobDroppedEventArgs<T>>();
        lock (queueLock)
        {
            foreach (var job in jobs)
                Append(new QueuedJob(job), dropped);
        }
        Report(dropped);
    }

    private void Append(QueuedJob job, List<JobDroppedEventArgs<T>> dropped)
    {
        if (settings.ResetTimerOnNewBatch && queuedJobs.Count == 0)
            startTimeForNextBatch = TimeUtil.CurrentDateTime();
        while (queuedJobs.Count >= Math.Max(1, settings.MaxQueuedJobs))
            dropped.Add(new JobDroppedEventArgs<T>(TakeOldest().Job, JobDroppedCause.QueueSizeExceeded));
        queuedJobs.Enqueue(job);
    }

    private void ProcessQueue(bool ignorePaused)
    {
        var now = TimeUtil.CurrentDateTime();
        lock (queueLock)
        {
            if (updating || !MayStartBatch || !IsBatchDue(now))
                return;
            updating = true;
            jobsOfPass = queuedJobs.Count;
        }
        try
        {
            while (CutBatch(now, ignorePaused) is { } batch)
                RunBatch(batch);
        }
        finally
        {
            lock (queueLock)
                updating = false;
        }
    }

    private bool IsBatchDue(DateTime now)
    {
        // Without the sign, for somebody may have set the clock back.
        var waited = (now - startTimeForNextBatch).Duration();
        return queuedJobs.Count > 0
            && (queuedJobs.Count >= settings.MaxBatchSize || waited >= settings.IntervalTimeSpan);
    }

    private Batch? CutBatch(DateTime now, bool ignorePaused)
    {
        lock (queueLock)
        {
            if (jobsOfPass == 0 || !MayStartBatch || disposed || (IsPaused && !ignorePaused))
                return null;
            startTimeForNextBatch = TimeOfLastBatch = now;
            numRunning++;
            return new Batch { Jobs = TakeBatch(jobsOfPass) };
        }
    }

    private List<QueuedJob> TakeBatch(int available)
    {
        var size = Math.Min(available, Math.Max(1, settings.MaxBatchSize));
        var batch = new List<QueuedJob>(size);
        while (batch.Count < size)
            batch.Add(TakeOldest());
        return batch;
    }

    private QueuedJob TakeOldest()
    {
        if (jobsOfPass > 0)
            jobsOfPass--;
        return queuedJobs.Dequeue();
    }

    private void RunBatch(Batch batch)
    {
        try
        {
            LetHandlersCancel(batch);
            if (batch.Jobs.Count == 0)
                Finish(batch, BatchRetryType.None);
            else
                runJob(batch.Jobs.ConvertAll(queued => queued.Job), retryType => Finish(batch, retryType));
        }
        catch
        {
            Finish(batch, BatchRetryType.CountedRetry);
            throw;
        }
    }

    private void LetHandlersCancel(Batch batch)
    {
        if (OnBeforeBatch is not { } handlers)
            return;
        var offered = batch.Jobs.ConvertAll(queued => new CancelableJob<T>(queued.Job));
        handlers(this, new JobBatchEventArgs<T>(offered));

        var kept = new List<QueuedJob>();
        var dropped = new List<JobDroppedEventArgs<T>>();
        foreach (var (queued, offer) in batch.Jobs.Zip(offered))
        {
            if (offer.IsCanceled)
                dropped.Add(new JobDroppedEventArgs<T>(offer.Job, JobDroppedCause.Canceled, offer.CancelReason));
            else
                kept.Add(queued);
        }
        batch.Jobs = kept;
        Report(dropped);
    }

    /// <summary>Only the first call for a batch counts.</summary>
    private void Finish(Batch batch, BatchRetryType retryType)
    {
        var dropped = new List<JobDroppedEventArgs<T>>();
        lock (queueLock)
        {
            if (batch.IsFinished)
                return;
            batch.IsFinished = true;
            numRunning--;
            if (retryType != BatchRetryType.None)
                Retry(batch.Jobs, retryType == BatchRetryType.CountedRetry, dropped);
        }
        Report(dropped);
    }

    /// <summary>After disposal nobody would send the jobs, so none is queued.</summary>
    private void Retry(List<QueuedJob> jobs, bool isCounted, List<JobDroppedEventArgs<T>> dropped)
    {
        foreach (var queued in jobs)
        {
            if (isCounted && (disposed || queued.Retries >= settings.MaxRetries))
            {
                dropped.Add(new JobDroppedEventArgs<T>(queued.Job, JobDroppedCause.MaxRetriesReached));
            }
            else if (!disposed)
            {
                queued.Retries += isCounted ? 1 : 0;
                Append(queued, dropped);
            }
        }
    }

    /// <summary>Tells of every job, even if a handler fails for one.</summary>
    private void Report(List<JobDroppedEventArgs<T>> dropped)
    {
        ExceptionDispatchInfo? failure = null;
        foreach (var each in dropped)
        {
            try
            {
                OnJobDropped?.Invoke(this, each);
            }
            catch (Exception e)
            {
                failure ??= ExceptionDispatchInfo.Capture(e);
            }
        }
        failure?.Throw();
    }

    private sealed class QueuedJob(T job)
    {
        public T Job { get; } = job;

        public int Retries { get; set; }
    }

    /// <summary>Jobs that have left the queue and are not done with.</summary>
    private sealed class Batch
    {
        public required List<QueuedJob> Jobs { get; set; }

        public bool IsFinished { get; set; }
    }
}
