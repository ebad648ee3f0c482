using LocalBackend.Data;

namespace LocalBackend.Tests.Data;

public sealed class DatabaseTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("database").FullName;
    private readonly List<string> log = [];

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_service_takes_only_the_steps_that_are_new()
    {
        const string create = "CREATE TABLE note (text TEXT)", add = "ALTER TABLE note ADD colour TEXT DEFAULT 'red'";
        using (var old = Open(create))
        using (var data = old.Begin())
        {
            data.Execute($"INSERT INTO note VALUES ({"it's 'here'"})");
            data.Commit();
        }

        for (var start = 0; start < 2; start++)
        {
            using var database = Open(create, add);
            using var data = database.Begin();
            var notes = data.Query($"SELECT text || ' ' || colour FROM note", row => row.GetString(0));
            Assert.Equal(["it's 'here' red"], notes);
        }
    }

    [Fact]
    public void Work_that_is_not_committed_never_happened()
    {
        using var database = Open("CREATE TABLE note (text TEXT)");
        using (var data = database.Begin())
            data.Execute($"INSERT INTO note VALUES ({"half"})");

        using var next = database.Begin();
        Assert.Empty(next.Query($"SELECT text FROM note", row => row.GetString(0)));
    }

    [Fact]
    public void A_damaged_file_is_set_aside()
    {
        var file = Path.Combine(folder, "backend.db");
        var damaged = Enumerable.Range(0, 5000).Select(number => (byte)(number * 7)).ToArray();
        File.WriteAllBytes(file, damaged);

        using (var database = Open("CREATE TABLE note (text TEXT)"))
        using (var data = database.Begin())
            Assert.Empty(data.Query($"SELECT text FROM note", row => row.GetString(0)));

        var aside = Assert.Single(Directory.GetFiles(folder, "*.damaged-*"));
        Assert.Equal(damaged, File.ReadAllBytes(aside));
        Assert.Contains(aside, Assert.Single(log));
    }

    private Database Open(params string[] steps) => new(folder, [new Notes(steps)], TimeProvider.System, log.Add);

    private sealed class Notes(string[] steps) : IService
    {
        public string Name => "notes";

        public string[] Steps => steps;
    }
}
