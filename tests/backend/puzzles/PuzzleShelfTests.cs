/*
 * Checks where a PuzzleShelf gets a puzzle from: a single file, a yearly archive, the folder of
 * puzzles made earlier, or making it on the spot. Every test has a temporary folder, a log and a
 * clock set by hand. Shelf puts them together, so content may come from the samples while anything
 * made lands in the temporary folder.
 */
using System.Collections.Concurrent;
using LocalBackend.Puzzles;

namespace LocalBackend.Tests.Puzzles;

public sealed class PuzzleShelfTests : IDisposable
{
    /// <summary>A mini of the first day that no archive holds, which is quickly made.</summary>
    private static readonly DateOnly FirstToMake = new(1031, 1, 1);

    private readonly string folder = Directory.CreateTempSubdirectory("shelf").FullName;
    private readonly ConcurrentQueue<string> log = new();

    /// <summary>
    /// Deleting removes a symbolic link itself and not what it points to, so the samples survive
    /// the test that links to their source folder.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Every_archived_day_has_its_puzzle()
    {
        // The clock says 2026, yet the archived mini of 2030-12-31 is found as well: the date of
        // today doesn't limit what is in an archive.
        var shelf = Shelf(Samples.Folder, "2026-01-05");

        foreach (var stored in (string[])["2012-10-01", "2026-01-05", "1526-01-05", "1026-01-05", "1030-12-31"])
        {
            var puzzle = DailyPuzzle.FromJson(shelf.Find(DateOnly.Parse(stored))!);
            // Stored years differ from real ones by 0, 500 or 1000, so the last two digits of the
            // year agree: 1526-01-05 and 2026-01-05 both end in 26-01-05.
            Assert.Equal(stored[2..], $"{puzzle.Date:yyyy-MM-dd}"[2..]);
        }
        Assert.False(Directory.Exists(Made));
        Assert.Empty(log);
    }

    [Theory]
    [InlineData("2012-09-30")]
    [InlineData("1031-01-03")] // Tomorrow's is there; the day after is too far.
    public void Outside_of_its_time_there_is_none(string stored) =>
        Assert.Null(Shelf(Samples.Folder, "2031-01-01").Find(DateOnly.Parse(stored)));

    [Fact]
    public void A_new_day_is_made_once_for_all_who_ask()
    {
        var shelf = Shelf(Samples.Folder, "2031-01-01");

        var found = new byte[4][];
        // Four callers ask at once and must get the same bytes, which must also be those in the
        // kept file.
        Parallel.For(0, found.Length, index => found[index] = shelf.Find(FirstToMake)!);

        Assert.All(found, each => Assert.Equal(found[0], each));
        var kept = Path.Combine(Made, "1031-01-01.json");
        Assert.Equal(found[0], File.ReadAllBytes(kept));

        // Swapping the kept file for one with another title shows that a new shelf reads it
        // instead of making the puzzle again.
        File.WriteAllBytes(kept, new DailyPuzzle(new DateOnly(2031, 1, 1), "Kept", 1, 1, "A", [], []).ToJson());
        Assert.Equal("Kept", DailyPuzzle.FromJson(Shelf(Samples.Folder, "2031-01-01").Find(FirstToMake)!).Title);
    }

    [Fact]
    public void A_puzzle_that_cannot_be_kept_is_served_all_the_same()
    {
        // A file at this path keeps the folder from being created, so saving fails. The caller
        // still gets the puzzle, and the log tells of the failure.
        File.WriteAllText(Made, "A file where the folder should be.");

        Assert.NotNull(Shelf(Samples.Folder, "2031-01-01").Find(FirstToMake));
        Assert.Contains("can't be kept", log.First());
    }

    [Fact]
    public void A_damaged_archive_is_made_again_with_one_line_in_the_log()
    {
        var daily = Directory.CreateDirectory(Path.Combine(folder, "KD_DAILY")).FullName;
        // Without an archive to read, the shelf has to make the puzzles, and for that it needs the
        // source material beside KD_DAILY.
        Directory.CreateSymbolicLink(Path.Combine(folder, "source"), Path.Combine(Samples.Folder, "source"));
        var whole = File.ReadAllBytes(Path.Combine(Samples.Folder, "KD_DAILY", "mini-2022.zip"));
        File.WriteAllBytes(Path.Combine(daily, "mini-2022.zip"), whole[..(whole.Length / 2)]);
        var shelf = Shelf(folder, "2026-01-05");

        // Select is lazy: the shelf is asked only when the next assertion runs through the days.
        // The log has to be checked after that, and two days from the same archive may leave only
        // one line.
        var found = new[] { 2, 3 }.Select(day => DailyPuzzle.FromJson(shelf.Find(new DateOnly(1022, 3, day))!));

        Assert.Equal([2, 3], found.Select(puzzle => puzzle.Date.Day));
        Assert.Contains("mini-2022.zip", Assert.Single(log));
    }

    [Fact]
    public void A_single_file_goes_before_the_archive()
    {
        var daily = Directory.CreateDirectory(Path.Combine(folder, "KD_DAILY")).FullName;
        // This isn't JSON, so the test also shows that the shelf hands the bytes out without
        // reading them as a puzzle.
        var file = "A special puzzle"u8.ToArray();
        File.WriteAllBytes(Path.Combine(daily, "2026-01-05.json"), file);
        PuzzleArchive.Write(Path.Combine(daily, "regular-2026.zip"), [("2026-01-05.json", [])]);

        Assert.Equal(file, Shelf(folder, "2026-01-05").Find(new DateOnly(2026, 1, 5)));
    }

    [Fact]
    public void The_same_puzzles_give_the_same_archive()
    {
        (string, byte[])[] files = [("b", [1, 2, 3]), ("a", [4])];
        PuzzleArchive.Write(Path.Combine(folder, "one"), files);
        PuzzleArchive.Write(Path.Combine(folder, "two"), files.Reverse());

        // The archives must agree byte for byte, so neither the order of the files nor the time of
        // writing may show in them.
        Assert.Equal(File.ReadAllBytes(Path.Combine(folder, "one")), File.ReadAllBytes(Path.Combine(folder, "two")));
        Assert.Equal([4], PuzzleArchive.Open(Path.Combine(folder, "two")).Read("a")!);
    }

    private string Made => Path.Combine(folder, "made");

    /// <summary>
    /// Noon UTC keeps the day clear of midnight.
    /// </summary>
    private PuzzleShelf Shelf(string content, string today) => new(
        content, Made, new TestBackend.HandClock { Now = DateTimeOffset.Parse(today + "T12:00:00Z") }, log.Enqueue);
}
