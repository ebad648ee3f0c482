namespace Tqv.Game.Core.Models;

/// <summary>The name of a clue, such as 17-Across.</summary>
public sealed record ClueVector(int Ordinal, GridDirection Direction) : IComparable<ClueVector>
{
    /// <summary>Also the order of clues: all Across before all Down, then by number.</summary>
    public override int GetHashCode() => ((int)Direction << 8) | (Ordinal & 0xFF);

    public int CompareTo(ClueVector? other) => GetHashCode().CompareTo(other?.GetHashCode() ?? int.MinValue);

    public override string ToString() => $"{Ordinal}-{Direction}";
}
