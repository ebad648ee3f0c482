using Norvo.Core.ErrorHandling;
using Norvo.Core.JsonUtil;

namespace Norvo.Mvt.Services.Track;

/// <summary>A call with its members as finished JSON, without the braces around them.</summary>
public sealed class JsonTrackCall : TrackCallBase, IEquatable<JsonTrackCall>
{
    /// <summary>With members that are none, the call isn't valid.</summary>
    public JsonTrackCall(JsonFragment? json, string type, TrackCallTag tag, bool isAutoCollected = false)
    {
        IsAutoCollected = isAutoCollected;
        MultiPreconditions checks = default;
        checks.NotNull(json, "json");
        checks.True(!string.IsNullOrEmpty(type), "!string.IsNullOrEmpty(type)");
        if (!checks.IsSuccessful
            || !Preconditions.True(IsSerializedDataValid(json!.ToString()), "serializedData is valid"))
            return;
        Json = json;
        TrackType = type;
        Tag = tag;
    }

    /// <inheritdoc cref="JsonTrackCall(JsonFragment, string, TrackCallTag, bool)"/>
    public JsonTrackCall(
        JsonFragment? json, string type, string batchUuid, int batchIndex, TrackCallTag tag,
        bool isAutoCollected = false)
        : this(json, type, tag, isAutoCollected)
    {
        MultiPreconditions checks = default;
        checks.NotNullOrEmpty(batchUuid, "batchUuid");
        checks.True(batchIndex >= 0, "batchIndex >= 0");
        if (checks.IsSuccessful)
            (BatchUuid, BatchIndex) = (batchUuid, batchIndex);
    }

    public JsonFragment? Json { get; set; }

    public override bool IsValid => Json is not null;

    /// <summary>A run of members begins with the quote of a name.</summary>
    public static bool IsSerializedDataValid(string? data) => string.IsNullOrEmpty(data) || data[0] == '"';

    public override string SerializeData() => ToString();

    public override string ToString() => Json?.ToString() ?? "";

    public bool Equals(JsonTrackCall? other) =>
        other is not null && Equals(Json, other.Json) && TrackType == other.TrackType;

    public override bool Equals(object? obj) => Equals(obj as JsonTrackCall);

    public override int GetHashCode() => Json?.GetHashCode() ?? 0;

    public static bool operator ==(JsonTrackCall? left, JsonTrackCall? right) => Equals(left, right);

    public static bool operator !=(JsonTrackCall? left, JsonTrackCall? right) => !Equals(left, right);
}
