using System.Collections.Concurrent;
using System.Threading;
using LocalBackend.Puzzles.Making;

namespace LocalBackend.Puzzles;

/// <summary>Has a puzzle for every day: as a single file, in the archive of its year or, once the archives end, made
/// when it is first asked for.</summary>
/// <param name="folder">The folder <c>content/puzzles</c>, which is only read.</param>
/// <param name="madeFolder">Where puzzles are kept that were made here.</param>
/// <param name="log">Gets a line for everything that an operator should know.</param>
public sealed class PuzzleShelf(string folder, string madeFolder, TimeProvider clock, Action<string> log)
{
    private static readonly Lazy<PuzzleArchive?> NoArchive = new((PuzzleArchive?)null);

    private readonly string dailyFolder = Path.Combine(folder, "KD_DAILY");
    private readonly ConcurrentDictionary<string, Lazy<PuzzleArchive?>> archives = new();
    private readonly Lazy<PuzzleMaker> maker = new(() => new PuzzleMaker(new Material(Path.Combine(folder, "source"))));
    private readonly Lock making = new();

    /// <summary>The document of a puzzle, or none before the first and after tomorrow's.</summary>
    /// <param name="storedDate">Minis and midis lie in earlier years: see <see cref="PuzzleSize"/>.</param>
    public byte[]? Find(DateOnly storedDate)
    {
        if (PuzzleSize.OfStored(storedDate) is not var (size, date))
            return null;
        if (FindStored(size, date) is { } stored)
            return stored;
        if (date > DateOnly.FromDateTime(clock.GetUtcNow().UtcDateTime).AddDays(1))
            return null;
        lock (making)
        {
            if (FindStored(size, date) is { } madeMeanwhile)
                return madeMeanwhile;
            try
            {
                return Make(size, date) ?? throw new InvalidDataException("No grid can be filled.");
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
            {
                log($"The {size} puzzle of {date:yyyy-MM-dd} can't be made: {e.Message}");
                return null;
            }
        }
    }

    private byte[]? FindStored(PuzzleSize size, DateOnly date) =>
        FindArchived(size, date) ?? ReadMade(DailyPuzzle.FileName(size.Stored(date)));

    private byte[]? FindArchived(PuzzleSize size, DateOnly date)
    {
        var name = DailyPuzzle.FileName(size.Stored(date));
        return ReadFile(Path.Combine(dailyFolder, name)) ?? ReadArchived(PuzzleArchive.FileName(size, date.Year), name);
    }

    private static byte[]? ReadFile(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    private byte[]? ReadMade(string name)
    {
        try
        {
            return Checked(ReadFile(Path.Combine(madeFolder, name)));
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <exception cref="InvalidDataException">This is no whole puzzle.</exception>
    private static byte[]? Checked(byte[]? content)
    {
        if (content is not null)
            DailyPuzzle.FromJson(content);
        return content;
    }

    /// <summary>A damaged archive is as good as none: its puzzles are made again, one after the other.</summary>
    private byte[]? ReadArchived(string archive, string name)
    {
        var opened = archives.GetOrAdd(archive, _ => new Lazy<PuzzleArchive?>(() => Open(archive)));
        try
        {
            return Checked(opened.Value?.Read(name));
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            if (archives.TryUpdate(archive, NoArchive, opened))
                log($"The archive {archive} is damaged, so its puzzles are made again: {e.Message}");
            return null;
        }
    }

    private PuzzleArchive? Open(string archive)
    {
        var path = Path.Combine(dailyFolder, archive);
        return File.Exists(path) ? PuzzleArchive.Open(path) : null;
    }

    /// <summary>Makes the puzzle and those before it that it has to know, and keeps them all.</summary>
    private byte[]? Make(PuzzleSize size, DateOnly date)
    {
        byte[]? found = null;
        foreach (var puzzle in maker.Value.MakeRun(
            size, date, day => Parse(FindArchived(size, day)), day => Parse(FindStored(size, day))))
        {
            var content = puzzle.ToJson();
            Keep(DailyPuzzle.FileName(size.Stored(puzzle.Date)), content);
            if (puzzle.Date == date)
                found = content;
        }
        return found;
    }

    private static DailyPuzzle? Parse(byte[]? content) => content is null ? null : DailyPuzzle.FromJson(content);

    private void Keep(string name, byte[] content)
    {
        try
        {
            Directory.CreateDirectory(madeFolder);
            var path = Path.Combine(madeFolder, name);
            File.WriteAllBytes(path + ".new", content);
            File.Move(path + ".new", path, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log($"The puzzle {name} can't be kept and will be made again: {e.Message}");
        }
    }
}
