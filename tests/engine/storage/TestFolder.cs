namespace Engine.Tests;

/// <summary>A data folder that goes with its test, and everything that was said to the player.</summary>
internal sealed class TestFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("velloran-").FullName;

    public List<string> Said { get; } = [];

    public DataFolder Open() => DataFolder.Open(Path, Said.Add) ?? throw new InvalidOperationException(Said[^1]);

    public string File(string name) => System.IO.Path.Combine(Path, name);

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
