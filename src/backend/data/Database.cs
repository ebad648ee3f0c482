using System.Threading;
using Microsoft.Data.Sqlite;

namespace LocalBackend.Data;

/// <summary>The one file of all services, opened when it is first needed. What is committed stays, even if the power
/// fails right after.</summary>
internal sealed class Database(string folder, IService[] services, TimeProvider clock, Action<string> log) : IDisposable
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    private readonly Lock access = new();
    private SqliteConnection? connection;

    private string FilePath => Path.Combine(folder, "backend.db");

    /// <summary>Waits until nobody else works on the file.</summary>
    public Transaction Begin()
    {
        access.Enter();
        try
        {
            connection ??= Open();
            return new Transaction(connection, access.Exit);
        }
        catch
        {
            access.Exit();
            throw;
        }
    }

    public void Dispose()
    {
        lock (access)
            connection?.Dispose();
    }

    private SqliteConnection Open()
    {
        try
        {
            return OpenFile();
        }
        catch (SqliteException damage) when (damage.SqliteErrorCode is Corrupt or NotADatabase)
        {
            SetAside();
            return OpenFile();
        }
    }

    private SqliteConnection OpenFile()
    {
        OwnerOnly.Append(FilePath).Dispose();
        var opened = new SqliteConnection($"Data Source={FilePath};Pooling=False");
        try
        {
            opened.Open();
            Run(opened, "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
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
        using var data = new Transaction(opened, () => { });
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

    private static void Run(SqliteConnection opened, string sql)
    {
        using var command = opened.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// <summary>The log of the last changes belongs to the damaged file and would spoil the new one.</summary>
    private void SetAside()
    {
        var damaged = $"{FilePath}.damaged-{clock.GetUtcNow():yyyyMMdd-HHmmss}";
        File.Move(FilePath, damaged);
        if (File.Exists(FilePath + "-wal"))
            File.Move(FilePath + "-wal", damaged + "-wal");
        File.Delete(FilePath + "-shm");
        log($"The back end's file was damaged and lies now in {damaged}; a new one was begun.");
    }
}
