/*
 * Spoils one of the two files that hold a player's data, User1.db and User1.spare, and checks that
 * the next start still shows the latest state. Three sessions run in turn: the first stores a
 * puzzle and a setting, the second changes both and adds an unposted change, the third reads after
 * the damage. Nothing passes between them but the files, since Run opens and closes the folder
 * each time.
 */
using Engine;
using Engine.Tests;
using Tqv.Game.Managers;
using Tqv.SQLite;

namespace Tqv.Tests.Crossword.Storage;

public sealed class SpareCopyTests : IDisposable
{
    private const string Player = "100001";

    private readonly TestFolder place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("the database is damaged")]
    [InlineData("the database is older")]
    [InlineData("the copy is damaged")]
    [InlineData("the copy is older")]
    public void The_newest_letters_and_what_is_unposted_outlast_either_file(string trouble)
    {
        var victim = place.File(trouble.Contains("database") ? "User1.db" : "User1.spare");
        Run(static stores =>
        {
            var puzzle = Databases.CreateDaily("2026-01-05");
            stores.SetOwner(Player);
            stores.PuzzleDatabase.CreatePuzzles([puzzle]);
            stores.SpareCopy!.Include(puzzle.Description.URN_Digest);
            stores.SettingDatabase.SaveSetting("Payment", "asked for");
        });
        // Taken between two sessions, so it knows nothing of the letter Q, the time of 42 or the
        // unposted change.
        var older = File.ReadAllBytes(victim);
        Run(static stores => stores.TqvDatabase.Transact(() =>
        {
            var id = stores.PuzzleDatabase.GetTodayPuzzleRecord()!.ID;
            var puzzle = stores.PuzzleDatabase.LoadPuzzle(id, out _);
            puzzle.Cells.First().Response = "Q";
            stores.PuzzleDatabase.SavePuzzle(id, puzzle, new() { TimerElapsed = 42 });
            stores.SettingDatabase.DeleteSetting("Payment");
            stores.UnpostedDatabase.Add(Player, "20260104", UnpostedKind.complete, "{}");
        }));

        var newest = File.ReadAllBytes(victim);
        // Older means the whole file as it was after the first session; damaged means the newest
        // file cut to its first half.
        File.WriteAllBytes(victim, trouble.Contains("older") ? older : newest[..(newest.Length / 2)]);

        Run(static stores =>
        {
            var puzzle = stores.PuzzleDatabase.LoadPuzzle(
                stores.PuzzleDatabase.GetTodayPuzzleRecord()!.ID, out var state);
            Assert.Equal(("Q", 42), (puzzle.Cells.First().Response, state.TimerElapsed));
            Assert.Equal("Clue of ARM", puzzle.AcrossEntries.First().Clue);
            Assert.Equal(Player, stores.Owner);
            // The setting was deleted in the second session; an older file must not bring it back.
            Assert.Null(stores.SettingDatabase.LoadSetting("Payment"));
            Assert.Equal("20260104", Assert.Single(stores.UnpostedDatabase.GetChanges(Player)).PuzzleId);
        });
    }

    private void Run(Action<LocalDatabaseManger> work)
    {
        // Usings end in reverse order, so stores is closed before its folder.
        using var folder = DataFolder.Open(place.Path)!;
        using var stores = folder.Open();
        work(stores);
    }
}
