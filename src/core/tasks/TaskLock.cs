namespace Norvo.Core.Tasks;

/// <summary>Starts one piece of work after the other, in the order given, each when the task of the one before has
/// ended, however it ended.</summary>
public class TaskLock
{
    /// <summary>The first is running. Also guards itself.</summary>
    private readonly Queue<Func<Task>> queuedTasks = new(2);

    /// <summary>A task that ends like the one created.</summary>
    public Task Lock(Func<Task> taskCreator) => Enqueue<bool>(taskCreator);

    public Task<T> Lock<T>(Func<Task<T>> taskCreator) => Enqueue<T>(taskCreator);

    /// <param name="afterwards">Called once the outcome has been handed on and before the next one starts.</param>
    internal Task<T> Enqueue<T>(Func<Task> taskCreator, Action? afterwards = null)
    {
        var source = new TaskCompletionSource<T>();
        Task Work() => Start(taskCreator).Callback(ended =>
        {
            source.MarshalResults(ended);
            afterwards?.Invoke();
        });

        bool isFirst;
        lock (queuedTasks)
        {
            queuedTasks.Enqueue(Work);
            isFirst = queuedTasks.Count == 1;
        }
        if (isFirst)
            Run(Work);
        return source.Task;
    }

    private static Task Start(Func<Task> taskCreator)
    {
        try
        {
            return taskCreator();
        }
        catch (Exception e)
        {
            return Task.FromException(e);
        }
    }

    /// <summary>Work that ends at once is followed up here in a loop: thousands of nested calls would move to another
    /// thread.</summary>
    private void Run(Func<Task>? work)
    {
        while (work is not null)
        {
            var running = work();
            if (!running.IsCompleted)
            {
                running.Callback(_ => Run(RemoveFirst()));
                return;
            }
            work = RemoveFirst();
        }
    }

    private Func<Task>? RemoveFirst()
    {
        lock (queuedTasks)
        {
            queuedTasks.Dequeue();
            return queuedTasks.TryPeek(out var next) ? next : null;
        }
    }
}
