/*
 * Collects the members of an associate event in the dictionary of JTrackPlainEvent, from which
 * ToTrackEvent builds the event.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>Something belongs to the player.</summary>
public sealed class JTrackAssociate(string eventName, string eventVersion)
    : JTrackPlainEvent(eventName, eventVersion)
{
    /// <summary>
    /// Attribute, Family and Value4 treat an empty text as null and drop the member; the other
    /// texts here are kept even when empty.
    /// </summary>
    public string? Attribute { set => DatumIfSet("attribute", value); }
    public string? Class { set => Datum("class", value); }
    public string? Family { set => DatumIfSet("family", value); }
    public string? Genus { set => Datum("genus", value); }
    public string? Kingdom { set => Datum("kingdom", value); }
    public string? Phylum { set => Datum("phylum", value); }
    public string? Value1 { set => Datum("value1", value); }
    public long? Value2 { set => Datum("value2", value); }
    public long? Value3 { set => Datum("value3", value); }
    public string? Value4 { set => DatumIfSet("value4", value); }
}
