/*
 * Lets a platform timer hand the same action to the dispatcher at each tick, which raises the
 * event there.
 */
using System.Threading;

namespace Norvo.Core.Util;

/// <summary>Beats on a dispatcher's thread, the first time at once.</summary>
public sealed class TimerHeartBeat : IHeartBeat
{
    private readonly ThreadDispatcherBase threadDispatcher;
    private readonly Action beat;
    private readonly Timer timer;

    public TimerHeartBeat(ThreadDispatcherBase threadDispatcher, TimeSpan delay)
    {
        this.threadDispatcher = threadDispatcher;
        // Reads the event when the beat runs, so handlers added after construction are called, and
        // having none is fine.
        beat = () => HeartBeat?.Invoke();
        // Created idle and started only once the field is set, because the first tick comes at
        // once and may already dispose the timer.
        timer = new Timer(OnTick);
        timer.Change(TimeSpan.Zero, delay);
    }

    public event Action? HeartBeat;

    public void Dispose() => timer.Dispose();

    private void OnTick(object? state)
    {
        // A disposed dispatcher ends the beat here, even if the owner has not disposed it.
        if (threadDispatcher.IsDisposed)
            Dispose();
        else
            threadDispatcher.Invoke(beat);
    }
}

public sealed class TimerHeartBeatFactory : IHeartBeatFactory
{
    public IHeartBeat CreateTimerHeartBeat(ThreadDispatcherBase threadDispatcher, TimeSpan delay) =>
        new TimerHeartBeat(threadDispatcher, delay);
}
