namespace LocalBackend.Puzzles.Making;

/// <summary>The place of one word: its squares in reading order, as indexes into the grid.</summary>
public sealed record Slot(int Number, bool IsAcross, int[] Squares)
{
    public int Length => Squares.Length;

    public override string ToString() => $"{Number} {(IsAcross ? "Across" : "Down")}";
}
