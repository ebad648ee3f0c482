namespace Tqv.RNX.Dto;

/// <summary>A page of the player's puzzles.</summary>
public sealed class MultiPuzzleResponse
{
    public List<PuzzleResponse> puzzles = [];

    public int coin_balance;

    public int stars;
}
