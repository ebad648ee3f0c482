/*
 * Collects the amounts, currencies and taxonomy of an economy event, with four numbered places for
 * amounts and currencies, for ToTrackEvent to build from.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>The player got or spent what the game gives away.</summary>
public sealed class JTrackEconomy(string eventName, string eventVersion)
    : JTrackPlainEvent(eventName, eventVersion)
{
    /// <summary>
    /// Amounts are whole numbers here, whereas TrackUtils.WriteEconomy takes doubles, so a fraction
    /// has to be dealt with before it is set.
    /// </summary>
    public long? Amount1 { set => Datum("amount1", value); }
    public long? Amount2 { set => Datum("amount2", value); }
    public long? Amount3 { set => Datum("amount3", value); }
    public long? Amount4 { set => Datum("amount4", value); }
    public string? Class { set => Datum("class", value); }
    /// <summary>
    /// The four currencies are kept when empty, but CurrencyFlow is not. No setter checks that an
    /// amount has its currency.
    /// </summary>
    public string? Currency1 { set => Datum("currency1", value); }
    public string? Currency2 { set => Datum("currency2", value); }
    public string? Currency3 { set => Datum("currency3", value); }
    public string? Currency4 { set => Datum("currency4", value); }
    public string? CurrencyFlow { set => DatumIfSet("currencyFlow", value); }
    public string? Family { set => DatumIfSet("family", value); }
    public string? Genus { set => DatumIfSet("genus", value); }
    public string? Kingdom { set => Datum("kingdom", value); }
    public string? Phylum { set => Datum("phylum", value); }
    public string? Subdivision { set => DatumIfSet("subdivision", value); }
    public long? TotalAmount { set => Datum("totalAmount", value); }
}
