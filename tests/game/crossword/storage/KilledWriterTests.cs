using System.Runtime.CompilerServices;
using Engine;
using Engine.Tests;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.Utility;

namespace Tqv.Tests.Crossword.Storage;

/// <summary>Kills a program that makes a database and fills it: all that it had reported is there, and nothing by half.
/// </summary>
public sealed class KilledWriterTests
{
    private const string FolderToFill = "VELLORAN_FOLDER_FOR_PUZZLES";

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(300)]
    public void Nothing_stored_is_lost(int writes)
    {
        using var place = new TestFolder();
        var stored = KilledProgram.Run(FolderToFill, place.Path, writes);

        using var folder = place.Open();
        using var manager = folder.Open();
        var records = PuzzleRecord.SelectPuzzlesByQualifier(manager.TqvDatabase);
        Assert.InRange(records.Count, stored, stored + 1);
        foreach (var record in records)
            Assert.Equal("A", manager.PuzzleDatabase.LoadPuzzle(record.ID).At(0, 0).Response);
        Assert.Empty(place.Said);
    }

    /// <summary>The writer is this very program, started with the name of a folder: it never gets to its tests, and
    /// would end by itself if nobody killed it.</summary>
    [ModuleInitializer]
    internal static void WriteUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(FolderToFill) is not { } path)
            return;
        Console.WriteLine(0);
        var manager = DataFolder.Open(path)!.Open();
        for (var number = 1; number < 2000; number++)
        {
            var puzzle = Databases.CreateDaily(TimeUtils.DateString(Databases.Today.AddDays(-number)));
            manager.TqvDatabase.Transact(() =>
            {
                var id = manager.PuzzleDatabase.CreatePuzzles([puzzle]).Single();
                puzzle.At(0, 0).Response = "A";
                manager.PuzzleDatabase.CompletePuzzle(id, new PuzzlePersistor(puzzle, new()));
            });
            Console.WriteLine(number);
        }
        Environment.Exit(1);
    }
}
