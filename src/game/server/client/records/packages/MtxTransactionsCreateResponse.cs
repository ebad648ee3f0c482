namespace Tqv.RNX.Dto;

/// <summary>What the server makes of a purchase for money.</summary>
public sealed class MtxTransactionsCreateResponse
{
    public string? status;
    public string? failure_reason;
    public string? failure_type;
}
