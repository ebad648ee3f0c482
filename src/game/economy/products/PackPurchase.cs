namespace Tqv.Game.Managers;

/// <summary>A pack of coins and other goods; what it doesn't hold is left unsaid.</summary>
public class PackPurchase(string productID, int coinCount, decimal nominalPrice)
    : InAppPurchase(productID, nominalPrice)
{
    /// <summary>The duration of what a pack doesn't hold.</summary>
    public const long None = -1;

    public int CoinCount => coinCount;

    public int RevealWordCount { get; init; }

    public int LetterBlastCount { get; init; }

    public int SeeWrongCount { get; init; }

    public bool SaleOn { get; init; }

    /// <summary>The coins before the sale.</summary>
    public int OriginalCoinCount { get; init; }

    /// <summary>Which picture its card has in the shop.</summary>
    public int ImageID { get; init; }

    public string? BadgeName { get; set; }

    public string? PackName { get; set; }

    /// <summary>The discount that the shop shows.</summary>
    public int PercentOff { get; set; }

    /// <summary>Seconds.</summary>
    public long NoAdsDuration { get; init; } = None;

    /// <summary>Seconds.</summary>
    public long TournamentBoostDuration { get; init; } = None;

    public override string GameCurrencyForTracking => "coin";

    public override int AmountOfGameCurrencyPurchasedForTracking => CoinCount;

    protected (string, long)[] PowerUps =>
        [("see_wrong", SeeWrongCount), ("reveal_word", RevealWordCount), ("letter_blast", LetterBlastCount)];

    public override string ToString() => $"{CoinCount} coins for {LocalizedPrice}";

    /// <summary>The goods of which there are any, in the given order.</summary>
    protected static OrderedDictionary<string, int> Listing(IEnumerable<(string Name, long Amount)> goods) => new(
        from each in goods where each.Amount > 0 select KeyValuePair.Create(each.Name, (int)each.Amount));
}
