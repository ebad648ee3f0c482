using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Runs work on a thread of its own choice. Nothing that the work throws reaches the caller; a disposed
/// dispatcher reports every call as a failed check and answers null.</summary>
public abstract class ThreadDispatcherBase : IDisposable
{
    public bool IsDisposed { get; protected set; }

    public abstract void Invoke(Action action);

    /// <summary>A running timer that hands the action to this dispatcher once the delay is over.</summary>
    public abstract ITimer? StartTimer(TimeSpan delay, Action action);

    /// <summary>A heart beat on the dispatcher's thread.</summary>
    public abstract IHeartBeat? GenerateHeartBeat();

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends with <see cref="IsDisposed"/> set; a second call does nothing.</summary>
    protected abstract void Dispose(bool disposing);

    /// <summary>False when the work was refused and will never run.</summary>
    internal virtual bool TryInvoke(Action action)
    {
        Invoke(action);
        return !IsDisposed;
    }

    /// <summary>The logger of <typeparamref name="T"/> hears of an error; it is made only then.</summary>
    protected internal static void RunGuarded<T>(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log<T>.Error(e, "Exception thrown during execution");
        }
    }
}
