/*
 * Collects up to eight numbers and eight texts under numbered keys, which ToTrackEvent of the base
 * class then turns into an event.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>Eight texts and eight numbers without names.</summary>
public sealed class JTrackCountdetail(string eventName, string eventVersion)
    : JTrackPlainEvent(eventName, eventVersion)
{
    /// <summary>
    /// A number of 0 is stored and sent, while null removes the member, so 0 and "not set" remain
    /// different. Gaps are allowed: Number1 and Number3 may be set without Number2.
    /// </summary>
    public long? Number1 { set => Datum("number1", value); }
    public long? Number2 { set => Datum("number2", value); }
    public long? Number3 { set => Datum("number3", value); }
    public long? Number4 { set => Datum("number4", value); }
    public long? Number5 { set => Datum("number5", value); }
    public long? Number6 { set => Datum("number6", value); }
    public long? Number7 { set => Datum("number7", value); }
    public long? Number8 { set => Datum("number8", value); }
    /// <summary>
    /// The texts cannot make that difference, as empty and null both remove the member.
    /// </summary>
    public string? String1 { set => DatumIfSet("string1", value); }
    public string? String2 { set => DatumIfSet("string2", value); }
    public string? String3 { set => DatumIfSet("string3", value); }
    public string? String4 { set => DatumIfSet("string4", value); }
    public string? String5 { set => DatumIfSet("string5", value); }
    public string? String6 { set => DatumIfSet("string6", value); }
    public string? String7 { set => DatumIfSet("string7", value); }
    public string? String8 { set => DatumIfSet("string8", value); }
}
