namespace Norvo.Mvt.Services.Track;

/// <summary>Tells what the tracking service does.</summary>
public abstract class TrackHooksBase : IDisposable
{
    /// <summary>The program has begun under an id.</summary>
    public abstract event EventHandler<AppLoadIdInitializedEventArgs>? AppLoadIdInitialized;

    /// <summary>What follows goes under another id.</summary>
    public abstract event EventHandler<AppLoadIdRefreshedEventArgs>? AppLoadIdRefreshed;

    /// <summary>Calls were made, whether or not they get sent.</summary>
    public abstract event EventHandler<TrackCallsGeneratedEventArgs>? TrackCallsGenerated;

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);
}
