using Norvo.Core.Util;

namespace Norvo.Core.CustomCoroutines;

/// <summary>Something that a coroutine can wait for by yielding it.</summary>
public interface ICoroutineWait
{
    bool IsDone();

    void Cancel();

    /// <summary>Calls back once.</summary>
    void NotifyWhenDone(Action callback, ThreadDispatcherBase threadDispatcher);
}

/// <summary>A wait that resumes the coroutine itself.</summary>
public interface ICoroutineWaitWithCRObject : ICoroutineWait
{
    void SetCoroutineObject(CustomCoroutine customCR);
}

/// <summary>Lets coroutines yield foreign objects.</summary>
public interface ICoroutineAdapter : IDisposable
{
    /// <summary>None when this adapter does not know such objects.</summary>
    ICoroutineWait? Convert(object? obj);
}
