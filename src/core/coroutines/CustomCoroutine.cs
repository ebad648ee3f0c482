using System.Collections;
using System.Runtime.CompilerServices;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.CustomCoroutines;

/// <summary>A routine that is run step by step. After each step it waits for what the step yielded: another routine,
/// a task or a wait; an exception makes it fail. A failure goes to the routines around it, from the inside out, until
/// one of them catches it.</summary>
public class CustomCoroutine
{
    private static readonly ConditionalWeakTable<IEnumerator, CustomCoroutine> CreatedEnumerators = [];
    private static readonly ThreadDispatcherBase Immediate = new ImmediateThreadDispatcher();

    private readonly System.Threading.Lock finishing = new();
    private CoroutineStack? stack;
    private ITimer? timeoutTimer;

    /// <summary>Set while the parent starts this coroutine; when it finishes at once, the parent goes on by itself.
    /// </summary>
    private bool willRunParent;

    public CustomCoroutine(IEnumerator wrappedEnum)
    {
        WrappedEnum = wrappedEnum;
        CreatedEnumerators.AddOrUpdate(wrappedEnum, this);
    }

    /// <summary>Called with the exception that ended the coroutine, none after a normal end.</summary>
    public event Action<Exception?>? FinishCallback;

    public event Action? OnRunStart;

    public event Action? OnRunEnd;

    /// <summary>Raised before the child starts.</summary>
    public event Action<CustomCoroutine>? ChildStarted;

    public EventHandler<UnhandledCoroutineExceptionEventArgs>? UnhandledException { get; set; }

    public ICoroutineAdapter[] CoroutineAdapters { get; set; } = [];

    public ThreadDispatcherBase InternalThreadDispatcher { get; set; } = Immediate;

    public CustomCoroutine? Parent { get; private set; }

    public CustomCoroutine? Child { get; private set; }

    public IEnumerator WrappedEnum { get; }

    public bool Started { get; private set; }

    /// <summary>It has finished, well or not.</summary>
    public bool Executed { get; private set; }

    public Exception? ExceptionThrown { get; private set; }

    public bool Handled { get; private set; }

    /// <summary>What the last step yielded, or the wait that was made of it.</summary>
    public object? Current { get; private set; }

    /// <summary>In seconds; 0 for none.</summary>
    public float Timeout
    {
        get;
        set
        {
            field = value;
            if (value <= 0)
                timeoutTimer?.Cancel();
            else if (Started && !Executed)
                StartTimeout();
        }
    }

    /// <summary>The coroutine that runs, or will run, the routine.</summary>
    public static CustomCoroutine Wrap(IEnumerator thisEnum)
    {
        lock (CreatedEnumerators)
            return CreatedEnumerators.TryGetValue(thisEnum, out var created) ? created : new CustomCoroutine(thisEnum);
    }

    public void Start()
    {
        if (Started || Executed)
            return;
        Started = true;
        if (Timeout > 0)
            StartTimeout();
        Resume();
    }

    /// <summary>Runs steps until one has to be waited for. False when the coroutine has finished.</summary>
    public bool MoveNext()
    {
        try
        {
            while (!Executed)
            {
                Child = null;
                OnRunStart?.Invoke();
                var hasStep = WrappedEnum.MoveNext();
                OnRunEnd?.Invoke();
                if (Executed)
                    return false;
                if (!hasStep)
                    return End(null);

                Current = Convert(WrappedEnum.Current);
                var yielded = Current is CustomCoroutine other ? other.WrappedEnum : Current;
                if (yielded is IEnumerator routine)
                {
                    if (!FinishesAtOnce(Wrap(routine)))
                        return true;
                    continue;
                }
                if (yielded is Exception exception)
                    return End(exception);

                var wait = yielded switch
                {
                    Task task => WaitFor(task),
                    ICoroutineWait each => each,
                    _ => throw new Exception($"Unexpected object returned from custom coroutine: {yielded}"),
                };
                Current = wait;
                if (wait.IsDone())
                    continue;
                if (wait is ICoroutineWaitWithCRObject resumesItself)
                    resumesItself.SetCoroutineObject(this);
                else
                    wait.NotifyWhenDone(Resume, InternalThreadDispatcher);
                return true;
            }
        }
        catch (Exception e)
        {
            Stop(e);
        }
        return false;
    }

    /// <summary>Finishes the coroutine and the routines that it waits for, as a failure when there is an exception.
    /// </summary>
    public void Stop(Exception? exception) => InternalThreadDispatcher.Invoke(() => Finish(exception));

    /// <summary>Calls back on the dispatcher with the exception that ended the coroutine; soon, when it has finished
    /// already.</summary>
    public CustomCoroutine OnFinished(Action<Exception?> callback)
    {
        lock (finishing)
        {
            if (!Executed)
            {
                FinishCallback += Post;
                return this;
            }
        }
        Post(ExceptionThrown);
        return this;

        void Post(Exception? exception) => InternalThreadDispatcher.Invoke(() => callback(exception));
    }

    public CustomCoroutine Finally(Action callback) => OnFinished(_ => callback());

    /// <summary>Takes failures of that type, unless an earlier handler took them: the routine above then goes on.
    /// </summary>
    public CustomCoroutine TryCatch<TException>(Action<TException, CoroutineStack> catchCallback)
        where TException : Exception =>
        OnFinished(exception =>
        {
            if (exception is not TException caught || Handled)
                return;
            catchCallback(caught, stack ?? new CoroutineStack(this));
            Handled = true;
        });

    /// <inheritdoc cref="TryCatch{TException}(Action{TException, CoroutineStack})"/>
    public CustomCoroutine TryCatch<TException>(Action<TException> catchCallback)
        where TException : Exception =>
        TryCatch<TException>((exception, _) => catchCallback(exception));

    public override string ToString() => KnownTypes.NameOf(WrappedEnum.GetType());

    private void Resume() => InternalThreadDispatcher.Invoke(() => MoveNext());

    private bool End(Exception? exception)
    {
        Stop(exception);
        return false;
    }

    private object? Convert(object? yielded)
    {
        foreach (var adapter in CoroutineAdapters)
            if (adapter.Convert(yielded) is { } wait)
                return wait;
        return yielded;
    }

    private bool FinishesAtOnce(CustomCoroutine child)
    {
        Current = Child = child;
        child.Parent = this;
        ChildStarted?.Invoke(child);
        child.willRunParent = true;
        child.Start();
        child.willRunParent = false;
        return child.Executed;
    }

    private WaitForNotify WaitFor(Task task)
    {
        var wait = new WaitForNotify();
        task.Callback(ended => InternalThreadDispatcher.Invoke(() =>
        {
            if (ended.IsFaulted)
                Finish(ended.Exception.InnerException);
            else if (ended.IsCanceled)
                Finish(new Exception("Task was canceled"));
            else
                wait.Notify();
        }));
        return wait;
    }

    private void StartTimeout()
    {
        var time = TimeSpan.FromSeconds(Timeout);
        if (timeoutTimer is null)
            timeoutTimer = InternalThreadDispatcher.StartTimer(time, () =>
            {
                timeoutTimer = null;
                Finish(new CoroutineTimeoutException(this));
            });
        else
            timeoutTimer.RestartWithTime(time);
    }

    private void Finish(Exception? exception)
    {
        lock (finishing)
        {
            if (Executed)
                return;
            Executed = true;
            ExceptionThrown = exception;
        }

        timeoutTimer?.Cancel();
        timeoutTimer = null;
        if (Current is ICoroutineWait wait)
            ThreadDispatcherBase.RunGuarded<CustomCoroutine>(wait.Cancel);
        // It finds its parent finished and resumes nobody.
        Child?.Finish(null);

        stack = new CoroutineStack(this);
        foreach (var handler in Delegate.EnumerateInvocationList(FinishCallback))
        {
            try
            {
                handler(ExceptionThrown);
            }
            catch (Exception e)
            {
                ExceptionThrown = e;
                Handled = false;
            }
        }
        CreatedEnumerators.Remove(WrappedEnum);

        if (ExceptionThrown is null || Handled)
        {
            if (!willRunParent)
                Parent?.MoveNext();
        }
        else if (Parent is not null)
        {
            Parent.Stop(ExceptionThrown);
        }
        else if (UnhandledException is { } report)
        {
            report(this, new UnhandledCoroutineExceptionEventArgs(ExceptionThrown, stack));
        }
        else
        {
            Log<CustomCoroutine>.Error(ExceptionThrown, "Unhandled coroutine exception: {0}", stack);
        }
    }
}
