using System.Threading;
using System.Collections.Concurrent;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Keeps its work until the owner calls <see cref="ProcessQueue"/>.</summary>
/// <param name="invokeOnThisThread">Work from the constructing thread runs at once.</param>
public class ManualThreadDispatcher(
    bool invokeOnThisThread, ITimerFactory timerFactory, IHeartBeatFactory heartBeatFactory)
    : TimedThreadDispatcher(timerFactory, heartBeatFactory)
{
    private readonly ConcurrentQueue<Action> queuedActions = new();
    private readonly Thread? thread = invokeOnThisThread ? Thread.CurrentThread : null;

    public ManualThreadDispatcher(bool invokeOnThisThread)
        : this(invokeOnThisThread, new ThreadedTimerFactory(), new TimerHeartBeatFactory())
    {
    }

    public bool HasQueuedActions => !queuedActions.IsEmpty;

    public override void Invoke(Action action)
    {
        if (!Preconditions.False(IsDisposed, "disposed"))
            return;
        if (thread == Thread.CurrentThread)
            Run(action);
        else
            queuedActions.Enqueue(action);
    }

    /// <summary>Runs the queued work on the calling thread, and what is queued meanwhile.</summary>
    public void ProcessQueue()
    {
        if (!Preconditions.False(IsDisposed, "disposed"))
            return;
        while (queuedActions.TryDequeue(out var action))
            Run(action);
    }

    private static void Run(Action action) => RunGuarded<ManualThreadDispatcher>(action);
}
