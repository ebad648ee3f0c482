namespace Engine;

/// <summary>A running step function: an enumerator that is advanced once a tick.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait?> steps;
    private readonly Action<Exception?>? ended;
    private Wait? wait;
    private bool isStepping;

    internal Routine(IEnumerator<Wait?> steps, Node? owner, Action<Exception?>? ended) =>
        (this.steps, Owner, this.ended) = (steps, owner, ended);

    public bool IsRunning { get; private set; } = true;

    /// <summary>The routine stops when this node is destroyed.</summary>
    internal Node? Owner { get; }

    /// <summary>Ends it where it waits; its <c>finally</c> blocks run, its "ended" callback does not.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        if (!isStepping)
            steps.Dispose();
    }

    internal void Step(double seconds)
    {
        if (Owner is { IsAlive: false })
            Stop();
        if (!IsRunning)
            return;

        Exception? error = null;
        var hasMore = false;
        isStepping = true;
        try
        {
            if (wait is { } current && !current.IsOver(seconds))
                return;
            hasMore = steps.MoveNext();
            wait = hasMore ? steps.Current : null;
        }
        catch (Exception exception)
        {
            error = exception;
        }
        finally
        {
            isStepping = false;
        }

        if (!IsRunning)
            steps.Dispose();
        else if (!hasMore)
            End(error);
    }

    private void End(Exception? error)
    {
        IsRunning = false;
        steps.Dispose();
        if (ended is not null)
            ended(error);
        else if (error is not null)
            EngineConsole.Exception(error);
    }
}
