/*
 * Builds in-memory or folder-backed databases whose clock stands still at Today, and a small daily
 * puzzle, so that the dates written in storage and sync tests keep their meaning on whatever day
 * they run.
 */
using Engine;
using Engine.Tests;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.Utility;

namespace Tqv.Tests.Crossword.Storage;

internal static class Databases
{
    public static readonly DateTime Today = new(2026, 1, 5);

    /// <summary>Lives in memory only.</summary>
    public static LocalDatabaseManger Create() => new(null, () => Today);

    public static LocalDatabaseManger Open(this DataFolder folder) => new(folder, () => Today);

    /// <summary>A small daily puzzle with a clue for each entry.</summary>
    public static Puzzle CreateDaily(string storedDate)
    {
        // Dots are blocks, leaving 14 letters and eight entries, four across and four down; tests
        // count on both, as in 3f / 14 and 8L clues.
        var puzzle = Grids.Create("ARM.", "LOAF", "LANE", ".DEW");
        puzzle.Description = new PuzzleDescription
        {
            SourceMoniker = DailyPuzzleAgent.Moniker,
            Published = TimeUtils.Parse(storedDate),
            Title = "Small Change",
            Author = "O'Hara \"; DROP TABLE puzzle",
            URN = PuzzleDescription.GetPuzzleURN(DailyPuzzleAgent.Moniker, storedDate),
        };
        foreach (var entry in puzzle.EntriesAcrossDown)
            entry.Clue = $"Clue of {entry.Solution}";
        return puzzle;
    }
}
