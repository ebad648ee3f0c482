/*
 * Holds the action of a timer and the order of stopping, restarting and disposing, while derived
 * classes supply StartTimer and extend or replace Cancel.
 */
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

/// <summary>A timer that runs its action once for each start. Concrete timers start themselves when made.</summary>
public abstract class TimerBase(Action action) : ITimer, IDisposable
{
    protected Action TimerAction { get; } = action;

    protected bool IsDisposed { get; private set; }

    public virtual void Cancel() => Preconditions.False(IsDisposed, "disposed");

    public void RestartWithTime(TimeSpan newTime)
    {
        if (!Preconditions.False(IsDisposed, "disposed"))
            return;
        // Stops the previous run first, so that it does not go on beside the new one.
        Cancel();
        StartTimer(newTime);
    }

    public void RestartWithTime(float seconds) => RestartWithTime(TimeSpan.FromSeconds(seconds));

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void StartTimer(TimeSpan newDelay);

    protected virtual void Dispose(bool disposing)
    {
        if (IsDisposed)
            return;
        // Must come before the flag is set, because Cancel reports a failed check on a disposed
        // timer.
        if (disposing)
            Cancel();
        IsDisposed = true;
    }
}
