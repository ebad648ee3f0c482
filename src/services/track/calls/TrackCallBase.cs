namespace Norvo.Mvt.Services.Track;

/// <summary>One report of a fixed kind, and its place among those that are sent together.</summary>
public abstract class TrackCallBase
{
    /// <summary>The word for the kind; <see cref="TrackApi"/> has them all.</summary>
    public string? TrackType { get; set; }

    /// <summary>Null or empty until the call is sent for the first time.</summary>
    public string? BatchUuid { get; set; }

    public int BatchIndex { get; set; }

    /// <summary>Whether the kit made it by itself.</summary>
    public bool IsAutoCollected { get; set; }

    public TrackCallTag Tag { get; set; }

    public abstract bool IsValid { get; }

    /// <summary>The text from which a factory can make the call again.</summary>
    public abstract string SerializeData();
}
