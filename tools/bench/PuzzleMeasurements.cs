/*
 * Measures typing into a puzzle, loading and saving one in a filled store, and, through
 * PullMeasurement, the first pull of many. The puzzles come from Create, which makes them up from
 * a number and a size and serves PopupMeasurements too. Run gathers its three parts into one
 * collection, so its figures appear together at the end.
 */
using Engine;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Bench;

public static class PuzzleMeasurements
{
    private const int Size = 15;

    public static readonly Measurement Puzzles = new("puzzle", Run);

    private static IEnumerable<Figure> Run() => [.. MeasureKeys(), .. MeasureStore(), .. PullMeasurement.Run()];

    private static IEnumerable<Figure> MeasureKeys()
    {
        foreach (var size in new[] { Size, 21 })
        {
            var solver = CreateSolver(size);
            var keys = solver.Puzzle.WhiteCellCount;
            // From milliseconds for a whole grid to microseconds for a letter: 2 ms for 200 cells
            // are 0.01 ms, or 10 µs. The clearing of the grid is shared out among the letters.
            yield return new($"a letter in a {size} x {size} puzzle", Measure.Milliseconds(Fill) / keys * 1000, "µs");
            yield return new("  memory for it", Measure.AllocatedBytes(Fill, 20) / keys, "B");

            void Fill()
            {
                // Every run starts from an empty grid. Create uses only A to Z as solutions, so
                // '?' fills the grid without ever solving it.
                solver.ClearGrid(selectFirstEntry: true, uncheck: true);
                for (var key = 0; key < keys; key++)
                    solver.KeyboardLetter('?');
            }
        }
    }

    /// <summary>Somebody looks at the puzzle and at every key, as on the board.</summary>
    private static SolverPuzzleController CreateSolver(int size)
    {
        var solver = new SolverPuzzleController(null, new UserSettings(), ShowPuzzleOrigin.today,
            ShowPuzzleGridType.regular, () => DateTime.UnixEpoch, new Tracker());
        // The handlers do nothing, but with them the raising of both events is part of what is
        // timed.
        solver.AppearanceChanged += (_, _) => { };
        solver.CorrectnessChanged += (_, _) => { };
        solver.Initialize(Create(0, size), null);
        return solver;
    }

    /// <summary>With as many puzzles in the store as a player gathers in a year.</summary>
    private static List<Figure> MeasureStore()
    {
        var place = Directory.CreateTempSubdirectory("velloran-bench-").FullName;
        try
        {
            using var folder = DataFolder.Open(place)!;
            using var manager = new LocalDatabaseManger(folder, () => DateTime.UnixEpoch);
            var store = manager.PuzzleDatabase;
            // Days 0 to 999 are stored, and the puzzle measured is one from their middle.
            var id = store.CreatePuzzles(Enumerable.Range(0, 1000).Select(number => Create(number)))[500];
            var puzzle = store.LoadPuzzle(id, out var state);
            return
            [
                new("load of a 15 x 15 puzzle", Measure.Milliseconds(() => store.LoadPuzzle(id), 200), "ms"),
                new("save of a 15 x 15 puzzle", Measure.Milliseconds(Save, 200), "ms"),
            ];

            void Save()
            {
                // A new timer value each time, so no two saves write the same state.
                state.TimerElapsed++;
                store.SavePuzzle(id, puzzle, state);
            }
        }
        finally
        {
            // The manager and the folder are disposed on leaving the try block, so the database is
            // closed before its directory goes.
            Directory.Delete(place, recursive: true);
        }
    }

    public static Puzzle Create(int number, int size = Size)
    {
        // A cell left null is a black one. They lie at columns 2, 7, 12 of rows 1, 5, 9, 13 and at
        // columns 4, 9, 14 of rows 3, 7, 11, so a grid of 15 has 21 of them and 204 letters. The
        // letters run along the diagonals: row 2, column 3 holds F.
        var grid = new GridCell?[size, size];
        for (var row = 0; row < size; row++)
        for (var column = 0; column < size; column++)
            if ((row % 4, column % 5) is not (3, 4) and not (1, 2))
                grid[row, column] = new(row, column, (char)('A' + (row + column) % 26), null, false);
        // The number is a day counted from 1970-01-01, so different numbers give different dates
        // and thereby different URNs.
        var date = TimeUtils.DateString(DateTime.UnixEpoch.AddDays(number));
        var description = new PuzzleDescription
        {
            SourceMoniker = DailyPuzzleAgent.Moniker,
            Published = TimeUtils.Parse(date),
            URN = PuzzleDescription.GetPuzzleURN(DailyPuzzleAgent.Moniker, date),
        };
        var puzzle = new Puzzle(description, grid);
        foreach (var entry in puzzle.EntriesAcrossDown)
            entry.Clue = $"What this is about, in {entry.Length} letters";
        return puzzle;
    }

    /// <summary>
    /// It needs no body, because whatever the interface asks for has a default there.
    /// </summary>
    private sealed class Tracker : IJTrackManager;
}
