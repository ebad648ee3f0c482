namespace Tqv.Game.Managers;

/// <summary>One of the board's three power-ups, with the names by which each part of the game knows it.</summary>
/// <param name="Id">For the board's view and the tutorials.</param>
/// <param name="Item">For rewards and the selector.</param>
/// <param name="Kind">For the wallet and the stock.</param>
public sealed record PowerUp(string Id, WeeklyChallengeInventoryItem Item, CoinTransaction Kind)
{
    public static readonly PowerUp SeeWrong =
        new(nameof(SeeWrong), WeeklyChallengeInventoryItem.HintSeeWrong, CoinTransaction.DebitSeeWrong);

    public static readonly PowerUp LetterBlast =
        new(nameof(LetterBlast), WeeklyChallengeInventoryItem.HintLetterBlast, CoinTransaction.DebitLetterBlast);

    public static readonly PowerUp RevealWord =
        new(nameof(RevealWord), WeeklyChallengeInventoryItem.HintRevealWord, CoinTransaction.DebitRevealWord);

    /// <summary>In the order in which the player sees them.</summary>
    public static readonly IReadOnlyList<PowerUp> All = [SeeWrong, LetterBlast, RevealWord];

    /// <summary>For analytics.</summary>
    public string TrackName => TrackHelper.GetTrackNameInventory(Item)!;

    public static PowerUp? Find(string? id) => All.FirstOrDefault(each => each.Id == id);

    public static PowerUp? Find(WeeklyChallengeInventoryItem item) => All.FirstOrDefault(each => each.Item == item);
}
