/*
 * Holds a callback until Notify is called, or runs it at once when the notification came first. It
 * runs on the thread that notifies or registers, not through the dispatcher.
 */
using System.Threading;
using Norvo.Core.Util;

namespace Norvo.Core.CustomCoroutines;

/// <summary>Is over once somebody says so, on any thread.</summary>
public class WaitForNotify : ICoroutineWait
{
    private readonly Lock lockObject = new();
    private Action? callback;
    private bool notified;

    public bool IsDone() => notified;

    public void Cancel()
    {
    }

    public void NotifyWhenDone(Action callback, ThreadDispatcherBase threadDispatcher)
    {
        lock (lockObject)
        {
            if (!notified)
            {
                this.callback += callback;
                return;
            }
        }
        callback();
    }

    /// <summary>Only the first call counts.</summary>
    public void Notify()
    {
        Action? waiting;
        lock (lockObject)
        {
            // Both change under the lock, so a callback is either taken here or finds the flag set
            // and runs itself.
            notified = true;
            (waiting, callback) = (callback, null);
        }
        waiting?.Invoke();
    }
}
