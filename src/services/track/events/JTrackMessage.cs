/*
 * Collects the members of a message event: its channel and status, its sender and receivers, and
 * values under override keys. Setting a property again replaces the earlier value, and null
 * removes it, so the last setting before ToTrackEvent counts.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>A message was sent to players.</summary>
public sealed class JTrackMessage(string eventName, string eventVersion)
    : JTrackPlainEvent(eventName, eventVersion)
{
    public string? Channel { set => DatumIfSet("channel", value); }
    public long? FromPlayerId { set => Datum("fromPlayerId", value); }
    public string? OverrideClass { set => DatumIfSet("overrideClass", value); }
    public long? OverrideExternalSendId { set => Datum("overrideExternalSendId", value); }
    public string? OverrideFamily { set => DatumIfSet("overrideFamily", value); }
    /// <summary>
    /// OverrideGenus is the one text here that is stored when empty; the other parts of the
    /// taxonomy are removed then.
    /// </summary>
    public string? OverrideGenus { set => Datum("overrideGenus", value); }
    public string? OverrideKey1 { set => DatumIfSet("overrideKey1", value); }
    public string? OverrideKey2 { set => DatumIfSet("overrideKey2", value); }
    public string? OverrideKey3 { set => DatumIfSet("overrideKey3", value); }
    public string? OverrideKey4 { set => DatumIfSet("overrideKey4", value); }
    public string? OverrideKey5 { set => DatumIfSet("overrideKey5", value); }
    public string? OverrideKingdom { set => DatumIfSet("overrideKingdom", value); }
    public string? OverridePhylum { set => DatumIfSet("overridePhylum", value); }
    public long? OverrideSendTime { set => Datum("overrideSendTime", value); }
    public long? OverrideToClientId { set => Datum("overrideToClientId", value); }
    public long? OverrideToGameId { set => Datum("overrideToGameId", value); }
    public long? OverrideToSnid { set => Datum("overrideToSnid", value); }
    public string? SendKey { set => DatumIfSet("sendKey", value); }
    public string? Status { set => DatumIfSet("status", value); }
    /// <summary>
    /// The list itself is stored and not a copy, so changes made to it before ToTrackEvent show up
    /// in what the builder is given. An empty list is kept as a member; only null removes it.
    /// </summary>
    public IReadOnlyList<long>? TargetPlayerIds { set => Datum("targetPlayerIds", value); }
}
