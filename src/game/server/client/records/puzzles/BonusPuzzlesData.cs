/*
 * Wraps the list of bonus puzzles, which can be null.
 */
namespace Tqv.RNX.Dto;

public sealed class BonusPuzzlesData
{
    public List<BonusPuzzleStructure>? puzzles;
}
