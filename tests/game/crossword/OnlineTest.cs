using System.Net.Http;
using System.Text.Json.Nodes;
using Engine;
using Engine.Tests;
using LocalBackend;
using LocalBackend.Requests;
using Microsoft.Data.Sqlite;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Tests.Crossword;

/// <summary>Devices with the game, and the back end that they share. It is noon on 5 January 2026.</summary>
public abstract class OnlineTest : IDisposable
{
    private readonly TestFolder place = new();

    protected OnlineTest() => TimeUtil.OverrideDateTimeUtc = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>All that is kept lies below it.</summary>
    protected string Place => place.Path;

    public void Dispose()
    {
        place.Dispose();
        TimeUtil.OverrideDateTimeUtc = null;
        GC.SuppressFinalize(this);
    }

    /// <summary>Starts a back end and the game on one of the devices, and ends both after the work.</summary>
    /// <param name="faults">What goes wrong with requests.</param>
    /// <param name="player">Null if nobody signs in.</param>
    protected T Play<T>(
        string device, Func<PuzzleGame, Task<T>> work, string faults = "nowhere=500", int? player = 100001) =>
        Play(Place, device, work, faults, player);

    protected static T Play<T>(
        string place, string device, Func<PuzzleGame, Task<T>> work, string faults, int? player)
    {
        using var application = new Application(null, _ => { }).MakeMain();
        using var client = new EngineWebClient(new NetSettings.Builder().Build());
        using var backend = new Backend(
            new(place, AppContext.BaseDirectory) { Clock = new GameClock(), Faults = FaultRules.Parse(faults) });
        backend.Start();
        using var folder = DataFolder.Open(Path.Combine(place, device));
        using var game = new PuzzleGame(client, backend.Address, folder);
        if (player is { } number)
            game.SignIn(number, FindToken(place, backend.Address, number));
        var result = work(game);
        application.Loop.RunUntil(result);
        return result.GetAwaiter().GetResult();
    }

    /// <summary>What the game server was asked for since the last look, with the status of each answer.</summary>
    protected string TakeRequests()
    {
        var log = place.File("backend/requests.log");
        var requests = File.ReadAllLines(log).Select(line => line.Split(' '))
            .Where(words => words[2].StartsWith("/pelq/user_puzzles/"))
            .Select(words => $"{words[2].Split('/')[^1]} {words[3]}");
        File.Delete(log);
        return string.Join(", ", requests);
    }

    /// <summary>A line for each score on a board.</summary>
    protected string ReadBoards()
    {
        using var database = new SqliteConnection($"Data Source={place.File("backend/backend.db")};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText =
            "SELECT group_concat(board || ' ' || score || ' ' || tier || ' ' || extra, '\n') FROM score";
        return $"{command.ExecuteScalar()}";
    }

    protected static Task<int?> Fetch(PuzzleGame game, string storedDate) =>
        game.Puzzles.SinglePuzzleDownloader.Acquire(
            new DatePuzzleToken(game.Puzzles.DailyPuzzleAgent, TimeUtils.Parse(storedDate)), ShowPuzzleOrigin.today);

    /// <summary>Fetches a puzzle and enters its solution.</summary>
    /// <param name="lettersLeft">These are left out at the end, and the puzzle stays unsolved.</param>
    protected static async Task<SolverPuzzleController> Solve(PuzzleGame game, string storedDate, int lettersLeft = 0)
    {
        var solver = game.Open((await Fetch(game, storedDate))!.Value);
        foreach (var cell in solver.Puzzle.Cells.SkipLast(lettersLeft))
        {
            solver.PickCell(cell);
            solver.KeyboardLetter(cell.Solution);
        }
        solver.TimerElapsed = 75;
        if (lettersLeft == 0)
            await game.Puzzles.PuzzleSyncManager.OnPuzzleCompleted(solver);
        return solver;
    }

    /// <summary>Does what happens at the start of the game, and tells which puzzles are solved after that.</summary>
    protected static async Task<string> SyncAndListSolved(PuzzleGame game)
    {
        Assert.True(await game.Sync());
        return string.Join(' ', PuzzleRecord
            .SelectPuzzlesByQualifier(game.Database.TqvDatabase, $"ORDER BY published_date")
            .Where(record => record.IsCompleted).Select(record => TimeUtils.DateString(record.Published!.Value)));
    }

    /// <summary>Players are created in the order of their numbers, and all devices of one share his session.</summary>
    private static string FindToken(string place, Uri backend, int player)
    {
        var file = Path.Combine(place, $"token {player}");
        if (!File.Exists(file))
        {
            using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
            client.DefaultRequestHeaders.Add("app-id", Deployment.AppId);
            using var request = new HttpRequestMessage(
                HttpMethod.Post, $"{backend}wux/v2/app/{Deployment.AppId}/account/create");
            request.Content = new StringContent("""{"locale":"en_US","custom_attributes":{}}""");
            using var response = client.Send(request);
            var account = JsonNode.Parse(response.Content.ReadAsStream())!["data"]!;
            Assert.Equal($"{player}", $"{account["game_account"]!["player_id"]}");
            var token = $"{account["wux_token"]!["token"]}";
            client.DefaultRequestHeaders.Add("Authorization", $"token {token}");
            client.Send(new(HttpMethod.Post, $"{backend}pelq/sessions/create")).Dispose();
            File.WriteAllText(file, token);
        }
        return File.ReadAllText(file);
    }
}
