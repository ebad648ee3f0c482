/*
 * Narrows a pack to its coins, and adds no state of its own.
 */
namespace Tqv.Game.Managers;

/// <summary>A pack without power-ups.</summary>
public sealed class CoinPackPurchase(string productID, int coinCount, decimal nominalPrice)
    : PackPurchase(productID, coinCount, nominalPrice)
{
    /// <summary>
    /// Power-up counts are left out and so stay 0; PercentOff is for the caller to set.
    /// </summary>
    public static CoinPackPurchase From(PackPurchase pack) => new(pack.ProductID, pack.CoinCount, pack.NominalPrice)
    {
        ImageID = pack.ImageID, BadgeName = pack.BadgeName, SaleOn = pack.SaleOn,
        OriginalCoinCount = pack.OriginalCoinCount, NoAdsDuration = pack.NoAdsDuration,
    };
}
