/*
 * Lists the puzzles in a data folder's database without starting the game. Run opens the folder
 * and then the database in it, and Describe makes a line of each record. Both are closed in the
 * reverse order, the database first.
 */
using System.Globalization;
using Engine;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.Utility;

namespace Tools.Puzzles;

/// <summary>The puzzles in the player's database.</summary>
public static class ListCommand
{
    public static readonly ToolCommand Command = new(
        "list", "[--data DIR]", "the stored puzzles, and how far each has come", Run);

    private static int Run(string[] args)
    {
        // Null means that no folder could be opened, and only the exit code is left to give.
        using var folder = DataFolder.Open(ToolOptions.Take(ref args, "--data"));
        if (folder is null)
            return 1;
        using var database = LocalDatabaseManger.CreateDatabase(folder);
        Console.WriteLine("    id  date        size     filled      time  solved (UTC)");
        foreach (var record in PuzzleRecord.SelectPuzzlesByQualifier(database))
            Console.WriteLine(Describe(record).TrimEnd());
        return 0;
    }

    private static string Describe(PuzzleRecord record)
    {
        // A record without a Published date still gets its line, with date and size blank.
        var puzzle = record.Published is { } stored ? DailyDate.FromStored(stored) : (DailyDate?)null;
        var date = puzzle is { Real: var real } ? TimeUtils.DateString(real) : "";
        var time = TimeUtils.FormatElapsedSeconds(record.Elapsed);
        // The percent format multiplies by 100, so 0.5 prints as 50%. Run trims the spaces that a
        // puzzle without a solving time leaves at the end.
        return string.Create(CultureInfo.InvariantCulture, $"{record.ID,6}  {date,-10}  {puzzle?.Size,-7}  "
            + $"{record.CompletionPercent,6:0%}  {time,8}  {record.CompletedUTCStr}");
    }
}
