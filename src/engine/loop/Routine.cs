/*
 * Advances an enumerator on the loop's main thread and holds back the next step until the yielded
 * wait is over. RoutineList calls Step at the start and then once a tick, and drops the routine
 * once isRunning is false. Stop may come from any thread, so it clears that flag at once and
 * leaves disposal to the main thread.
 */
namespace Engine;

/// <summary>A running step function: an enumerator that is advanced once a tick.</summary>
public sealed class Routine
{
    private readonly Loop loop;
    private readonly IEnumerator<Wait?> steps;
    private readonly Action<Exception?>? ended;
    private Wait? wait;
    private bool isStepping;
    private volatile bool isRunning = true;

    internal Routine(Loop loop, IEnumerator<Wait?> steps, IMortal? owner, Action<Exception?>? ended) =>
        (this.loop, this.steps, Owner, this.ended) = (loop, steps, owner, ended);

    public bool IsRunning => isRunning;

    /// <summary>The routine stops when this is dead.</summary>
    internal IMortal? Owner { get; }

    /// <summary>Ends it where it waits; its <c>finally</c> blocks run, its "ended" callback does not.</summary>
    public void Stop()
    {
        if (!isRunning)
            return;
        isRunning = false;
        loop.Run(() =>
        {
            // A step that stops its own routine is still inside MoveNext; Step disposes the
            // enumerator after that returns.
            if (!isStepping)
                Dispose();
        });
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
            {
                // Lets the loop rest meanwhile: 1 second less a tick of 0.25 leaves 0.75. An
                // endless wait adds no due time, so its condition is checked after LongestRest at
                // the latest.
                loop.DueIn(current.SecondsLeft);
                return;
            }
            // Others may wait for what this step does.
            loop.DueIn(0);
            hasMore = steps.MoveNext();
            wait = hasMore ? steps.Current : null;
        }
        catch (Exception exception)
        {
            // Also catches a failing wait condition; hasMore is still false, so End gets the
            // error.
            error = exception;
        }
        finally
        {
            isStepping = false;
        }

        if (!IsRunning)
            Dispose();
        else if (!hasMore)
            End(error);
    }

    private void Dispose()
    {
        try
        {
            steps.Dispose();
        }
        catch (Exception exception)
        {
            EngineConsole.Exception(exception);
        }
    }

    private void End(Exception? error)
    {
        // Cleared first, so a Stop from the callback does nothing.
        isRunning = false;
        Dispose();
        if (ended is not null)
            ended(error);
        else if (error is not null)
            EngineConsole.Exception(error);
    }
}
