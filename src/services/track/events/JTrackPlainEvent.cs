using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

/// <summary>An event with the members of its kind, as the servers name them. Events that speak the language of the game
/// hold one of these, and put what they are told into its members.</summary>
public abstract class JTrackPlainEvent : JTrackEvent
{
    private readonly Dictionary<string, object> data = [];

    protected JTrackPlainEvent(string eventName, string eventVersion)
    {
        EventName = eventName;
        EventVersion = eventVersion;
        ClientDeviceTs = TimeUtil.CurrentTimestamp();
    }

    public string EventName { get; }

    public string EventVersion { get; }

    public long? AppLoadId { set => Datum("appLoadId", value); }

    /// <summary>In seconds, and at first now. Without it the event gets the time when it is sent, in milliseconds.
    /// </summary>
    public long? ClientDeviceTs { set => Datum("clientDeviceTs", value); }

    public long? ClientId { set => Datum("clientId", value); }

    public string? OverrideAppId { set => DatumIfSet("overrideAppId", value); }

    public string? OverrideSnid { set => DatumIfSet("overrideSnid", value); }

    public long? PlayerId { set => Datum("playerId", value); }

    internal bool IsAutoCollected { get; set; }

    public override TrackEventBase? ToTrackEvent()
    {
        var builder = new TrackEventBuilder(EventName, EventVersion).IsAutoCollected(IsAutoCollected);
        foreach (var (key, value) in data)
            builder.Datum(key, value);
        return builder.Build();
    }

    /// <summary>Null takes the member away again.</summary>
    protected void Datum(string key, object? value)
    {
        if (value is null)
            data.Remove(key);
        else
            data[key] = value;
    }

    /// <summary>An empty text is none.</summary>
    protected void DatumIfSet(string key, string? value) => Datum(key, string.IsNullOrEmpty(value) ? null : value);
}
