/*
 * Raises the events of the tracking service. Each public Raise method wraps its values in event
 * arguments and passes them, with the handlers the event has at that moment, to the private Raise,
 * which delivers them only while the object isn't disposed.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

public sealed class TrackHooks : TrackHooksBase
{
    private bool disposed;

    public override event EventHandler<AppLoadIdInitializedEventArgs>? AppLoadIdInitialized;
    public override event EventHandler<AppLoadIdRefreshedEventArgs>? AppLoadIdRefreshed;
    public override event EventHandler<TrackCallsGeneratedEventArgs>? TrackCallsGenerated;

    public void RaiseAppLoadIdInitialized(long appLoadId) =>
        Raise(AppLoadIdInitialized, new(appLoadId), nameof(RaiseAppLoadIdInitialized));

    public void RaiseAppLoadIdRefreshed(long appLoadId) =>
        Raise(AppLoadIdRefreshed, new(appLoadId), nameof(RaiseAppLoadIdRefreshed));

    public void RaiseTrackCallsGenerated(string trackType, int count) =>
        Raise(TrackCallsGenerated, new(trackType, count), nameof(RaiseTrackCallsGenerated));

    protected override void Dispose(bool disposing) => disposed = true;

    private void Raise<T>(EventHandler<T>? handler, T arguments, string caller)
    {
        // The check holds as long as disposed is false; afterwards it fails with the caller's name
        // and no handler runs. handler is null while nobody listens.
        if (Preconditions.False(disposed, "TrackHooks was already disposed when calling {0}()", caller))
            EventsUtil.SafeInvoke(handler, Log<TrackHooks>.Instance, this, arguments);
    }
}
