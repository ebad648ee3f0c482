/*
 * Measures the first load of a game whose back end already holds 5000 solved puzzles of the
 * player. Pull signs in, has SolvePuzzles write the rows straight into the back end's database,
 * and then loads the game while it turns the main loop by hand, so that it can time every tick.
 * PuzzleMeasurements prints the figures with its own.
 */
using System.Diagnostics;
using System.Threading;
using Engine;
using Microsoft.Data.Sqlite;
using Tools;
using Tqv.Core;
using Tqv.Game.Managers;

namespace Bench;

/// <summary>A new device gets to know what its player has solved in many years.</summary>
internal static class PullMeasurement
{
    public const int Solved = 5000;

    /// <summary>
    /// Pull does not await but turns the loop itself, so its work is done before the task is made.
    /// </summary>
    public static List<Figure> Run() =>
        Measure.InFolder(static place => PlayerMeasurements.Play(place, game => Task.FromResult(Pull(game, place))));

    private static List<Figure> Pull(TqvGame game, string place)
    {
        var loop = Application.Main.Loop;
        var signIn = WindowlessGame.SignIn(game);
        loop.RunUntil(signIn);
        var account = signIn.Result.SuccessValue;
        // This belongs between the two steps: signing in gives the player's number, and loading
        // pulls the rows.
        SolvePuzzles(place, (int)account.GameAccount!.PlayerId.Value);

        var longest = TimeSpan.Zero;
        var loading = WindowlessGame.Load(game, account);
        while (!loading.IsCompleted)
        {
            var tick = Stopwatch.GetTimestamp();
            loop.Tick(Loop.SecondsPerTick);
            var time = Stopwatch.GetElapsedTime(tick);
            longest = time > longest ? time : longest;
            // The pause lies outside the measured time and leaves the processor to other threads
            // between ticks.
            Thread.Sleep(1);
        }
        var (started, ended) = game.GameLoadingManager.GetTimes(GameLoadingStep.PuzzleSyncCompleted);
        return
        [
            new($"first pull of {Solved} solved puzzles", (ended - started)!.Value.TotalMilliseconds, "ms"),
            new("  its longest tick", longest.TotalMilliseconds, "ms"),
        ];
    }

    /// <param name="place">The data folder.</param>
    public static void SolvePuzzles(string place, int player)
    {
        var path = Path.Combine(place, "backend", "backend.db");
        // Without pooling, disposing the connection really closes the file, which could otherwise
        // stay open in the pool.
        using var database = new SqliteConnection($"Data Source={path};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        // The recursion counts from 0 to 4999, one row for each day: 0 becomes puzzle 20121001, 1
        // becomes 20121002 and 4999 becomes 20260609. The precision in printf repeats the
        // character, so both grid strings are 190 long.
        command.CommandText = """
            WITH RECURSIVE day(number) AS (SELECT 0 UNION ALL SELECT number + 1 FROM day WHERE number + 1 < $solved)
            INSERT INTO user_puzzles (player_id, puzzle_id, complete, time, data, created_at, updated_at, completed_at)
            SELECT $player, strftime('%Y%m%d', '2012-10-01', number || ' days'), 1, 600, json_object(
                'type', 'daily', 'time_spent', 600, 'percent_complete', 100, 'grid_selection', '14 14 Across',
                'grid_data', printf('%.190c', 'A'), 'status_bits', printf('%.190c', '1')),
                '2026-01-05T12:00:00Z', '2026-01-05T12:00:00Z', '2026-01-05T12:00:00Z'
            FROM day
            """;
        command.Parameters.AddWithValue("$solved", Solved);
        command.Parameters.AddWithValue("$player", player);
        command.ExecuteNonQuery();
    }
}
