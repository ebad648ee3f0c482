namespace Norvo.Core.Util;

/// <summary>Limits of a <see cref="Batcher{T}"/> and of the storage that keeps its jobs. Changes take effect at the
/// next job or tick.</summary>
public class BatcherSettings(
    int maxQueuedJobs = 64000, int maxConcurrentBatches = 16, int maxBatchSize = 2000, float interval = 5,
    int maxRetries = 3, bool resetTimerOnNewBatch = false, long maxStorageUsage = -1)
{
    /// <summary>Beyond it the oldest job is dropped.</summary>
    public int MaxQueuedJobs { get; set; } = maxQueuedJobs;

    public int MaxConcurrentBatches { get; set; } = maxConcurrentBatches;

    /// <summary>As many jobs are sent at once, without waiting for the interval.</summary>
    public int MaxBatchSize { get; set; } = maxBatchSize;

    public int MaxRetries { get; set; } = maxRetries;

    public TimeSpan IntervalTimeSpan { get; set; } = TimeSpan.FromSeconds(interval);

    /// <summary>The interval begins anew with the first job in an empty queue.</summary>
    public bool ResetTimerOnNewBatch { get; set; } = resetTimerOnNewBatch;

    /// <summary>For the storage alone; below 1 there is no limit.</summary>
    public long MaxStorageUsage { get; set; } = maxStorageUsage;
}
