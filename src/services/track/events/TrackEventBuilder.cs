/*
 * Gathers keys and values through chained calls and turns them into a TrackEvent. The DatumIfSet
 * overloads bring their value into shape and end in Datum, which puts it into the dictionary;
 * Build then adds the time, serializes the lot and hands the text to the event. Values are kept as
 * objects until then, so a list changed before Build goes out changed.
 */
using System.Globalization;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

/// <summary>Collects what an event is to tell, ordered by key. A later value takes the place of an earlier one.
/// </summary>
public sealed class TrackEventBuilder(string eventName, string eventVersion)
{
    private const string ClientTime = "clientDeviceTs";

    /// <summary>
    /// Ordinal order depends neither on the order of the calls nor on the culture. Capitals come
    /// first, so SNUid stands before action.
    /// </summary>
    private readonly SortedDictionary<string, object> data = new(StringComparer.Ordinal);
    private EventType eventType;
    private bool highPriority;
    private bool isAutoCollected;
    private long? clientDeviceTs;

    /// <summary>Whether the log tells of events that came out wrong.</summary>
    public static bool LogBadDataErrorsEnabled { get; set; }

    internal TrackEventBuilder SetEventType(EventType type)
    {
        eventType = type;
        return this;
    }

    /// <summary>Has the event overtake others.</summary>
    public TrackEventBuilder HighPriority()
    {
        highPriority = true;
        return this;
    }

    internal TrackEventBuilder IsAutoCollected(bool value)
    {
        isAutoCollected = value;
        return this;
    }

    /// <summary>When it happened, unless a datum says it. Without either it is now.</summary>
    public TrackEventBuilder ClientDeviceTs(long? milliseconds)
    {
        clientDeviceTs = milliseconds;
        return this;
    }

    /// <summary>Null is nothing to tell.</summary>
    public TrackEventBuilder Datum(string key, object? value)
    {
        // A null value changes nothing: after Datum("a", 1), Datum("a", null) leaves the 1 in
        // place. The key is checked first, even when the value is null.
        if (Preconditions.NotNullOrEmpty(key, "key") && value is not null)
            data[key] = value;
        return this;
    }

    public TrackEventBuilder DatumIfSet(string key, object? value) => Datum(key, value);

    /// <summary>
    /// An empty text counts as nothing here, whereas Datum and the object overload keep it.
    /// </summary>
    public TrackEventBuilder DatumIfSet(string key, string? value) =>
        Datum(key, string.IsNullOrEmpty(value) ? null : value);

    public TrackEventBuilder DatumSetEmptyIfNotSet(string key, string? value) => Datum(key, value ?? "");

    public TrackEventBuilder DatumIfSet(string key, long? value, bool asString = false) =>
        Datum(key, asString && value is { } number ? ConvertInvariant.ToString(number) : value);

    /// <summary>
    /// With asString, true goes out as a text rather than as a JSON boolean; null stays null either
    /// way and is dropped by Datum.
    /// </summary>
    public TrackEventBuilder DatumIfSet(string key, bool? value, bool asString = false) =>
        Datum(key, !asString ? value : value switch { true => "true", false => "false", null => null });

    public TrackEventBuilder DatumIfSet(string key, double? value, bool asString = false) =>
        Datum(key, asString && value is { } number ? ConvertInvariant.ToString(number) : value);

    public TrackEventBuilder DatumIfSet(string key, Snuid? value) => Datum(key, value?.ToString());

    public TrackEventBuilder DatumIfSet(string key, Snid? value, bool asString = false) =>
        DatumIfSet(key, (int?)value, asString);

    public TrackEventBuilder DatumIfSet(string key, ClientId? value, bool asString = false) =>
        DatumIfSet(key, (int?)value, asString);

    public TrackEventBuilder DatumIfSet(string key, Juid? value, bool asString = false) =>
        DatumIfSet(key, value?.Value, asString);

    public TrackEventBuilder DatumIfSet(string key, Pid? value, bool asString = false) =>
        DatumIfSet(key, value?.Value, asString);

    /// <summary>Leaves out the time of day.</summary>
    public TrackEventBuilder DatumIfSet(string key, DateTime date) =>
        Datum(key, date == default ? null : date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));

    /// <summary>Null if there is nothing to tell.</summary>
    public TrackEventBase? Build()
    {
        // Has to come before the time is added, since from then on data is never empty.
        if (!Preconditions.True(data.Count > 0, "track data is valid"))
            return null;
        // TryAdd leaves a clientDeviceTs datum as it is; otherwise the field counts, and after it
        // the clock. The time stays in data, so another Build of this builder repeats it.
        data.TryAdd(ClientTime, clientDeviceTs ?? TimeUtil.CurrentTimeStampInMilliseconds());
        var json = Json.Serialize(data);
        if (LogBadDataErrorsEnabled && !TrackEvent.IsSerializedDataValid(json))
        {
            Log<TrackEventBuilder>.Error("TrackEventBase.Build formed invalid data:"
                + string.Join(",", data.Select(each => $"{each.Key}={each.Value}")));
        }
        // The constructor checks name, version and text, so an empty name gives an event whose
        // IsValid is false, not null.
        return new TrackEvent(eventName, eventVersion, json, highPriority)
        {
            EventType = eventType, IsAutoCollected = isAutoCollected,
        };
    }
}
