using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>Several things at once: coins, power-ups, days without adverts, days of tournament boost.</summary>
public sealed class BundlePackPurchase(string productID, int coinCount, decimal nominalPrice)
    : PackPurchase(productID, coinCount, nominalPrice)
{
    /// <summary>The end of the offer, if it has one.</summary>
    public DateTime? ExpiryDate { get; set; }

    public bool IsHolidaySale { get; set; }

    /// <summary>The contents as a card lists them; durations in whole days.</summary>
    public OrderedDictionary<string, int> GetBundleItems() => Listing(
    [
        ("coin", CoinCount), ("no_ads", NoAdsDuration / TimeUtils.Day),
        ("tournament_boost", TournamentBoostDuration / TimeUtils.Day), .. PowerUps,
    ]);
}
