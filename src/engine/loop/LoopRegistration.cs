namespace Engine;

/// <summary>A step that the loop runs every tick until this is disposed. It outlives the scene.</summary>
public sealed class LoopRegistration(Action<double> step) : IDisposable
{
    private string? lastError;

    public bool IsAlive { get; private set; } = true;

    public void Dispose() => IsAlive = false;

    /// <summary>An error ends this step for this tick only. One that comes again tick after tick is reported once.
    /// </summary>
    internal void Run(double seconds)
    {
        try
        {
            step(seconds);
            lastError = null;
        }
        catch (Exception exception)
        {
            var error = exception.GetType().FullName + exception.Message;
            if (error != lastError)
                EngineConsole.Exception(exception);
            lastError = error;
        }
    }
}
