namespace Engine;

/// <summary>The step functions that run now.</summary>
public sealed class RoutineList
{
    private readonly List<Routine> running = [];

    public int Count => running.Count;

    /// <summary>Runs the first step at once and one more each tick. <paramref name="ended"/> hears the end with the
    /// error, if there was one; without it an error goes to the console.</summary>
    public Routine Start(IEnumerator<Wait?> steps, Node? owner = null, Action<Exception?>? ended = null)
    {
        var routine = new Routine(steps, owner, ended);
        routine.Step(0);
        if (routine.IsRunning)
            running.Add(routine);
        return routine;
    }

    internal void Tick(double seconds)
    {
        var count = running.Count;
        for (var index = 0; index < count; index++)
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
