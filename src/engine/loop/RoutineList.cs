namespace Engine;

/// <summary>The step functions that run now. Any thread may start and stop them; their steps run on the main one.
/// </summary>
public sealed class RoutineList(Loop loop)
{
    private readonly List<Routine> running = [];

    /// <summary>How many there were when the tick began: a routine that starts in a tick waits for the next one.
    /// </summary>
    private int due;

    public int Count => running.Count;

    /// <summary>Runs the first step at once and one more each tick. <paramref name="ended"/> hears the end with the
    /// error, if there was one; without it an error goes to the console.</summary>
    public Routine Start(IEnumerator<Wait?> steps, IMortal? owner = null, Action<Exception?>? ended = null)
    {
        var routine = new Routine(loop, steps, owner, ended);
        loop.Run(() =>
        {
            routine.Step(0);
            if (routine.IsRunning)
                running.Add(routine);
        });
        return routine;
    }

    internal void BeginTick() => due = running.Count;

    internal void Tick(double seconds)
    {
        for (var index = 0; index < due; index++)
        {
            try
            {
                running[index].Step(seconds);
            }
            catch (Exception exception)
            {
                EngineConsole.Exception(exception);
            }
        }
        running.RemoveAll(static each => !each.IsRunning);
    }
}
