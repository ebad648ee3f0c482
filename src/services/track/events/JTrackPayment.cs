/*
 * Collects the amounts, currencies, provider and state of a payment for ToTrackEvent to build
 * from.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>The player paid, or tried to.</summary>
public sealed class JTrackPayment(string eventName, string eventVersion)
    : JTrackPlainEvent(eventName, eventVersion)
{
    /// <summary>
    /// Amounts may have fractions here, unlike the int amounts of TrackUtils.WritePayment.
    /// </summary>
    public double? Amount1 { set => Datum("amount1", value); }
    public double? Amount2 { set => Datum("amount2", value); }
    public string? Currency1 { set => DatumIfSet("currency1", value); }
    public string? Kingdom { set => DatumIfSet("kingdom", value); }
    /// <summary>
    /// local_amount, local_currency_code and service_ts are spelled with underscores, unlike the
    /// other keys here.
    /// </summary>
    public double? LocalAmount { set => Datum("local_amount", value); }
    public string? LocalCurrencyCode { set => DatumIfSet("local_currency_code", value); }
    public string? Phylum { set => DatumIfSet("phylum", value); }
    public string? Provider { set => DatumIfSet("provider", value); }
    public long? ReceiptId { set => Datum("receiptId", value); }
    public long? ServiceTs { set => Datum("service_ts", value); }
    public string? Status { set => DatumIfSet("status", value); }
    /// <summary>
    /// Stored even when empty, unlike the other texts of a payment.
    /// </summary>
    public string? TransactionType { set => Datum("transactionType", value); }
    public string? TransId { set => DatumIfSet("transId", value); }
}
