using System.Diagnostics;
using System.Threading;
using Engine;
using LocalBackend;
using Microsoft.Data.Sqlite;
using Norvo.Authentication;
using Norvo.Core.Net;
using Tools.Puzzles;
using Tqv.Game.Managers;

namespace Bench;

/// <summary>A new device gets to know what its player has solved in many years.</summary>
internal static class PullMeasurement
{
    private const int Solved = 5000;

    public static List<Figure> Run()
    {
        var place = Directory.CreateTempSubdirectory("velloran-bench-").FullName;
        try
        {
            using var folder = DataFolder.Open(place)!;
            using var application = new Application(folder, _ => { }).MakeMain();
            using var backend = new Backend(new(place, Content.Folder));
            backend.Start();
            Reachability.BackEnd = backend.Address;
            var services = GameServices.Build(new AuthenticationFlowCallbacksNoOp());
            var signIn = GameServices.SignIn(services);
            application.Loop.RunUntil(signIn);
            var account = signIn.Result.SuccessValue;
            var player = (int)account.GameAccount!.PlayerId.Value;
            SolvePuzzles(Path.Combine(place, "backend", "backend.db"), player);

            using var game = new PuzzleGame(services.Get<WebClientBase>(), backend.Address, folder);
            game.SignIn(player, account.WuxToken!.Token!);
            var longest = TimeSpan.Zero;
            var start = Stopwatch.GetTimestamp();
            var pull = game.Sync();
            while (!pull.IsCompleted)
            {
                var tick = Stopwatch.GetTimestamp();
                application.Loop.Tick(Loop.SecondsPerTick);
                var time = Stopwatch.GetElapsedTime(tick);
                longest = time > longest ? time : longest;
                Thread.Sleep(1);
            }
            return
            [
                new($"first pull of {Solved} solved puzzles", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms"),
                new("  its longest tick", longest.TotalMilliseconds, "ms"),
            ];
        }
        finally
        {
            Directory.Delete(place, recursive: true);
        }
    }

    private static void SolvePuzzles(string path, int player)
    {
        using var database = new SqliteConnection($"Data Source={path};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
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
