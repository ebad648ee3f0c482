using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

/// <summary>What the dispatchers that need no engine have in common: platform timers set off their delayed and
/// periodic work.</summary>
public abstract class TimedThreadDispatcher(ITimerFactory timerFactory, IHeartBeatFactory heartBeatFactory)
    : ThreadDispatcherBase
{
    private static readonly TimeSpan HeartBeatPeriod = TimeSpan.FromSeconds(0.1);

    public override ITimer? StartTimer(TimeSpan delay, Action action) =>
        Preconditions.False(IsDisposed, "disposed")
            ? timerFactory.CreateTimerBase(delay, WhenTimerEnds(action))
            : null;

    /// <summary>A new heart beat each time; the caller disposes it.</summary>
    public override IHeartBeat? GenerateHeartBeat() =>
        Preconditions.False(IsDisposed, "disposed")
            ? heartBeatFactory.CreateTimerHeartBeat(this, HeartBeatPeriod)
            : null;

    protected virtual Action WhenTimerEnds(Action action) => () => Invoke(action);

    protected override void Dispose(bool disposing) => IsDisposed = true;
}
