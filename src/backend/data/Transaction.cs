using Microsoft.Data.Sqlite;

namespace LocalBackend.Data;

/// <summary>Work on the file that counts as a whole or, without <see cref="Commit"/>, not at all. The holes of an SQL
/// text become bound parameters, so no value can be mistaken for SQL.</summary>
internal sealed class Transaction(SqliteConnection connection) : IDisposable
{
    // Immediate: two programs that both read first and then write would wait for each other.
    private readonly SqliteTransaction transaction = connection.BeginTransaction(deferred: false);

    /// <summary>What it does must be in the file's copy too, before anybody hears of it.</summary>
    public bool IsVital { get; set; }

    /// <summary>Answers the number of changed rows.</summary>
    public int Execute(FormattableString sql)
    {
        using var command = Command(sql);
        return command.ExecuteNonQuery();
    }

    public List<T> Query<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var command = Command(sql);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public void Commit() => transaction.Commit();

    public void Dispose() => transaction.Dispose();

    private SqliteCommand Command(FormattableString sql)
    {
        var names = new string[sql.ArgumentCount];
        var command = new SqliteCommand(null, connection, transaction);
        for (var index = 0; index < names.Length; index++)
        {
            names[index] = $"@{index}";
            command.Parameters.AddWithValue(names[index], sql.GetArgument(index) switch
            {
                null => DBNull.Value,
                DateTimeOffset time => Timestamp.Of(time),
                var value => value,
            });
        }
        command.CommandText = string.Format(sql.Format, names);
        return command;
    }
}
