using System.Threading;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Runs its work one at a time, in order, on worker threads. Work that asks its own dispatcher for more gets
/// it done at once. When the queue is full, new work is dropped without a word.</summary>
public class SingleThreadDispatcher(int maxQueueSize, ITimerFactory timerFactory, IHeartBeatFactory heartBeatFactory)
    : TimedThreadDispatcher(timerFactory, heartBeatFactory)
{
    public const int DefaultMaxQueueSize = 1000;

    /// <summary>Guards the queue, which is the chain that ends in <see cref="lastTask"/>, and its end by disposal.
    /// </summary>
    private readonly Lock queueLock = new();

    private int queueSize;
    private Task lastTask = Task.CompletedTask;
    private volatile Thread? threadRunning;

    public SingleThreadDispatcher(int maxQueueSize = DefaultMaxQueueSize)
        : this(maxQueueSize, new ThreadedTimerFactory(), new TimerHeartBeatFactory())
    {
    }

    private bool IsCalledByOwnWork => threadRunning == Thread.CurrentThread;

    public override void Invoke(Action action) => TryInvoke(action);

    /// <summary>Blocks until all work accepted so far is done, unless that very work asks.</summary>
    public virtual void WaitToFinish()
    {
        if (IsCalledByOwnWork)
            return;
        Task last;
        lock (queueLock)
            last = lastTask;
        try
        {
            last.Wait();
        }
        catch (AggregateException e)
        {
            Log<SingleThreadDispatcher>.Error(
                e, "Exception thrown during lastTask.Wait().  {0} {1}",
                e.InnerException?.Message ?? "", e.InnerException?.StackTrace ?? "Unknown");
        }
    }

    internal override bool TryInvoke(Action action)
    {
        if (IsCalledByOwnWork)
        {
            Run(action);
            return true;
        }
        if (!Preconditions.False(IsDisposed, "disposed"))
            return false;
        lock (queueLock)
        {
            if (IsDisposed || queueSize >= maxQueueSize)
                return false;
            queueSize++;
            lastTask = lastTask.ContinueWith(
                _ => RunQueued(action), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
            return true;
        }
    }

    /// <summary>Returns when everything that was ever accepted is done.</summary>
    protected override void Dispose(bool disposing)
    {
        if (IsDisposed)
            return;
        WaitToFinish();
        lock (queueLock)
            IsDisposed = true;
        WaitToFinish();
    }

    private static void Run(Action action) => RunGuarded<SingleThreadDispatcher>(action);

    private void RunQueued(Action action)
    {
        threadRunning = Thread.CurrentThread;
        try
        {
            Run(action);
        }
        finally
        {
            threadRunning = null;
            lock (queueLock)
                queueSize--;
        }
    }
}
