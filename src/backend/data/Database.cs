using System.Threading;
using Microsoft.Data.Sqlite;

namespace LocalBackend.Data;

/// <summary>The one file of all services, opened when it is first needed. What is committed stays, even if the power
/// fails right after. A copy lies beside it: servers that forget an account make the game delete it too.</summary>
internal sealed class Database(string folder, IService[] services, TimeProvider clock, Action<string> log) : IDisposable
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    private readonly Lock access = new();
    private SqliteConnection? connection;

    private string FilePath => Path.Combine(folder, "backend.db");

    private string CopyPath => FilePath + ".copy";

    /// <summary>Does the work as one transaction, when nobody else works on the file.</summary>
    public T Work<T>(Func<Transaction, T> work) => Use(opened =>
    {
        using var data = new Transaction(opened);
        var result = work(data);
        data.Commit();
        if (data.IsVital)
            Copy();
        return result;
    });

    /// <summary>Renews the copy if it is a day old.</summary>
    public void KeepCopy()
    {
        if (File.GetLastWriteTimeUtc(CopyPath) <= clock.GetUtcNow().UtcDateTime.AddDays(-1))
            Copy();
    }

    public void Dispose()
    {
        lock (access)
            connection?.Dispose();
    }

    private static bool IsDamage(SqliteException trouble) => trouble.SqliteErrorCode is Corrupt or NotADatabase;

    /// <summary>Work that finds the file damaged is done again on the copy.</summary>
    private T Use<T>(Func<SqliteConnection, T> work)
    {
        lock (access)
        {
            try
            {
                return work(connection ??= OpenFile());
            }
            catch (SqliteException trouble) when (IsDamage(trouble))
            {
                connection?.Dispose();
                connection = null;
                SetAside();
                connection = OpenFile();
                // A player's number is never another's, so those are left out that the lost file may have given.
                Run(connection, $"UPDATE sqlite_sequence SET seq = seq + {Random.Shared.Next(1, 1_000_000)}");
                return work(connection);
            }
        }
    }

    /// <summary>The one before stays until the new one is complete. The file gets all of its log, which may be
    /// damaged unnoticed.</summary>
    private void Copy()
    {
        var unfinished = CopyPath + ".new";
        try
        {
            Use(opened =>
            {
                File.Delete(unfinished);
                OwnerOnly.Append(unfinished).Dispose();
                Run(opened, $"PRAGMA wal_checkpoint(TRUNCATE); VACUUM INTO '{unfinished.Replace("'", "''")}'");
                File.Move(unfinished, CopyPath, true);
                return true;
            });
        }
        catch (Exception trouble) when (trouble is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"The back end's file could not be copied: {trouble.Message}");
        }
    }

    private SqliteConnection OpenFile()
    {
        OwnerOnly.Append(FilePath).Dispose();
        var opened = new SqliteConnection($"Data Source={FilePath};Pooling=False");
        try
        {
            opened.Open();
            // The log outlives the process and is read whole by the next, so it is kept below a megabyte.
            Run(opened, "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA wal_autocheckpoint = 200");
            TakeSteps(opened);
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    private void TakeSteps(SqliteConnection opened)
    {
        using var data = new Transaction(opened);
        data.Execute($"CREATE TABLE IF NOT EXISTS service (name TEXT PRIMARY KEY, steps INTEGER NOT NULL)");
        foreach (var service in services)
        {
            var done = data.Query($"SELECT steps FROM service WHERE name = {service.Name}", row => row.GetInt32(0));
            foreach (var step in service.Steps.Skip(done.FirstOrDefault()))
                Run(opened, step);
            if (done.FirstOrDefault() < service.Steps.Length)
                data.Execute($"REPLACE INTO service VALUES ({service.Name}, {service.Steps.Length})");
        }
        data.Commit();
    }

    private static int Run(SqliteConnection opened, string sql)
    {
        using var command = opened.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteNonQuery();
    }

    /// <summary>Puts the copy in place of the damaged file.</summary>
    private void SetAside()
    {
        var damaged = $"{FilePath}.damaged-{clock.GetUtcNow():yyyyMMdd-HHmmss}";
        File.Move(FilePath, damaged);
        // The log of the last changes belongs to the damaged file and would spoil the new one.
        if (File.Exists(FilePath + "-wal"))
            File.Move(FilePath + "-wal", damaged + "-wal");
        File.Delete(FilePath + "-shm");

        var hasCopy = File.Exists(CopyPath);
        if (hasCopy)
            File.Move(CopyPath, FilePath);
        log($"The back end's file was damaged and lies now in {damaged}; "
            + (hasCopy ? "its copy took its place." : "a new one was begun."));
    }
}
