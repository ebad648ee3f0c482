/*
 * Opens a database in a folder of its own, does something to the file or its surroundings, and
 * checks what the next opening finds. A TestFolder is opened first and then gives the manager,
 * which holds the puzzles and settings. What the game had to tell is gathered in Said: an empty
 * list means that nothing was amiss, and otherwise a single message is expected. Tests that read
 * or replace the file from outside mostly close the manager first, because a running one keeps
 * recent changes in a log beside it.
 */
using Engine;
using Engine.Tests;
using Tqv.Game.Core.IO;
using Tqv.SQLite;
using Tqv.Utility;

namespace Tqv.Tests.Crossword.Storage;

/// <summary>Whatever happened to the file, the game has a whole database, and what can be kept is kept.</summary>
public sealed class DatabaseFileTests : IDisposable
{
    /// <summary>Three copies of one puzzle, of which the second has come furthest, and another puzzle.</summary>
    private static readonly FormattableString[] FirstVersion =
    [
        $"""
        CREATE TABLE puzzle (
            id INTEGER PRIMARY KEY NOT NULL, source_moniker TEXT NOT NULL, published_date TEXT NOT NULL,
            acquired_datetime_UTC TEXT NOT NULL, saved_datetime_UTC TEXT NOT NULL,
            completed_datetime_UTC TEXT NOT NULL, title TEXT NOT NULL DEFAULT '', author TEXT NOT NULL DEFAULT '',
            copyright TEXT NOT NULL DEFAULT '', notepad TEXT NOT NULL DEFAULT '', grid_width INTEGER NOT NULL,
            grid_height INTEGER NOT NULL, grid_count_white INTEGER NOT NULL,
            grid_count_filled_correct INTEGER NOT NULL DEFAULT 0,
            grid_count_filled_incorrect INTEGER NOT NULL DEFAULT 0,
            grid_count_filled_revealed INTEGER NOT NULL DEFAULT 0, grid_selection TEXT NOT NULL,
            timer_elapsed INTEGER NOT NULL DEFAULT 0, grid_data_size INTEGER NOT NULL, grid_data BLOB NOT NULL)
        """,
        $"""
        INSERT INTO puzzle VALUES
            (1, 'KD_DAILY', '2026-01-05', '', '', '', '', '', '', '', 0, 0, 9, 5, 0, 0, '', 90, 0, x''),
            (2, 'KD_DAILY', '2026-01-05', '', '', '', '', '', '', '', 0, 0, 9, 6, 0, 0, '', 80, 0, x''),
            (3, 'KD_DAILY', '2026-01-05', '', '', '', '', '', '', '', 0, 0, 9, 0, 0, 0, '', 0, 0, x''),
            (4, 'KD_DAILY', '2026-01-06', '', '', '', '', '', '', '', 0, 0, 9, 0, 0, 0, '', 0, 0, x'')
        """,
        $"""
        CREATE TABLE puzzle_clue (
            id INTEGER PRIMARY KEY NOT NULL, puzzle_id INTEGER NOT NULL, ordinal INTEGER NOT NULL,
            direction INTEGER NOT NULL, clue TEXT NOT NULL)
        """,
        $"INSERT INTO puzzle_clue VALUES (1, 1, 1, 1, 'of 1'), (2, 2, 1, 1, 'of 2'), (3, 3, 1, 1, 'of 3')",
        $"CREATE TABLE puzzle_group (id INTEGER PRIMARY KEY NOT NULL, name TEXT NOT NULL)",
        $"""
        CREATE TABLE puzzle_group_member (
            id INTEGER PRIMARY KEY NOT NULL, group_id INTEGER NOT NULL, puzzle_id INTEGER NOT NULL)
        """,
        $"""
        CREATE TABLE settings (
            id INTEGER PRIMARY KEY NOT NULL, setting_key TEXT NOT NULL, setting_value TEXT NOT NULL)
        """,
    ];

    private readonly TestFolder place = new();

    private string FilePath => place.File("User1.db");

    public void Dispose() => place.Dispose();

    [Fact]
    public void What_was_stored_is_there_after_a_restart()
    {
        // The manager is closed before its folder, since nested usings end from the inside out.
        using (var folder = place.Open())
        using (var manager = folder.Open())
            manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-05")]);
        // No log is left beside the file after an orderly end. Ordinal order puts the capital U
        // before "lock".
        Assert.Equal(["User1.db", "User1.spare", "lock"], Files());

        using (var folder = place.Open())
        using (var manager = folder.Open())
        {
            Assert.NotNull(manager.PuzzleDatabase.GetTodayPuzzleRecord());
            Assert.Equal("16", manager.SettingDatabase.LoadSetting("SchemaVersion"));
        }
        Assert.Empty(place.Said);
    }

    [Theory]
    [InlineData("noise")]
    [InlineData("cut")]
    [InlineData("overwritten")]
    [InlineData("empty")]
    [InlineData("foreign")]
    public void A_damaged_file_is_set_aside_and_named(string damage)
    {
        // The folder stays open throughout, so the damage is found by opening the manager anew,
        // without a new folder.
        using var folder = place.Open();
        using (var manager = folder.Open())
            manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-05")]);
        Damage(damage);
        // Read before the next opening, which moves this content aside and puts a fresh database
        // in its place.
        var damaged = File.ReadAllBytes(FilePath);

        using (var manager = folder.Open())
            manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-05")]);

        var aside = Assert.Single(Files(), name => name.Contains("damaged"));
        Assert.Contains(aside, Assert.Single(place.Said));
        // The file set aside may be longer than the damaged one but must begin with the same
        // bytes. For the empty file this compares nothing, and only the name and the message
        // count.
        Assert.Equal(damaged, File.ReadAllBytes(place.File(aside))[..damaged.Length]);
    }

    [Fact]
    public void An_old_database_is_brought_up_to_date_and_keeps_of_each_puzzle_what_has_come_furthest()
    {
        using var folder = place.Open();
        // Written without a manager, which would create the present schema at once. The statements
        // run in order, tables before their rows.
        using (var old = new SQLiteDb(FilePath))
            foreach (var statement in FirstVersion)
                old.Write(statement);

        using (var manager = folder.Open())
        {
            var puzzles = PuzzleRecord.SelectPuzzlesByQualifier(manager.TqvDatabase, $"ORDER BY id");
            // Of the copies for 5 January, number 2 has six right squares in 80 seconds and number
            // 1 five in 90, so filled squares count for more than time played. Number 4 is the
            // only one of its day and stays.
            Assert.Equal([2, 4], puzzles.Select(puzzle => puzzle.ID));
            // The first version has no column for the digest, so the upgrade must have worked it
            // out.
            Assert.Equal(Databases.CreateDaily("2026-01-05").Description.URN_Digest, puzzles[0].URN_Digest);
            // The clues of the copies that were dropped have to go with them.
            Assert.Equal("of 2", manager.TqvDatabase.SelectScalar($"SELECT group_concat(clue) FROM puzzle_clue"));
            Assert.Equal("16", manager.SettingDatabase.LoadSetting("SchemaVersion"));
            manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-07")]);
        }
        // Opening once more shows that the upgraded file is accepted as it stands, without a
        // complaint.
        using var again = folder.Open();
        Assert.Empty(place.Said);
    }

    [Fact]
    public void A_log_that_outlived_its_file_does_not_get_into_the_next_one()
    {
        using var folder = place.Open();
        using (var manager = folder.Open())
        {
            // The log has to be copied while the manager is open, because closing it takes the log
            // away.
            manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-05")]);
            File.Copy(FilePath + "-wal", place.File("log"));
        }
        // Only the log is left now, under the name SQLite looks for beside a database. If it were
        // replayed into the new file, the old puzzle would turn up again, or the pages wouldn't
        // fit together.
        File.Delete(FilePath);
        File.Move(place.File("log"), FilePath + "-wal");

        using var next = folder.Open();
        Assert.Null(next.PuzzleDatabase.GetTodayPuzzleRecord());
        next.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-05")]);
        Assert.Empty(place.Said);
    }

    [Fact]
    public void What_meets_a_full_disk_waits_in_memory_until_there_is_room()
    {
        using var folder = place.Open();
        using (var manager = folder.Open())
        {
            var database = manager.TqvDatabase;
            // SQLite doesn't set this limit below the present size, so the file keeps its pages
            // but can't grow, which acts like a full disk.
            database.SelectScalar($"PRAGMA max_page_count = 1");
            var stored = 0;
            // The last round is the one that meets the limit, and it is counted too. Its puzzle
            // must be in memory with the others, which is why the next check expects eight clues
            // for every puzzle.
            for (var day = Databases.Today; database.IsOnDisk; day = day.AddDays(1), stored++)
                manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily(TimeUtils.DateString(day))]);
            manager.SettingDatabase.SaveSetting("meanwhile", "kept");
            Assert.Equal(8L * stored, database.SelectScalar($"SELECT count(*) FROM puzzle_clue"));
            Assert.False(database.IsOnDisk);

            // The IDs run from 1 without a gap, as nothing was deleted before. Deleting only frees
            // pages within the database; VACUUM makes it smaller, and after that it is back on
            // disk.
            manager.PuzzleDatabase.DeletePuzzles(Enumerable.Range(1, stored));
            database.Write($"VACUUM");
            Assert.True(database.IsOnDisk);
        }
        using var again = folder.Open();
        // This was saved while the database was in memory, so it is in the file only if the whole
        // content was carried back.
        Assert.Equal("kept", again.SettingDatabase.LoadSetting("meanwhile"));
        // Many writes took place in memory, but the player is told once.
        Assert.StartsWith("There is no room", Assert.Single(place.Said));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_folder_that_cannot_be_written_can_still_be_read(bool gameWasKilled)
    {
        using var other = new TestFolder();
        using (var folder = place.Open())
        using (var manager = folder.Open())
        {
            manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-05")]);
            // For a killed game the files are copied while the manager is open, so the puzzle may
            // still be in the log alone. The using closes the manager a second time in the other
            // case, so Dispose must bear being called twice.
            if (!gameWasKilled)
                manager.Dispose();
            // The pattern also takes the files SQLite keeps beside the database, without which the
            // copy could lack the latest changes.
            foreach (var path in Directory.GetFiles(place.Path, "User1.db*"))
                File.Copy(path, other.File(Path.GetFileName(path)));
        }
        var stored = File.ReadAllBytes(other.File("User1.db"));
        // A directory takes the name of the lock file, so that file can't be made and the folder
        // counts as one that can't be written.
        Directory.CreateDirectory(other.File("lock"));

        using (var folder = other.Open())
        using (var manager = folder.Open())
        {
            Assert.NotNull(manager.PuzzleDatabase.GetTodayPuzzleRecord());
            // The new puzzle is accepted all the same, but may not reach the disk: the file must
            // stay the same to the last byte.
            manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-04")]);
        }

        Assert.Equal(stored, File.ReadAllBytes(other.File("User1.db")));
        Assert.Contains("can't be written", Assert.Single(other.Said));
    }

    [Fact]
    public void A_file_that_cannot_be_made_is_named_and_the_game_goes_on()
    {
        // A directory stands where the database should be, so there is nothing to read and no file
        // can be made.
        Directory.CreateDirectory(FilePath);
        using var folder = place.Open();
        using var manager = folder.Open();

        manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-05")]);

        // The puzzle is found again although no file exists, so the manager works in memory from
        // the start.
        Assert.NotNull(manager.PuzzleDatabase.GetTodayPuzzleRecord());
        Assert.Contains("nothing will be kept", Assert.Single(place.Said));
    }

    private IEnumerable<string> Files() =>
        Directory.GetFiles(place.Path).Select(path => Path.GetFileName(path)).Order(StringComparer.Ordinal);

    /// <summary>
    /// Spoils the closed database in one of five ways. The random bytes have a fixed seed, so each
    /// run meets the same damage.
    /// </summary>
    private void Damage(string damage)
    {
        var content = File.ReadAllBytes(FilePath);
        var half = content.Length / 2;
        switch (damage)
        {
            case "noise":
                new Random(7).NextBytes(content);
                break;
            case "cut":
                content = content[..half];
                break;
            case "overwritten":
                // The first half stays whole, with the header that marks it as an SQLite file, so
                // a look at the beginning isn't enough to notice the damage.
                new Random(7).NextBytes(content.AsSpan(half));
                break;
            case "empty":
                content = [];
                break;
            // A sound SQLite file whose puzzle table lacks the game's columns: it can be opened
            // and fails only by its schema.
            case "foreign":
                File.Delete(FilePath);
                using (var other = new SQLiteDb(FilePath))
                    other.Write($"CREATE TABLE puzzle (id INTEGER)");
                // The new file is already on disk, and going on would write the old content over
                // it.
                return;
        }
        File.WriteAllBytes(FilePath, content);
    }
}
