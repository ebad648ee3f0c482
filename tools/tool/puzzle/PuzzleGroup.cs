namespace Tools.Puzzles;

/// <summary>The crossword without a board.</summary>
public static class PuzzleGroup
{
    public static readonly ToolGroup Group = new("puzzle", "crosswords, as the game reads, plays and keeps them",
    [
        ShowCommand.Command,
        PlayCommand.Command,
        ListCommand.Command,
    ]);
}
