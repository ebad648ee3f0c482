namespace Tqv.Game.Managers;

/// <summary>Something that the store sells for money. The goods come from the game server, not from here.</summary>
/// <param name="nominalPrice">In US dollars.</param>
public abstract class InAppPurchase(string productID, decimal nominalPrice)
{
    public string ProductID => productID;

    public decimal NominalPrice => nominalPrice;

    public bool CanPurchase { get; set; } = true;

    public string LocalizedPrice { get; set; } = FormattableString.Invariant($"${nominalPrice}");

    public virtual string LocalCurrencyForTracking => "USD";

    public virtual double PriceInLocalCurrencyForTracking => (double)NominalPrice;

    public virtual string? GameCurrencyForTracking => null;

    public virtual int AmountOfGameCurrencyPurchasedForTracking => 0;

    // later: PurchaseSucceeded, PurchaseCancelled, PurchaseUnavailable and PurchaseFailed, which IAPManager calls
}
