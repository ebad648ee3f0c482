namespace Norvo.Core.Util;

/// <summary>A job that leaves the batcher without having been done.</summary>
public class JobDroppedEventArgs<T>(T job, JobDroppedCause cause, string? cancelReason = null) : EventArgs
{
    public T Job { get; } = job;

    public JobDroppedCause Cause { get; } = cause;

    public string? CancelReason { get; } = cancelReason;
}

public enum JobDroppedCause
{
    QueueSizeExceeded,
    MaxRetriesReached,
    Canceled,
}
