using System.Collections;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.CustomCoroutines;

/// <summary>Runs routines step by step on a dispatcher. It is made for one that runs work at once when it is called
/// on its own thread; with one that always queues, failures that were caught still reach the routine above.</summary>
public class Coroutines : IDisposable
{
    private readonly Dictionary<Type, CustomCoroutine> exclusiveCoroutines = [];
    private readonly ThreadDispatcherBase? threadDispatcher;
    private readonly ICoroutineAdapter[] coroutineAdapters = [];

    /// <summary>The one whose step is being taken.</summary>
    private CustomCoroutine? runningCoroutine;
    private bool disposed;

    /// <summary>Owns both: they are disposed with it.</summary>
    public Coroutines(ThreadDispatcherBase threadDispatcher, ICoroutineAdapter[]? coroutineAdapters = null)
    {
        if (!Preconditions.NotNull(threadDispatcher, "threadDispatcher"))
            return;
        this.threadDispatcher = threadDispatcher;
        this.coroutineAdapters = coroutineAdapters ?? [];
    }

    /// <summary>Failures that no routine caught. Without a handler they are logged.</summary>
    public event EventHandler<UnhandledCoroutineExceptionEventArgs>? UnhandledException;

    public CustomCoroutine? Begin(IEnumerator coroutine)
    {
        var checks = new MultiPreconditions();
        checks.False(disposed, "disposed");
        checks.NotNull(coroutine, "coroutine");
        return checks.IsSuccessful ? Begin(CustomCoroutine.Wrap(coroutine)) : null;
    }

    public CustomCoroutine? Begin(CustomCoroutine coroutine)
    {
        if (!Preconditions.False(disposed, "disposed") || !Preconditions.NotNull(threadDispatcher, "threadDispatcher"))
            return null;
        if (!coroutine.Started)
        {
            OnCoroutineStarted(coroutine);
            coroutine.Start();
        }
        return coroutine;
    }

    /// <summary>To be yielded by a routine of which only one instance may go on at a time: the others wait here until
    /// it is finished.</summary>
    public IEnumerator Exclusive()
    {
        if (!Preconditions.False(disposed, "disposed") || runningCoroutine?.Parent is not { } caller)
            yield break;
        var key = caller.WrappedEnum.GetType();
        while (exclusiveCoroutines.TryGetValue(key, out var holder) && !holder.Executed && holder != caller)
        {
            var finished = new WaitForNotify();
            holder.Finally(finished.Notify);
            yield return finished;
        }
        exclusiveCoroutines[key] = caller;
    }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        if (disposed)
            return;
        disposed = true;
        if (!disposing)
            return;
        foreach (var adapter in coroutineAdapters)
            adapter.Dispose();
        threadDispatcher?.Dispose();
    }

    private void OnCoroutineStarted(CustomCoroutine coroutine)
    {
        coroutine.CoroutineAdapters = coroutineAdapters;
        coroutine.UnhandledException = OnUnhandledException;
        coroutine.InternalThreadDispatcher = threadDispatcher!;
        coroutine.OnRunStart += () => runningCoroutine = coroutine;
        coroutine.OnRunEnd += () => runningCoroutine = null;
        coroutine.ChildStarted += OnCoroutineStarted;
    }

    private void OnUnhandledException(object? sender, UnhandledCoroutineExceptionEventArgs e)
    {
        if (UnhandledException is { } handlers)
            EventsUtil.SafeInvoke(handlers, Log<Coroutines>.Instance, sender, e);
        else
            Log<Coroutines>.Error(e.Exception, "Unhandled coroutine exception: {0}", e.Stack);
    }
}
