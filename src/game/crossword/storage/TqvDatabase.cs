using System.Globalization;
using Engine;
using Microsoft.Data.Sqlite;
using Norvo.Core.Util;

namespace Tqv.SQLite;

/// <summary>The player's database, whole and up to date whatever state its file was in.</summary>
public sealed class TqvDatabase : SQLiteDb
{
    /// <summary>SQLite's numbers for a file without the right tables, a damaged one, and one of another kind.</summary>
    private const int WrongTables = 1, Corrupt = 11, NotADatabase = 26;

    /// <summary>What it says when a full disk has no room for the file that its connections share.</summary>
    private const int DiskError = 10;

    private TqvDatabase(string path, bool isAlone = false) : base(path, isAlone) { }

    /// <summary>Opens the file or makes it. A damaged one is set aside, and if the file can't be used, all is kept only
    /// as long as the program runs; the player is told of either.</summary>
    /// <param name="folder">Null for a database that nobody wants to keep.</param>
    public static TqvDatabase OpenOrCreate(DataFolder? folder, string name)
    {
        if (folder is null)
            return OpenInMemory(null);
        var path = Path.Combine(folder.Path, name);
        if (!folder.IsWritable)
            return OpenInMemory(path);
        try
        {
            try
            {
                return OpenFile(path);
            }
            catch (SqliteException damage) when (damage.SqliteErrorCode is WrongTables or Corrupt or NotADatabase)
            {
                EngineConsole.Warn($"The file {path} is damaged and now called {SetAside(path)}; "
                    + "a new one begins, and the server gives back what was solved.");
                return OpenFile(path);
            }
            catch (SqliteException trouble) when (trouble.SqliteErrorCode == DiskError)
            {
                return OpenFile(path, isAlone: true);
            }
        }
        catch (Exception trouble) when (trouble is SqliteException or IOException or UnauthorizedAccessException)
        {
            EngineConsole.Warn(
                $"The file {path} can't be used: {trouble.Message.TrimEnd('.')}; nothing will be kept for now.");
            return OpenInMemory(path);
        }
    }

    private static TqvDatabase OpenFile(string path, bool isAlone = false)
    {
        if (!File.Exists(path))
            Create(path);
        File.SetAttributes(path, FileAttributes.Normal);
        var database = new TqvDatabase(path, isAlone);
        try
        {
            database.CheckAndUpdate();
            database.OutlastsFullDisk = true;
            database.Tidy();
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    /// <summary>The file gets its name when it is complete.</summary>
    private static void Create(string path)
    {
        var unfinished = path + ".new";
        File.Delete(unfinished);
        // SQLite would bring the log of an earlier file into this one.
        foreach (var ending in new[] { "-wal", "-shm" })
        {
            File.Delete(unfinished + ending);
            File.Delete(path + ending);
        }
        DBUtils.CreateUserDb(unfinished);
        File.Move(unfinished, path);
    }

    /// <summary>What the file holds, without touching it; or, if it can't be read, nothing.</summary>
    private static TqvDatabase OpenInMemory(string? path)
    {
        if (File.Exists(path))
        {
            var copy = new TqvDatabase(Memory);
            try
            {
                // SQLite makes a file beside it even to read, unless there is a log or nothing can change.
                copy.CopyFrom(new Uri(path).AbsoluteUri + (File.Exists(path + "-wal") ? "" : "?immutable=1"));
                copy.CheckAndUpdate();
                return copy;
            }
            catch (SqliteException)
            {
                copy.Dispose();
            }
        }
        var empty = new TqvDatabase(Memory);
        DBUtils.CreateTables(empty);
        return empty;
    }

    /// <returns>The new name.</returns>
    private static string SetAside(string path)
    {
        var time = TimeUtil.CurrentDateTime().ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture);
        var aside = $"{path}.damaged-{time}";
        File.Move(path, aside, overwrite: true);
        // Without its log the file might lack the newest puzzles.
        if (File.Exists(path + "-wal"))
            File.Move(path + "-wal", aside + "-wal", overwrite: true);
        return Path.GetFileName(aside);
    }

    private void CheckAndUpdate()
    {
        if (SelectScalar($"PRAGMA quick_check(1)") is not "ok"
            || !StringUtil.TryParseInvariant(
                new SettingDatabase(this).LoadSetting(DBUtils.SchemaVersionKey, "1"), out int version)
            || version < 1)
            throw new SqliteException("The content is damaged.", Corrupt);
        if (version < DBUtils.SchemaVersion)
            SchemaUpdate.Run(this, version);
        // No part of any version: they only spare the reading of every row for a day's puzzles, for their clues, and
        // for the counts of the solved ones.
        Write($"CREATE INDEX IF NOT EXISTS published_date_index ON puzzle (published_date, source_moniker)");
        Write($"CREATE INDEX IF NOT EXISTS puzzle_clue_index ON puzzle_clue (puzzle_id)");
        Write($"""
            CREATE INDEX IF NOT EXISTS solved_index ON puzzle (published_date, source_moniker, purchased)
            WHERE completed_datetime_UTC != ''
            """);
    }
}
