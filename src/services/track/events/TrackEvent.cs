/*
 * Holds one report as JSON members, made either from a ready call or from a name, a version and a
 * serialized object. Both constructors check first and return early on failure, which leaves Data
 * null, and IsValid looks at nothing else. The batch can be set again later through
 * BatchUuidAndIndex and has no part in equality, which goes by name, version and Data.
 */
using System.Text;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JsonUtil;

namespace Norvo.Mvt.Services.Track;

/// <summary>What fails a check of its constructor has no <see cref="Data"/> and isn't valid.</summary>
public sealed class TrackEvent : TrackEventBase, IEquatable<TrackEvent>
{
    /// <summary>Goes the way of an event, with the very members of the call.</summary>
    public TrackEvent(TrackCallBase? trackCall)
    {
        if (!Preconditions.NotNull(trackCall, "trackCall")
            || !Preconditions.True(trackCall!.IsValid, "trackCall.IsValid"))
            return;
        EventName = trackCall.TrackType;
        EventVersion = "";
        // A call that is no JsonTrackCall gives null here, so the event isn't valid although it
        // has its name and TrackCall.
        Data = (trackCall as JsonTrackCall)?.Json;
        TrackCall = trackCall;
        IsAutoCollected = trackCall.IsAutoCollected;
        BatchUuidAndIndex(trackCall.BatchUuid, trackCall.BatchIndex);
    }

    /// <param name="serializedData">A JSON object. Its text is taken as it is.</param>
    public TrackEvent(string eventName, string eventVersion, string? serializedData, bool highPriority)
    {
        MultiPreconditions checks = default;
        checks.NotNullOrEmpty(eventName, "eventName");
        checks.NotNull(eventVersion, "eventVersion");
        checks.True(IsSerializedDataValid(serializedData), "serializedData is valid");
        if (!checks.IsSuccessful)
            return;
        EventName = eventName;
        EventVersion = eventVersion;
        HighPriority = highPriority;
        BatchUuidAndIndex("", -1);
        Data = new JsonFragment();
        // Cuts off the outer braces: {"a":1} has 7 characters, so 5 are copied from index 1,
        // leaving "a":1. The check above ensures at least two characters, so the length can't fall
        // below 0.
        Data.WriteSerialized(new StringBuilder(serializedData, 1, serializedData!.Length - 2, 0), validate: false);
    }

    /// <summary>The members of the event, without the braces around them.</summary>
    public JsonFragment? Data { get; }

    public override bool IsValid => Data is not null;

    /// <summary>
    /// Looks at the first and last character only: null and a lone { fail, {} passes, and what
    /// stands between the braces isn't parsed.
    /// </summary>
    public static bool IsSerializedDataValid(string? data) => data is ['{', .., '}'];

    public void BatchUuidAndIndex(string? bUuid, int index) => (BatchUuid, BatchIndex) = (bUuid, index);

    public override string SerializeData() => ToString();

    public override string ToString() => Data?.ToString() ?? "";

    public bool Equals(TrackEvent? other) =>
        other is not null && EventName == other.EventName && EventVersion == other.EventVersion
        && Equals(Data, other.Data);

    public override bool Equals(object? obj) => Equals(obj as TrackEvent);

    public override int GetHashCode() => HashCode.Combine(Data, EventName, EventVersion);

    public static bool operator ==(TrackEvent? left, TrackEvent? right) => Equals(left, right);

    public static bool operator !=(TrackEvent? left, TrackEvent? right) => !Equals(left, right);
}
