/*
 * Collects where an install came from, such as channel, send key and sender, for ToTrackEvent to
 * build from.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>What brought a new player.</summary>
public sealed class JTrackInstall(string eventName, string eventVersion)
    : JTrackPlainEvent(eventName, eventVersion)
{
    /// <summary>
    /// An empty Channel is stored, an empty SendKey is dropped.
    /// </summary>
    public string? Channel { set => Datum("channel", value); }
    public string? Class { set => DatumIfSet("class", value); }
    public long? ExternalSendId { set => Datum("externalSendId", value); }
    public string? Family { set => DatumIfSet("family", value); }
    /// <summary>
    /// The id is a number here, while TrackUtils.WriteInstall writes fromPlayerId as text.
    /// </summary>
    public long? FromPlayerId { set => Datum("fromPlayerId", value); }
    public long? FromUid { set => Datum("fromUid", value); }
    public string? Genus { set => DatumIfSet("genus", value); }
    public string? Kingdom { set => DatumIfSet("kingdom", value); }
    public string? Phylum { set => DatumIfSet("phylum", value); }
    public string? SendKey { set => DatumIfSet("sendKey", value); }
    public long? SendSnid { set => Datum("sendSnid", value); }
}
