namespace Tqv.Game.Managers;

public sealed class CoinTransactionEventArgs(
    CoinTransaction transaction, int amount, int previousBalance, int resultingBalance) : EventArgs
{
    public CoinTransaction Transaction => transaction;

    /// <summary>Below 0 when coins were spent.</summary>
    public int Amount => amount;

    /// <summary>When the post began; others may have ended since.</summary>
    public int PreviousBalance => previousBalance;

    public int ResultingBalance => resultingBalance;

    public override string ToString() => FormattableString.Invariant(
        $"[Transaction={Transaction}, Amount={Amount}, PreviousBalance={PreviousBalance}, ")
        + FormattableString.Invariant($"ResultingBalance={ResultingBalance}]");
}
