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
        var maker = new PuzzleMaker(new Material(Path.Combine(Folder, "source")));
        var shelf = 0.0;
        foreach (var size in PuzzleSize.All)
        {
            var earlier = PuzzleArchive.ReadAll(Path.Combine(Folder, "KD_DAILY"), size).ToList();
            var days = earlier.Count;
            var times = Enumerable.Range(0, 100).Select(_ => SecondsToMakeNext(maker, size, earlier)).ToList();
            shelf += times.Average() * days;
            yield return new($"a {size} puzzle, the middle one of a hundred", Measure.Median(times), "s");
            yield return new($"a {size} puzzle, the worst of a hundred", times.Max(), "s");
        }
        yield return new("the whole shelf, at that speed", shelf / 60, "min");

        var reader = new PuzzleShelf(Folder, Path.GetTempPath(), TimeProvider.System, _ => { });
        var date = PuzzleSize.Regular.FirstDate;
        yield return new("reading a puzzle from the shelf", Measure.Milliseconds(() =>
        {
            reader.Find(date);
            date = date.AddDays(1);
        }), "ms");
    }

    private static double SecondsToMakeNext(PuzzleMaker maker, PuzzleSize size, List<DailyPuzzle> earlier)
    {
        var start = Stopwatch.GetTimestamp();
        if (maker.MakeNext(size, earlier[^1].Date.AddDays(1), earlier) is { } puzzle)
            earlier.Add(puzzle);
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
