using Tqv.Game.Core.IO;

namespace Tqv.Game.Managers;

/// <summary>The analysts' words for things of the game.</summary>
public static class TrackHelper
{
    /// <summary>Null for what is no reward.</summary>
    public static string? GetTrackNameInventory(WeeklyChallengeInventoryItem item) => item switch
    {
        WeeklyChallengeInventoryItem.Coin => "coin",
        WeeklyChallengeInventoryItem.HintRevealWord => "reveal_word",
        WeeklyChallengeInventoryItem.HintLetterBlast => "letter_blast",
        WeeklyChallengeInventoryItem.HintSeeWrong => "see_wrong",
        WeeklyChallengeInventoryItem.ExpiringPuzzle => "exp_puzzle",
        _ => null,
    };

    /// <param name="name">Of a reward, as the server calls it. Others stay as they are.</param>
    public static string GetTrackName(string name) => name switch
    {
        "one_coin" or "coins" => "coin",
        "one_see_wrong" or "powerup_see_wrong" => "see_wrong",
        "one_reveal_word" or "powerup_reveal_word" => "reveal_word",
        "one_letter_blast" or "powerup_letter_blast" => "letter_blast",
        _ => name,
    };

    /// <param name="puzzle">Null for one that isn't here.</param>
    public static string GetPuzzleState(PuzzleRecord? puzzle) => puzzle switch
    {
        { IsCompleted: true } => "finished",
        null or { PaymentDue: true } => "not_purchased",
        { Elapsed: > 0 } => "in_process",
        _ => "not_started",
    };
}
