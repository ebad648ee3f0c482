namespace Norvo.Core.Util;

public abstract class PeriodicJobSchedulerBase : IDisposable
{
    public abstract event EventHandler<PeriodicJobSchedulerUpdateEventArgs>? OnUpdate;

    public abstract TimeSpan Interval { get; set; }

    public abstract PeriodicJobSchedulerState State { get; }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Without a delay the first update comes with the next beat. False when it already runs.</summary>
    public abstract bool Start(TimeSpan? initialDelay = null);

    /// <summary>False when it does not run.</summary>
    public abstract bool Stop();

    protected abstract void Dispose(bool disposing);
}

public enum PeriodicJobSchedulerState
{
    Stopped,
    Running,
}

public class PeriodicJobSchedulerUpdateEventArgs : EventArgs;
