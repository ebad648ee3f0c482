using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

/// <summary>A timer driven by hand. It does not stop when it fires: every further step runs the action again.</summary>
public sealed class MockTimer : TimerBase
{
    /// <summary>The delay of a stopped timer.</summary>
    public static readonly TimeSpan TimerDisposed = TimeSpan.FromMilliseconds(-1);

    private TimeSpan delay = TimerDisposed;
    private TimeSpan elapsedTime;

    public MockTimer(TimeSpan delay, Action action)
        : base(action)
    {
        if (Preconditions.NotNull(action, "action"))
            StartTimer(delay);
    }

    public override void Cancel() => delay = TimerDisposed;

    /// <summary>Lets time pass; the action runs when more than the delay has gone by.</summary>
    public void FakeUpdateDelay(TimeSpan elapsedTime)
    {
        if (!Preconditions.False(IsDisposed, "disposed")
            || !Preconditions.False(delay == TimerDisposed, "timerStopped"))
            return;
        this.elapsedTime += elapsedTime;
        if (this.elapsedTime > delay)
            TimerAction();
    }

    protected override void StartTimer(TimeSpan newDelay)
    {
        delay = newDelay;
        elapsedTime = TimeSpan.Zero;
    }
}
