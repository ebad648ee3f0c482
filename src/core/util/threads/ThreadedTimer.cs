using System.Threading;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Runs its action on a worker thread.</summary>
public sealed class ThreadedTimer : TimerBase
{
    private volatile Timer? timer;

    public ThreadedTimer(TimeSpan delay, Action action)
        : base(action) => StartTimer(delay);

    public override void Cancel()
    {
        base.Cancel();
        timer?.Dispose();
        timer = null;
    }

    protected override void StartTimer(TimeSpan newDelay)
    {
        var started = new Timer(OnElapsed);
        timer = started;
        started.Change(newDelay, Timeout.InfiniteTimeSpan);
    }

    /// <param name="elapsed">The platform may still call for a timer that was canceled a moment ago.</param>
    private void OnElapsed(object? elapsed)
    {
        if (elapsed == timer)
            ThreadDispatcherBase.RunGuarded<SingleThreadDispatcher>(TimerAction);
    }
}

public sealed class ThreadedTimerFactory : ITimerFactory
{
    public ITimer CreateTimerBase(TimeSpan delay, Action action) => new ThreadedTimer(delay, action);
}
