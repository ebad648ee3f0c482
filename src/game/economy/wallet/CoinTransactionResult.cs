namespace Tqv.Game.Managers;

/// <summary>How a post ended. With neither success nor refusal the server may or may not have moved the coins.
/// </summary>
public sealed class CoinTransactionResult
{
    /// <summary>Coins have moved; so not for what is free or was taken from the stock.</summary>
    public bool success;

    /// <summary>The server has said no, and moved nothing.</summary>
    public bool isRefused;

    /// <summary>Known only of a debit whose answer was checked.</summary>
    public DateTime? purchasedAtUTC;
}
