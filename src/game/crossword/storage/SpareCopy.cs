using System.Security.Cryptography;
using Engine;
using Microsoft.Data.Sqlite;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Tqv.Game.Managers;
using static Tqv.Game.Core.IO.PuzzleDatabase;

namespace Tqv.SQLite;

/// <summary>What no server could give back, once more in a small file beside the player's database: the puzzles that
/// were last on the board, the settings, and what is yet to be posted. Both count their changes, so a database that is
/// damaged, or has lost the end of its log, is seen to be behind and takes these rows back.</summary>
public sealed class SpareCopy : IDisposable
{
    private const string ChangesKey = "SpareChanges";
    private const string PuzzlesKey = "SparePuzzles";

    /// <summary>Those of one day.</summary>
    private const int PuzzleCount = 3;

    /// <summary>A row gets a new id when it comes back, so clues name their puzzle by its digest.</summary>
    private static readonly PuzzleColumn[] Columns = [.. Enum.GetValues<PuzzleColumn>().Except([PuzzleColumn.id])];

    private readonly LocalDatabaseManger stores;
    private readonly string path;
    private FileStream? file;
    private byte[] kept = [];
    private bool isWriting;

    public SpareCopy(LocalDatabaseManger stores, string path)
    {
        (this.stores, this.path) = (stores, path);
        Try(Restore);
        Database.Written += Renew;
    }

    private TqvDatabase Database => stores.TqvDatabase;

    private string[] Digests =>
        stores.SettingDatabase.LoadSetting(PuzzlesKey, "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private int Changes
    {
        get => StringUtil.ParseInt(stores.SettingDatabase.LoadSetting(ChangesKey, ""), 0);
        set => stores.SettingDatabase.SaveSetting(ChangesKey, StringUtil.ToStringInvariant(value));
    }

    /// <summary>It takes the place of the puzzle that was included longest ago.</summary>
    public void Include(string digest) => stores.SettingDatabase.SaveSetting(
        PuzzlesKey, string.Join(' ', Digests.Prepend(digest).Distinct().Take(PuzzleCount)));

    public void Dispose()
    {
        Database.Written -= Renew;
        file?.Dispose();
    }

    private static void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception trouble) when (trouble is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log<SpareCopy>.Info("The spare copy is out of use for now: {0}", trouble.Message);
        }
    }

    /// <summary>The file is overwritten where it lies, for that waits for no disk. Whatever may tear it leaves the
    /// database whole.</summary>
    private void Renew()
    {
        if (isWriting)
            return;
        isWriting = true;
        Try(() =>
        {
            var rows = RowBytes.Pack(ReadRows());
            if (rows.AsSpan().SequenceEqual(kept))
                return;
            byte[] content = [.. BitConverter.GetBytes(++Changes), .. rows];
            file ??= OwnerOnly.OpenFile(path, FileMode.OpenOrCreate, FileShare.ReadWrite);
            RandomAccess.Write(file.SafeFileHandle, [.. SHA256.HashData(content), .. content], 0);
            file.SetLength(SHA256.HashSizeInBytes + content.Length);
            kept = rows;
        });
        isWriting = false;
    }

    private List<object[]>[] ReadRows()
    {
        var digests = Digests;
        return
        [
            Rows($"""
                SELECT setting_key, setting_value FROM settings
                WHERE setting_key NOT IN ({ChangesKey}, {DBUtils.SchemaVersionKey})
                """),
            Rows($"SELECT id, player_id, puzzle_id, kind, body, time FROM unposted"),
            Rows($"SELECT urn_digest, {Columns} FROM puzzle WHERE urn_digest IN ({digests})"),
            Rows($"""
                SELECT urn_digest, ordinal, direction, clue, collectibles
                FROM puzzle JOIN puzzle_clue ON puzzle_id = puzzle.id WHERE urn_digest IN ({digests})
                """),
        ];

        List<object[]> Rows(FormattableString query) => Database.Read(query, static reader =>
        {
            var row = new object[reader.FieldCount];
            reader.GetValues(row);
            return row;
        });
    }

    private void Restore()
    {
        const int start = SHA256.HashSizeInBytes, rowsStart = start + sizeof(int);
        var stored = File.Exists(path) ? File.ReadAllBytes(path) : [];
        if (stored.Length < rowsStart
            || BitConverter.ToInt32(stored, start) is var changes && changes <= Changes
            || !SHA256.HashData(stored.AsSpan(start)).AsSpan().SequenceEqual(stored.AsSpan(0, start))
            || RowBytes.Unpack(stored[rowsStart..]) is not [var settings, var posts, var puzzles, var clues])
            return;
        Database.Transact(() =>
        {
            if (settings.Find(static row => row[0] is LocalDatabaseManger.OwnerKey) is [_, string owner])
                stores.SetOwner(owner);
            Database.Write($"DELETE FROM settings WHERE setting_key != {DBUtils.SchemaVersionKey}");
            foreach (var row in settings)
                Database.Write($"INSERT INTO settings (setting_key, setting_value) VALUES ({row})");
            Database.Write($"DELETE FROM unposted");
            foreach (var row in posts)
                Database.Write($"INSERT INTO unposted (id, player_id, puzzle_id, kind, body, time) VALUES ({row})");
            foreach (var row in puzzles)
                RestorePuzzle(row, clues.Where(clue => clue[0].Equals(row[0])));
            Changes = changes;
        });
        Log<SpareCopy>.Warn("The player's database was behind its spare copy, and has taken its rows back.");
    }

    private void RestorePuzzle(object[] row, IEnumerable<object[]> clues)
    {
        stores.PuzzleDatabase.DeletePuzzles(
            Database.Read($"SELECT id FROM puzzle WHERE urn_digest = {row[0]}", static old => old.GetInt32(0)));
        var id = Database.SelectScalar($"INSERT INTO puzzle ({Columns}) VALUES ({row[1..]}) RETURNING id");
        foreach (var clue in clues)
            Database.Write($"""
                INSERT INTO puzzle_clue (puzzle_id, ordinal, direction, clue, collectibles) VALUES ({id}, {clue[1..]})
                """);
    }
}
