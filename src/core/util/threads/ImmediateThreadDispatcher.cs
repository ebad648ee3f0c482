/*
 * Runs work inside the call to Invoke, with no queue, so the work is over when Invoke returns.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Runs everything at once on the thread that asks.</summary>
public class ImmediateThreadDispatcher(ITimerFactory timerFactory, IHeartBeatFactory heartBeatFactory)
    : TimedThreadDispatcher(timerFactory, heartBeatFactory)
{
    public ImmediateThreadDispatcher()
        : this(new ThreadedTimerFactory(), new TimerHeartBeatFactory())
    {
    }

    public override void Invoke(Action action)
    {
        if (Preconditions.False(IsDisposed, "disposed"))
            RunGuarded<ImmediateThreadDispatcher>(action);
    }

    /// <summary>
    /// The timer gets the action itself, not wrapped in a call to Invoke as in the base class.
    /// ThreadedTimer catches what it throws.
    /// </summary>
    protected override Action WhenTimerEnds(Action action) => action;
}
