namespace Norvo.Mvt.Services.Track;

/// <param name="EventHasBeenLogged">Whether the server has taken the event all the same.</param>
public sealed record TrackEventError(int ErrorCode, string ErrorMsg, bool EventHasBeenLogged)
{
    public static readonly TrackEventError UnknownTrackEventError = new(-1, "unknown error", false);
}
