/*
 * Holds four texts about a purchase, each of which may be null and can be set later, so listeners
 * that share the object see each other's changes.
 */
namespace Norvo.Metrics.Analytics;

/// <summary>What the store said of a purchase.</summary>
public sealed class TransactionInfo(
    string? transactionId, string? receiptData, string? receiptSignature, string? productId = null)
{
    public string? TransactionId { get; set; } = transactionId;

    public string? ReceiptData { get; set; } = receiptData;

    public string? ReceiptSignature { get; set; } = receiptSignature;

    public string? ProductId { get; set; } = productId;
}
