namespace Tqv.Game.Managers;

/// <summary>An offer for a player who has not paid yet; it may hold bonus puzzles.</summary>
public sealed class StarterPackPurchase(string productID, int coinCount, decimal nominalPrice)
    : PackPurchase(productID, coinCount, nominalPrice)
{
    public int BonusPuzzleCount { get; init; }

    public string? PackTitle { get; private set; }

    public string? PackBannerName => PackTitle;

    /// <summary>The contents as a card lists them.</summary>
    public OrderedDictionary<string, int> GetStarterPackItems() =>
        Listing([("coin", CoinCount), .. PowerUps, ("bonus_puzzle", BonusPuzzleCount)]);

    public void UpdateStarterPackParams(int percentOff, string packName) =>
        (PercentOff, PackName, PackTitle) = (percentOff, packName, "Starter Pack");
}
