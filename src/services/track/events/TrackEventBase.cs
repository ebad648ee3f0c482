namespace Norvo.Mvt.Services.Track;

/// <summary>A report as it waits, is kept and is sent: an event of its own, or one around a call of a fixed kind.
/// </summary>
public abstract class TrackEventBase
{
    public string? EventName { get; protected set; }

    /// <summary>Empty for a call, and for what goes over the event bus.</summary>
    public string? EventVersion { get; protected set; }

    internal EventType EventType { get; set; }

    /// <summary>Whether it overtakes the others.</summary>
    public bool HighPriority { get; protected set; }

    /// <summary>Whether the kit made it by itself.</summary>
    public bool IsAutoCollected { get; protected internal set; }

    /// <summary>Empty until the event is sent for the first time; kept from then on.</summary>
    public string? BatchUuid { get; protected set; }

    /// <summary>-1 until then.</summary>
    public int BatchIndex { get; protected set; }

    public TrackCallBase? TrackCall { get; protected set; }

    public abstract bool IsValid { get; }

    /// <summary>The members of the event, as JSON without the braces.</summary>
    public abstract string SerializeData();
}
