/*
 * Gathers the puzzle commands under one name, taking each from the static field of its own class;
 * a new command belongs to the group only once it is listed here.
 */
namespace Tools.Puzzles;

/// <summary>The crossword without a board.</summary>
public static class PuzzleGroup
{
    public static readonly ToolGroup Group = new(
        "puzzle", "crosswords, as the game reads, plays and keeps them; options as for ./play",
    [
        ShowCommand.Command,
        PlayCommand.Command,
        TodayCommand.Command,
        FetchCommand.Command,
        ListCommand.Command,
        SolveCommand.Command,
        ReplayCommand.Command,
        SyncCommand.Command,
        MakeCommand.Command,
        CheckCommand.Command,
        ReadCommand.Command,
        StatsCommand.Command,
    ]);
}
