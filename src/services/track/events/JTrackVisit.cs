/*
 * Turns what is known about a visit into data of a plain event: each property only has a setter,
 * which hands the value to the base class under its key. Texts take DatumIfSet; numbers and the
 * flag take Datum.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>What brought the player here this time.</summary>
public sealed class JTrackVisit(string eventName, string eventVersion)
    : JTrackPlainEvent(eventName, eventVersion)
{
    public string? Channel { set => DatumIfSet("channel", value); }
    public string? Class { set => DatumIfSet("class", value); }
    public long? ExternalSendId { set => Datum("externalSendId", value); }
    public string? Family { set => DatumIfSet("family", value); }
    public long? FromJuid { set => Datum("fromJuid", value); }
    public long? FromPlayerId { set => Datum("fromPlayerId", value); }
    public long? FromSnid { set => Datum("fromSnid", value); }
    public long? FromTs { set => Datum("fromTs", value); }
    public string? Genus { set => DatumIfSet("genus", value); }
    public bool? IsActive { set => Datum("isActive", value); }
    public string? Kingdom { set => DatumIfSet("kingdom", value); }
    public string? Phylum { set => DatumIfSet("phylum", value); }
    /// <summary>
    /// The key begins with capitals, unlike the others, which begin with a small letter.
    /// </summary>
    public string? SNUid { set => DatumIfSet("SNUid", value); }
}
