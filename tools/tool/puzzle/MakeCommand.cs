/*
 * Fills a range of days with puzzles for one or more sizes. Run starts Make for each size in
 * parallel, while the days of one size follow each other, because each puzzle is made with the
 * History of those before. Make stores results as single files; Archive then merges them into the
 * yearly archives, unless a folder of one's own was given. The threads share only Progress, which
 * locks itself.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using LocalBackend.Puzzles;
using LocalBackend.Puzzles.Making;

namespace Tools.Puzzles;

/// <summary>Makes puzzles on all cores. Each lies in a work folder as soon as it is finished, so that a stopped run
/// goes on where it was; at the end all move into the archives of their years.</summary>
public static class MakeCommand
{
    public static readonly ToolCommand Command = new(
        "make", "[--from DATE] [--to DATE] [--size S] [--again] [--out DIR]",
        "makes what is missing, or all again, into the archives or a folder", Run);

    private static int Run(string[] args)
    {
        var sizes = PuzzleFolder.TakeSizes(ref args);
        // The default is the earliest date there is, which First raises to the first day of each
        // size.
        var from = PuzzleFolder.ParseDate(ToolOptions.Take(ref args, "--from") ?? "0001-01-01");
        var to = PuzzleFolder.ParseDate(ToolOptions.Take(ref args, "--to") ?? "2030-12-31");
        var ownFolder = ToolOptions.Take(ref args, "--out");
        var folder = ownFolder ?? WorkFolder();
        Directory.CreateDirectory(folder);

        // Both ends count: from the 1st to the 3rd are 3 - 1 + 1 = 3 days.
        var progress = new Progress(sizes.Sum(size => to.DayNumber - First(size, from).DayNumber + 1));
        // Returns only when all sizes are through and throws if one failed, so Archive never runs
        // beside Make.
        Parallel.ForEach(sizes, size => Make(size, First(size, from), to, args.Contains("--again"), folder, progress));
        if (ownFolder is null)
        {
            foreach (var size in sizes)
                Archive(size, folder);
        }
        return progress.End();
    }

    private static DateOnly First(PuzzleSize size, DateOnly from) => from < size.FirstDate ? size.FirstDate : from;

    /// <summary>Other material gets another folder: what was made of the old is no start for it.</summary>
    private static string WorkFolder()
    {
        // Sorted, so that the same files give the same hash in whatever order the system lists
        // them.
        var material = Directory.GetFiles(PuzzleFolder.Source).Order().SelectMany(File.ReadAllBytes).ToArray();
        var name = Convert.ToHexString(SHA256.HashData(material))[..16];
        return Path.Combine(PuzzleFolder.Work, name);
    }

    private static void Make(
        PuzzleSize size, DateOnly first, DateOnly last, bool again, string folder, Progress progress)
    {
        var archived = PuzzleArchive.ReadAll(PuzzleFolder.Daily, size).ToDictionary(puzzle => puzzle.Date);
        var material = new Material(PuzzleFolder.Source);
        var maker = new PuzzleMaker(material);
        var history = new History(material);
        // Only days before the range are added here; the loop adds the others when it comes to
        // them.
        foreach (var puzzle in archived.Values.Where(puzzle => puzzle.Date < first))
            history.Add(puzzle);
        for (var day = first; day <= last; day = day.AddDays(1))
        {
            var path = Path.Combine(folder, DailyPuzzle.FileName(size.Stored(day)));
            // A file in the folder wins even with --again, so that such a run can be continued
            // too. Then comes the archive, unless all is to be made again.
            var known = File.Exists(path) ? DailyPuzzle.FromJson(File.ReadAllBytes(path))
                : again ? null : archived.GetValueOrDefault(day);
            var puzzle = known ?? maker.MakeNext(size, day, history);
            // Stands before the skip, so that days without a puzzle count as done and as failed.
            progress.Step(known is null, puzzle is null);
            if (puzzle is null)
                continue;
            if (known is null)
            {
                // Moved into place only when complete: a stop while writing leaves a ".new" file,
                // which neither the next run nor Archive picks up.
                File.WriteAllBytes(path + ".new", puzzle.ToJson());
                File.Move(path + ".new", path, true);
            }
            // Known puzzles count as well as new ones, so the days must be taken in order.
            history.Add(puzzle);
        }
    }

    /// <summary>Moves what lies in the folder into the archives, whose other puzzles stay.</summary>
    private static void Archive(PuzzleSize size, string folder)
    {
        // The folder holds all sizes, told apart by width, and maybe days from earlier runs
        // outside this range.
        var made = Directory.GetFiles(folder, "*.json")
            .Select(path => (Path: path, Puzzle: DailyPuzzle.FromJson(File.ReadAllBytes(path))))
            .Where(file => file.Puzzle.Width == size.Side).ToArray();
        // The lookup reads all archives at once, before any of them is overwritten below.
        var archived = PuzzleArchive.ReadAll(PuzzleFolder.Daily, size).ToLookup(puzzle => puzzle.Date.Year);
        Directory.CreateDirectory(PuzzleFolder.Daily);
        foreach (var year in made.Select(file => file.Puzzle).GroupBy(puzzle => puzzle.Date.Year))
        {
            // UnionBy keeps the first of each date, so a new puzzle replaces the archived one: a
            // new 5th joined with an old 5th and 6th gives the new 5th and the old 6th.
            PuzzleArchive.Write(
                Path.Combine(PuzzleFolder.Daily, PuzzleArchive.FileName(size, year.Key)),
                year.UnionBy(archived[year.Key], puzzle => puzzle.Date)
                    .Select(puzzle => (DailyPuzzle.FileName(size.Stored(puzzle.Date)), puzzle.ToJson())));
        }
        // Deleted only after all years are written; until then a stopped run loses nothing.
        Array.ForEach(made, file => File.Delete(file.Path));
    }

    /// <summary>One line on the console that tells how far it is.</summary>
    private sealed class Progress(int days)
    {
        private readonly long start = Stopwatch.GetTimestamp();
        private int done, made, failed;

        public void Step(bool isNew, bool hasFailed)
        {
            lock (this)
            {
                done++;
                made += isNew ? 1 : 0;
                failed += hasFailed ? 1 : 0;
                if (!isNew)
                    return;
                // Only new puzzles count for the speed, as known ones take hardly any time. With
                // 20 made in 10 seconds and 60 days to go, 30 seconds are left. At least one is
                // made here, so the speed isn't zero.
                var speed = made / Stopwatch.GetElapsedTime(start).TotalSeconds;
                var left = TimeSpan.FromSeconds((days - done) / speed);
                Console.Error.Write($"\r{done} of {days}, {speed:0.0} a second, {left:h\\:mm\\:ss} left   ");
            }
        }

        /// <summary>The exit code.</summary>
        public int End()
        {
            Console.Error.WriteLine(failed == 0 ? "" : $"\n{failed} puzzles can't be made.");
            return failed == 0 ? 0 : 1;
        }
    }
}
