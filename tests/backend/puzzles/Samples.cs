using System.Runtime.CompilerServices;
using LocalBackend.Puzzles.Making;

namespace LocalBackend.Tests.Puzzles;

/// <summary>The project's own puzzles and what they are made of.</summary>
public static class Samples
{
    /// <summary>The folder <c>content/puzzles</c>.</summary>
    public static string Folder { get; } = Path.GetFullPath("../../../content/puzzles", ThisFolder());

    /// <summary>The folder of the finished puzzles.</summary>
    public static string Daily => Path.Combine(Folder, "KD_DAILY");

    private static readonly Lazy<Material> LoadedMaterial = new(() => new Material(Path.Combine(Folder, "source")));

    public static Material Material => LoadedMaterial.Value;

    private static string ThisFolder([CallerFilePath] string path = "") => Path.GetDirectoryName(path)!;
}
