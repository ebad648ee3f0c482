using System.Globalization;

namespace LocalBackend.Puzzles;

/// <summary>Has the documents of the daily puzzles, each in a file named after its date.</summary>
/// <param name="folder">The folder <c>content/puzzles</c>, which is only read.</param>
public sealed class PuzzleShelf(string folder)
{
    public byte[]? Find(DateOnly storedDate)
    {
        var name = storedDate.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture) + ".json";
        var path = Path.Combine(folder, "KD_DAILY", name);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }
}
