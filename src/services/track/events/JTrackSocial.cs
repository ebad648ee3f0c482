/*
 * Names the members of a social event: every property is write-only and passes its value to the
 * base class under a fixed key, so nothing can be read back here. Texts go through DatumIfSet,
 * numbers and the list of players through Datum.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>The player did something with others.</summary>
public sealed class JTrackSocial : JTrackPlainEvent
{
    /// <summary>
    /// Runs after the base constructor, so null is set over whatever that one left in
    /// ClientDeviceTs.
    /// </summary>
    public JTrackSocial(string eventName, string eventVersion)
        : base(eventName, eventVersion) => ClientDeviceTs = null;

    public string? Action { set => DatumIfSet("action", value); }
    public string? ActionObject { set => DatumIfSet("actionObject", value); }
    public string? Amount { set => DatumIfSet("amount", value); }
    public string? Attribute1 { set => DatumIfSet("attribute1", value); }
    public string? Class { set => DatumIfSet("class", value); }
    public string? Family { set => DatumIfSet("family", value); }
    public string? Genus { set => DatumIfSet("genus", value); }
    public string? Kingdom { set => DatumIfSet("kingdom", value); }
    public string? Phylum { set => DatumIfSet("phylum", value); }
    public long? TargetClientId { set => Datum("targetClientId", value); }
    public long? TargetGameId { set => Datum("targetGameId", value); }
    public IReadOnlyList<long>? TargetPlayerIds { set => Datum("targetPlayerIds", value); }
    public long? TargetSnid { set => Datum("targetSnid", value); }
}
