/*
 * Measures what fifty puzzles in one running game do to its memory and data folder, and how long
 * the test command takes. SolveMany lets a scripted player solve them on a machine whose clock it
 * sets, and RunTests starts the tests as a process. Road strings these two together with the
 * figures of other classes; it calls each only when the one before has given all its figures.
 */
using System.Diagnostics;
using System.Reflection;
using Tools.Road;
using static Tqv.Core.PuzzleManager;

namespace Bench;

/// <summary>The whole way of a player, from the start to his fiftieth puzzle.</summary>
public static class RoadMeasurements
{
    /// <summary>
    /// Has to be below Many, or the early values would never be taken and stay 0.
    /// </summary>
    private const int Few = 10;
    private const int Many = 50;

    public static readonly Measurement Puzzles = new("many", static () => Measure.InFolder(SolveMany));
    public static readonly Measurement Tests = new("tests", static () => [RunTests()]);

    /// <summary>What the others tell of that way, in one table.</summary>
    public static readonly Measurement Road = new("road", static () => new[]
    {
        StartMeasurements.Start.Run,
        static () => HomeMeasurements.AtRest().Select(static figure => figure.Of("home")),
        static () => BoardMeasurements.Usual().Select(static figure => figure.Of("board")),
        Puzzles.Run,
        Tests.Run,
    }.SelectMany(static run => run()));

    /// <summary>All three of each day, in a window that stays open. What grows shows beside the first few.</summary>
    private static Figure[] SolveMany(string place)
    {
        using var machine = new Machine(place, new(2026, 1, 5, 17, 0, 0, TimeSpan.Zero)) { Speed = 8 };
        var player = new ScriptedPlayer(machine, new(1));
        var sizes = Enum.GetValues<ShowPuzzleGridType>();
        var early = (Memory: 0.0, Folder: 0.0);
        player.Start();
        for (var solved = 0; solved < Many; solved++)
        {
            // Taken before the eleventh puzzle is opened, when exactly ten are solved.
            if (solved == Few)
                early = (Memory(machine), FolderSize(machine));
            // A new day begins once every size has had its turn. With three sizes that is before
            // puzzles 0, 3, 6 and so on up to 48, so the fifty take 17 days.
            if (solved % sizes.Length == 0)
            {
                machine.Now = machine.Now.AddDays(1);
                player.CheckHome();
            }
            player.Open(sizes[solved % sizes.Length]);
            player.Play();
            player.Fill();
            player.SeeResult();
        }
        // The early value serves as the reference, so the ratio tells the growth: 300 MB beside
        // 200 MB gives 1.50.
        return
        [
            new($"memory after {Many} puzzles, beside {Few}", Memory(machine), "MB", early.Memory),
            new($"data folder after {Many} puzzles, beside {Few}", FolderSize(machine), "MB", early.Folder),
        ];
    }

    private static double Memory(Machine machine)
    {
        // The process is looked up anew for each call, so the figure is the present one; the game
        // has to be running.
        using var game = Process.GetProcessById(machine.Game!.Id);
        return game.WorkingSet64 / 1e6;
    }

    private static double FolderSize(Machine machine) =>
        new DirectoryInfo(machine.Data).EnumerateFiles("*", SearchOption.AllDirectories).Sum(static file => file.Length)
        / 1e6;

    private static Figure RunTests()
    {
        // The build puts the path of the command into the assembly. Single throws if it is missing
        // or there twice.
        var command = typeof(RoadMeasurements).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
            .Single(static each => each.Key == "TestCommand").Value!;
        var start = Stopwatch.GetTimestamp();
        using var tests = Process.Start(new ProcessStartInfo(command) { RedirectStandardOutput = true })!;
        // Reading to the end waits until the tests have closed their output, so the time below
        // covers the whole run. TrimEnd drops the last line break, without which the last piece
        // would be empty instead of the line with the counts.
        var counts = tests.StandardOutput.ReadToEnd().TrimEnd().Split('\n')[^1];
        return new($"./test ({counts})", Stopwatch.GetElapsedTime(start).TotalSeconds, "s") { Limit = 600 };
    }
}
