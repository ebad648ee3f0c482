/*
 * Collects the members of a count event, a number with texts that classify it, for ToTrackEvent to
 * build from.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>Something happened, so many times.</summary>
public sealed class JTrackCount(string eventName, string eventVersion)
    : JTrackPlainEvent(eventName, eventVersion)
{
    public string? Attribute { set => Datum("attribute", value); }
    public string? Class { set => Datum("class", value); }
    /// <summary>
    /// Counter is the only text here that is dropped when empty.
    /// </summary>
    public string? Counter { set => DatumIfSet("counter", value); }
    public string? Family { set => Datum("family", value); }
    public string? Genus { set => Datum("genus", value); }
    public string? Kingdom { set => Datum("kingdom", value); }
    public string? Phylum { set => Datum("phylum", value); }
    public long? Value { set => Datum("value", value); }
}
