using Engine;

namespace Tqv.Game.Core.IO;

/// <summary>Reads a puzzle that comes with the game, at a path below <c>content</c>; throws if there is none.</summary>
public sealed class FileImporter(string path) : IPuzzleImporter
{
    public string FilePath { get; set; } = path;

    public void ImportPuzzle(Action<byte[]> onSuccess, Action onFail) =>
        onSuccess(File.ReadAllBytes(Path.Combine(Content.Folder, FilePath)));
}
