namespace Norvo.Core.Net;

/// <summary>Knows whether the network works. After it is disposed it answers no to everything.</summary>
public abstract class NetStatusBase : IDisposable
{
    public abstract event EventHandler? WentOnline;

    public abstract event EventHandler? WentOffline;

    /// <summary>Raised after each of the two above.</summary>
    public abstract event EventHandler? StatusChanged;

    /// <summary>Raised by every report, also one that changes nothing.</summary>
    public abstract event EventHandler? ConnectionUpdated;

    public abstract event EventHandler? FirstCheckPerformed;

    public abstract bool IsOnline { get; set; }

    /// <summary>Whether the network is slow.</summary>
    public abstract bool IsLagging { get; }

    public abstract Task WaitUntilOnline();

    /// <summary>Tells the action whether the network came back in time.</summary>
    public abstract Task RunWhenOnline(Action<bool> action, TimeSpan timeout);

    public abstract Task WaitForFirstCheck();

    public abstract void StartPeriodicCheck();

    public abstract void StopPeriodicCheck();

    public abstract void NotifyRequestStarted(TimeSpan timeout);

    public abstract void NotifyRequestSuccess();

    public abstract void NotifyRequestSuccess(WebRequestEventArgs args);

    public abstract void NotifyRequestError();

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);
}
