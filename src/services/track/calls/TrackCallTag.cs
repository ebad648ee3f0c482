namespace Norvo.Mvt.Services.Track;

[Flags]
public enum TrackCallTag
{
    None = 0,

    /// <summary>A statistic about the reports themselves.</summary>
    HeartbeatStat = 1,

    /// <summary>The call has been counted already.</summary>
    ProcessedThroughBatchedTrackService = 2,
}
