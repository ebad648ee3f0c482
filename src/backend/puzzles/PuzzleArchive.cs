using System.IO.Compression;

namespace LocalBackend.Puzzles;

/// <summary>The puzzles of one year and size in one file, read into memory when it is opened.</summary>
public sealed class PuzzleArchive
{
    /// <summary>The same for every entry, so that the same puzzles give the same bytes.</summary>
    private static readonly DateTimeOffset EntryTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly ZipArchive zip;

    private PuzzleArchive(ZipArchive zip) => this.zip = zip;

    public IEnumerable<string> Names => zip.Entries.Select(entry => entry.Name);

    public static string FileName(PuzzleSize size, int year) => $"{size.Name}-{year:0000}.zip";

    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public static PuzzleArchive Open(string path) =>
        new(new ZipArchive(new MemoryStream(File.ReadAllBytes(path), false), ZipArchiveMode.Read));

    /// <summary>Every puzzle of a size from its first day on, up to the end of its archives.</summary>
    public static IEnumerable<DailyPuzzle> ReadAll(string folder, PuzzleSize size)
    {
        for (var year = size.FirstDate.Year; File.Exists(Path.Combine(folder, FileName(size, year))); year++)
        {
            var archive = Open(Path.Combine(folder, FileName(size, year)));
            foreach (var name in archive.Names)
                yield return DailyPuzzle.FromJson(archive.Read(name));
        }
    }

    /// <summary>Replaces the file only when the new one is complete.</summary>
    public static void Write(string path, IEnumerable<(string Name, byte[] Content)> files)
    {
        var unfinished = path + ".new";
        using (var zip = new ZipArchive(File.Create(unfinished), ZipArchiveMode.Create))
        {
            foreach (var (name, content) in files.OrderBy(file => file.Name, StringComparer.Ordinal))
            {
                var entry = zip.CreateEntry(name, CompressionLevel.SmallestSize);
                entry.LastWriteTime = EntryTime;
                using var stream = entry.Open();
                stream.Write(content);
            }
        }
        File.Move(unfinished, path, true);
    }

    /// <summary>The content of a file, or none if it isn't there.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public byte[]? Read(string name)
    {
        // An archive reads one entry at a time.
        lock (zip)
        {
            if (zip.GetEntry(name) is not { } entry)
                return null;
            var content = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(content);
            return content;
        }
    }
}
