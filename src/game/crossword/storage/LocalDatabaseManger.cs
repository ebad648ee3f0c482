using Engine;
using Microsoft.Data.Sqlite;
using Norvo.Core.JLogger;
using Tqv.Game.Core.IO;
using Tqv.SQLite;

namespace Tqv.Game.Managers;

/// <summary>Owns the player's database and the stores in it.</summary>
public sealed class LocalDatabaseManger : IDisposable
{
    internal const string OwnerKey = "Owner";

    /// <param name="folder">Null for a database that lives only as long as the program.</param>
    /// <param name="latestDate">Tells the real date of the newest daily puzzles.</param>
    public LocalDatabaseManger(DataFolder? folder, Func<DateTime> latestDate, int userNumber = 1)
    {
        TqvDatabase = CreateDatabase(folder, userNumber);
        SettingDatabase = new(TqvDatabase);
        PuzzleDatabase = new(TqvDatabase, latestDate);
        UnpostedDatabase = new(TqvDatabase);
        if (folder is not null && TqvDatabase.IsOnDisk)
            SpareCopy = new(this, Path.Combine(folder.Path, FormattableString.Invariant($"User{userNumber}.spare")));
    }

    public TqvDatabase TqvDatabase { get; }

    public SettingDatabase SettingDatabase { get; }

    public PuzzleDatabase PuzzleDatabase { get; }

    public UnpostedDatabase UnpostedDatabase { get; }

    /// <summary>Null where nothing is kept.</summary>
    public SpareCopy? SpareCopy { get; }

    /// <summary>The player whose puzzles these are; empty before the first session.</summary>
    public string Owner => SettingDatabase.LoadSetting(OwnerKey, "");

    public static TqvDatabase CreateDatabase(DataFolder? folder, int userNumber = 1) =>
        TqvDatabase.OpenOrCreate(folder, FormattableString.Invariant($"User{userNumber}.db"));

    /// <summary>For a write whose failure must not keep the player from playing on, or from leaving.</summary>
    /// <returns>Whether it is stored.</returns>
    public bool TryWrite(Action<LocalDatabaseManger> write)
    {
        try
        {
            write(this);
            return true;
        }
        catch (SqliteException exception)
        {
            Log<LocalDatabaseManger>.Error("The player's database can't be written: {0}", exception.Message);
            return false;
        }
    }

    /// <summary>To be called for each session, before anything of the player is stored: puzzles of another player are
    /// forgotten.</summary>
    public void SetOwner(string playerId) => TqvDatabase.Transact(() =>
    {
        if (Owner == "")
            UnpostedDatabase.AssignTo(playerId);
        else if (Owner != playerId)
            Reset();
        SettingDatabase.SaveSetting(OwnerKey, playerId);
    });

    /// <summary>Forgets all puzzles, and the trophies, counts and level that came of them. Other settings stay, and
    /// what the server has yet to hear.</summary>
    public void Reset() => TqvDatabase.Transact(() =>
    {
        TqvDatabase.Write($"DELETE FROM puzzle");
        TqvDatabase.Write($"DELETE FROM puzzle_clue");
        TqvDatabase.Write($"DELETE FROM puzzle_group");
        TqvDatabase.Write($"DELETE FROM puzzle_group_member");
        TqvDatabase.Write(
            $"DELETE FROM settings WHERE setting_key LIKE 'Trophy%' OR setting_key LIKE 'PuzzlesSolved%'");
        PlayerProgression.Reset();
    });

    public void Dispose()
    {
        SpareCopy?.Dispose();
        TqvDatabase.Dispose();
    }
}
