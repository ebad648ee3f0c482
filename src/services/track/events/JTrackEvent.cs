namespace Norvo.Mvt.Services.Track;

/// <summary>An event with a property for everything that it tells.</summary>
public abstract class JTrackEvent
{
    /// <summary>Null if nothing was set.</summary>
    public abstract TrackEventBase? ToTrackEvent();
}
