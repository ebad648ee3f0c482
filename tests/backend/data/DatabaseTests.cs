/*
 * Checks how the database brings its tables up to date, undoes failed work and recovers from a
 * damaged file. The tests close and reopen it on one folder, since the steps and the recovery take
 * place on opening. Notes is a minimal service that only supplies the steps, and the log list
 * catches what the database reports.
 */
using LocalBackend.Data;

namespace LocalBackend.Tests.Data;

public sealed class DatabaseTests : IDisposable
{
    private const string Create = "CREATE TABLE note (id INTEGER PRIMARY KEY AUTOINCREMENT, text TEXT)";

    private readonly string folder = Directory.CreateTempSubdirectory("database").FullName;
    private readonly List<string> log = [];

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_service_takes_only_the_steps_that_are_new()
    {
        // The quotes in the text would break the statement if it were pasted in, so this also
        // shows that values in the braces travel as parameters.
        using (var old = Open(Create))
            Add(old, "it's 'here'");

        // The first round adds the column to the old row. The second would fail on a column that
        // exists if the step ran again.
        for (var start = 0; start < 2; start++)
        {
            using var database = Open(Create, "ALTER TABLE note ADD colour TEXT DEFAULT 'red'");
            var notes = database.Work(
                data => data.Query($"SELECT text || ' ' || colour FROM note", row => row.GetString(0)));
            Assert.Equal(["it's 'here' red"], notes);
        }
    }

    [Fact]
    public void Work_that_fails_never_happened()
    {
        using var database = Open(Create);
        // The error must come out of Work unchanged, and the row inserted before it must be gone.
        Assert.Throws<InvalidOperationException>(() => database.Work<int>(data =>
        {
            data.Execute($"INSERT INTO note (text) VALUES ({"half"})");
            throw new InvalidOperationException();
        }));

        Assert.Empty(Read(database));
    }

    /// <summary>
    /// Damage from 0 destroys the start of the file, while from 8192 the first 8192 bytes stay good
    /// and the fault lies further in.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4096 * 2)]
    public void A_damaged_file_is_set_aside_for_its_copy(int damagedFrom)
    {
        using (var database = Open(Create))
        {
            Add(database, "old");
            database.KeepCopy();
            // Added after the copy, so this row is lost with the damaged file.
            Add(database, "new");
        }
        var file = Path.Combine(folder, "backend.db");
        var damaged = File.ReadAllBytes(file);
        damaged.AsSpan(damagedFrom).Fill(7);
        File.WriteAllBytes(file, damaged);

        using (var database = Open(Create))
        {
            Assert.Equal(["old"], Read(database));
            // The copy knows only id 1, yet 2 must not be given out twice.
            Assert.True(Add(database, "next") > 2); // 2 was the new one's.
        }
        var aside = Assert.Single(Directory.GetFiles(folder, "*.damaged-*"));
        // The damaged file is kept byte for byte, and the one line in the log tells where.
        Assert.Equal(damaged, File.ReadAllBytes(aside));
        Assert.Contains(aside, Assert.Single(log));
    }

    private static List<string> Read(Database database) =>
        database.Work(data => data.Query($"SELECT text FROM note", row => row.GetString(0)));

    private static int Add(Database database, string text) => database.Work(data => data.Query(
        $"INSERT INTO note (text) VALUES ({text}) RETURNING id", row => row.GetInt32(0))[0]);

    private Database Open(params string[] steps) => new(folder, [new Notes(steps)], TimeProvider.System, log.Add);

    private sealed class Notes(string[] steps) : IService
    {
        public string Name => "notes";

        public string[] Steps => steps;
    }
}
