using Engine;
using Microsoft.Data.Sqlite;

namespace Tqv.SQLite;

/// <summary>An SQLite file, for one thread at a time. What is written goes to the end of a log without waiting for the
/// disk, and a killed process loses nothing of it. Statements are interpolated strings, as <see cref="SqlText"/>
/// takes them.</summary>
public class SQLiteDb : IDisposable
{
    protected const string Memory = ":memory:";

    private const int WritesBetweenTidying = 1000;

    /// <summary>SQLite's number for a disk without room.</summary>
    private const int Full = 13;

    private readonly string connectionString;
    private readonly bool isAlone;
    private readonly Dictionary<string, SqliteCommand> commands = [];
    private SqliteConnection connection;

    /// <summary>The file's own connection while the disk is full and a copy in memory stands in for it.</summary>
    private SqliteConnection? fullFile;

    private SqliteTransaction? transaction;
    private Task tidying = Task.CompletedTask;
    private int openCount;
    private int writes;

    /// <param name="isAlone">No other connection gets in, and so SQLite needs no room for a file that they share.
    /// </param>
    /// <exception cref="SqliteException">The file can't be used, or isn't one of SQLite's.</exception>
    public SQLiteDb(string path, bool isAlone = false)
    {
        this.isAlone = isAlone;
        connectionString = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString();
        connection = Connect();
    }

    /// <summary>A transaction, or a write outside of one, has ended well.</summary>
    public event Action? Written;

    /// <summary>Whether somebody is at work between <see cref="Open"/> and <see cref="Close"/>.</summary>
    public bool IsOpen => openCount > 0;

    /// <summary>False while what is written would be lost with the program.</summary>
    public bool IsOnDisk => connection.DataSource is not ("" or Memory);

    /// <summary>A full disk fails no write: the work goes on in memory, and each later write tries to bring it all
    /// into the file. So the work of a transaction may run twice.</summary>
    protected bool OutlastsFullDisk { get; set; }

    /// <summary>Begins work of several steps, which may nest.</summary>
    public void Open() => openCount++;

    /// <summary>Ends the work. The file itself stays open, as closing it would wait for the disk.</summary>
    public void Close()
    {
        openCount = Math.Max(openCount - 1, 0);
        if (openCount == 0 && writes >= WritesBetweenTidying)
            Tidy();
    }

    /// <summary>The first column of the first row, or null when there is no row.</summary>
    public object? SelectScalar(FormattableString query) => Prepare(query).ExecuteScalar();

    public List<T> Read<T>(FormattableString query, Func<SqliteDataReader, T> readRow)
    {
        using var reader = Prepare(query).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(readRow(reader));
        return rows;
    }

    /// <returns>The number of rows changed.</returns>
    public int Write(FormattableString statement)
    {
        Open();
        try
        {
            writes++;
            return transaction is null ? Keep(Run) : Run();
        }
        finally
        {
            Close();
        }

        int Run() => Prepare(statement).ExecuteNonQuery();
    }

    /// <summary>Keeps all that the work writes or, if it fails, nothing. Within another transaction it is a part of
    /// that one.</summary>
    public T Transact<T>(Func<T> work)
    {
        if (transaction is not null)
            return work();
        Open();
        try
        {
            return Keep(() => RunTransaction(work));
        }
        finally
        {
            Close();
        }
    }

    public void Transact(Action work) => Transact(() =>
    {
        work();
        return true;
    });

    public void Dispose()
    {
        tidying.Wait();
        ReturnToFile();
        ForgetCommands();
        connection.Dispose();
        fullFile?.Dispose();
    }

    /// <summary>Brings the log into the file on another thread.</summary>
    protected void Tidy()
    {
        if (!tidying.IsCompleted || isAlone)
            return;
        writes = 0;
        tidying = Task.Run(() =>
        {
            try
            {
                using var own = Connect();
                // The first write to a log that begins anew waits for the disk: it had better be this one.
                Execute(own, "PRAGMA wal_checkpoint; PRAGMA user_version = 0;");
            }
            catch (SqliteException)
            {
                // The log goes on growing until another time.
            }
        });
    }

    protected void CopyFrom(string path)
    {
        using var source = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Mode = SqliteOpenMode.ReadOnly,
            Pooling = false,
        }.ToString());
        source.Open();
        source.BackupDatabase(connection);
    }

    internal void DefineFunction(string name, Func<string, string, string> function) =>
        connection.CreateFunction(name, function, isDeterministic: true);

    private T RunTransaction<T>(Func<T> work)
    {
        try
        {
            using var running = transaction = connection.BeginTransaction();
            var result = work();
            running.Commit();
            return result;
        }
        finally
        {
            transaction = null;
        }
    }

    private T Keep<T>(Func<T> write)
    {
        T result;
        try
        {
            result = write();
            ReturnToFile();
        }
        catch (SqliteException trouble) when (trouble.SqliteErrorCode == Full && OutlastsFullDisk && IsOnDisk)
        {
            EngineConsole.Warn($"There is no room for {connection.DataSource}; it is stored as soon as there is.");
            var copy = new SqliteConnection($"Data Source={Memory}");
            copy.Open();
            connection.BackupDatabase(copy);
            ForgetCommands();
            (fullFile, connection) = (connection, copy);
            result = write();
        }
        Written?.Invoke();
        return result;
    }

    private void ReturnToFile()
    {
        if (fullFile is null)
            return;
        try
        {
            connection.BackupDatabase(fullFile);
        }
        catch (SqliteException)
        {
            return; // There is no room yet, and the file is as it was.
        }
        ForgetCommands();
        connection.Dispose();
        (connection, fullFile) = (fullFile, null);
    }

    private void ForgetCommands()
    {
        foreach (var command in commands.Values)
            command.Dispose();
        commands.Clear();
    }

    private SqliteConnection Connect()
    {
        var opened = new SqliteConnection(connectionString);
        try
        {
            opened.Open();
            if (isAlone)
                Execute(opened, "PRAGMA locking_mode = EXCLUSIVE");
            Execute(opened, """
                PRAGMA busy_timeout = 5000;
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = NORMAL;
                PRAGMA wal_autocheckpoint = 0;
                """);
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    private static void Execute(SqliteConnection connection, string statements)
    {
        using var command = connection.CreateCommand();
        command.CommandText = statements;
        command.ExecuteNonQuery();
    }

    private SqliteCommand Prepare(FormattableString text)
    {
        var values = new List<object>();
        var statement = SqlText.Render(text, values);
        if (!commands.TryGetValue(statement, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = statement;
            for (var index = 0; index < values.Count; index++)
                command.Parameters.Add(new() { ParameterName = $"@p{index}" });
            commands.Add(statement, command);
        }
        for (var index = 0; index < values.Count; index++)
            command.Parameters[index].Value = values[index];
        command.Transaction = transaction;
        return command;
    }
}
