namespace Tqv.RNX.Dto;

public sealed class CreateCoinTransactionResponse
{
    public DateTime? updated_at;
}
