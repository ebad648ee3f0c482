using Microsoft.Data.Sqlite;

namespace Tqv.SQLite;

/// <summary>An SQLite file, for one thread at a time. What is written goes to the end of a log without waiting for the
/// disk, and a killed process loses nothing of it. Statements are interpolated strings, as <see cref="SqlText"/>
/// takes them.</summary>
public class SQLiteDb : IDisposable
{
    private const int WritesBetweenTidying = 1000;

    private readonly string connectionString;
    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> commands = [];
    private SqliteTransaction? transaction;
    private Task tidying = Task.CompletedTask;
    private int openCount;
    private int writes;

    /// <exception cref="SqliteException">The file can't be used, or isn't one of SQLite's.</exception>
    public SQLiteDb(string path)
    {
        connectionString = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString();
        connection = Connect();
    }

    /// <summary>Whether somebody is at work between <see cref="Open"/> and <see cref="Close"/>.</summary>
    public bool IsOpen => openCount > 0;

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
            return Prepare(statement).ExecuteNonQuery();
        }
        finally
        {
            Close();
        }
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
            using (transaction = connection.BeginTransaction())
            {
                var result = work();
                transaction.Commit();
                return result;
            }
        }
        finally
        {
            transaction = null;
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
        foreach (var command in commands.Values)
            command.Dispose();
        connection.Dispose();
    }

    /// <summary>Brings the log into the file on another thread.</summary>
    protected void Tidy()
    {
        if (!tidying.IsCompleted)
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

    private SqliteConnection Connect()
    {
        var opened = new SqliteConnection(connectionString);
        try
        {
            opened.Open();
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
