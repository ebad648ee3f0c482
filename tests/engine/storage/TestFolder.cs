namespace Engine.Tests;

/// <summary>A folder that goes with its test, and all that the console was told about it.</summary>
internal sealed class TestFolder : IDisposable
{
    public TestFolder() => EngineConsole.Written += Note;

    public string Path { get; } = Directory.CreateTempSubdirectory("velloran-").FullName;

    public List<string> Said { get; } = [];

    public DataFolder Open() => DataFolder.Open(Path) ?? throw new InvalidOperationException(Said[^1]);

    public string File(string name) => System.IO.Path.Combine(Path, name);

    public void Dispose()
    {
        EngineConsole.Written -= Note;
        Directory.Delete(Path, recursive: true);
    }

    private void Note(ConsoleEntry entry)
    {
        if (entry.Text.Contains(Path))
            Said.Add(entry.Text);
    }
}
