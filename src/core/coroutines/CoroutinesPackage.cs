/*
 * Builds one Coroutines from the dispatcher and adapters as soon as the package is created;
 * disposing the package disposes that object, so whoever owns the package ends both.
 */
using Norvo.Core.Util;

namespace Norvo.Core.CustomCoroutines;

public interface ICoroutinesPackage : IDisposable
{
    Coroutines Coroutines { get; }
}

public class CoroutinesPackage(ThreadDispatcherBase threadDispatcher, ICoroutineAdapter[]? coroutineAdapters)
    : ICoroutinesPackage
{
    public virtual Coroutines Coroutines { get; } = new(threadDispatcher, coroutineAdapters);

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        if (disposing)
            Coroutines.Dispose();
    }
}
