/*
 * Carries the details of each tracking hook to its handlers: an app load id, or a track type with
 * a count, fixed once the object is made.
 */
namespace Norvo.Mvt.Services.Track;

public abstract class HooksBaseEventArgs : EventArgs;

public sealed class AppLoadIdInitializedEventArgs(long appLoadId) : HooksBaseEventArgs
{
    public long AppLoadId { get; } = appLoadId;
}

public sealed class AppLoadIdRefreshedEventArgs(long appLoadId) : HooksBaseEventArgs
{
    public long AppLoadId { get; } = appLoadId;
}

public sealed class TrackCallsGeneratedEventArgs(string trackType, int count) : HooksBaseEventArgs
{
    public string TrackType { get; } = trackType;

    public int Count { get; } = count;
}
