namespace Norvo.Core.Util;

/// <summary>A batch that is about to go out. Handlers may take jobs out of it.</summary>
public class JobBatchEventArgs<T>(IEnumerable<CancelableJob<T>> jobs) : EventArgs
{
    public IEnumerable<CancelableJob<T>> Jobs { get; } = jobs;
}

public class CancelableJob<T>(T job)
{
    public T Job { get; } = job;

    public bool IsCanceled { get; set; }

    public string? CancelReason { get; set; }
}
