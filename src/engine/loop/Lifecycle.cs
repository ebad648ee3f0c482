namespace Engine;

/// <summary>Tells the parts of a program's life, each once and in order: started, any number of pause and resume,
/// pause, quit, destroyed. Losing the keyboard focus is no pause.</summary>
public sealed class Lifecycle
{
    private bool isStarted;
    private bool isOver;

    public event Action? Started;

    public event Action? Paused;

    public event Action? Resumed;

    public event Action? Quit;

    public event Action? Destroyed;

    public bool IsPaused { get; private set; }

    public void Start()
    {
        if (isStarted)
            return;
        isStarted = true;
        Raise(Started);
    }

    public void SetPaused(bool paused)
    {
        if (paused == IsPaused || isOver)
            return;
        IsPaused = paused;
        EngineConsole.Note(paused ? "pause" : "resume");
        Raise(paused ? Paused : Resumed);
    }

    public void End()
    {
        if (isOver)
            return;
        SetPaused(true);
        isOver = true;
        EngineConsole.Note("quit");
        Raise(Quit);
        EngineConsole.Note("destroyed");
        Raise(Destroyed);
    }

    /// <summary>A subscriber that fails must not keep the others from saving.</summary>
    private static void Raise(Action? subscribers)
    {
        foreach (var subscriber in subscribers?.GetInvocationList() ?? [])
        {
            try
            {
                ((Action)subscriber)();
            }
            catch (Exception exception)
            {
                EngineConsole.Exception(exception);
            }
        }
    }
}
