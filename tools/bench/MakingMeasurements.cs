/*
 * Times the making of puzzles for a hundred days beyond the archive, for each size, and from that
 * estimates the time for the whole archive. Afterwards it times reading from the shelf.
 */
using System.Diagnostics;
using Engine;
using LocalBackend.Puzzles;
using LocalBackend.Puzzles.Making;

namespace Bench;

/// <summary>What it costs to make the daily puzzles, and to read one of them.</summary>
public static class MakingMeasurements
{
    public static readonly Measurement Making = new("making", Run);

    private static readonly string Folder = Content.PathTo("puzzles");

    private static IEnumerable<Figure> Run()
    {
        var material = new Material(Path.Combine(Folder, "source"));
        var maker = new PuzzleMaker(material);
        var shelf = 0.0;
        foreach (var size in PuzzleSize.All)
        {
            var archived = PuzzleArchive.ReadAll(Path.Combine(Folder, "KD_DAILY"), size).ToArray();
            var history = new History(material);
            // The maker gets the archived puzzles as history, so it works under the conditions of
            // a shelf already filled.
            Array.ForEach(archived, history.Add);
            var times = Enumerable.Range(1, 100)
                .Select(days => SecondsToMake(maker, size, archived[^1].Date.AddDays(days), history)).ToList();
            // Projects the average onto the archive: 0.5 s for each of 1000 puzzles would add 500
            // s.
            shelf += times.Average() * archived.Length;
            yield return new($"a {size} puzzle, the middle one of a hundred", Measure.Median(times), "s");
            yield return new($"a {size} puzzle, the worst of a hundred", times.Max(), "s");
        }
        yield return new("the whole shelf, at that speed", shelf / 60, "min");

        var reader = new PuzzleShelf(Folder, Path.GetTempPath(), TimeProvider.System, _ => { });
        var date = PuzzleSize.Regular.FirstDate;
        yield return new("reading a puzzle from the shelf", Measure.Milliseconds(() =>
        {
            reader.Find(date);
            // Moves on by a day, so that no call asks for a date that an earlier one has already
            // read.
            date = date.AddDays(1);
        }), "ms");
    }

    private static double SecondsToMake(PuzzleMaker maker, PuzzleSize size, DateOnly date, History history)
    {
        var start = Stopwatch.GetTimestamp();
        // Each new puzzle joins the history that the next day is made with. A day without a result
        // still counts with its time.
        if (maker.MakeNext(size, date, history) is { } puzzle)
            history.Add(puzzle);
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
