/*
 * Follows a puzzle's progress through saving, completing, replaying and fetching. Most steps go
 * through Twice, which sends a request two times and demands equal answers, so each route is shown
 * to be repeatable. Post insists on status 200, and the test of refusals therefore calls the
 * backend directly.
 */
using System.Text.Json.Nodes;

namespace LocalBackend.Tests.Progress;

public sealed class ProgressServiceTests : IDisposable
{
    /// <summary>
    /// The text is compared as it stands, so 1.50 must come back with its last zero; reading it as
    /// a number and writing it again could lose that.
    /// </summary>
    private const string Record =
        """{"type":"daily","grid_data":"AR-","new":[1.50],"published_at":1767654000,"paymentDue":false}""";

    private readonly TestBackend backend = new();

    public void Dispose() => backend.Dispose();

    [Fact]
    public async Task A_puzzle_is_saved_completed_and_replayed_and_repeats_change_nothing()
    {
        var saved = await Twice("save_puzzle_progress", Body("20260105", Record, time: 60, stars: 3));
        // The fields are complete, replayed, stars, time and completed_at. A save keeps the time
        // but not the three stars it was sent with: those count only on completion.
        Check("false 0 0 60 null", saved);
        Assert.Equal(Record, saved["data"]!.ToJsonString());

        const string completed = "true 0 2 90 2026-01-05T12:00:00Z";
        Check(completed, await Twice("complete", Body("20260105", Record, time: 90, stars: 2)));
        backend.Clock.Now += TimeSpan.FromHours(1);
        // The first completion stands. A later one with another time and fewer stars changes
        // nothing, nor does a late save, and completed_at stays at the first hour.
        Check(completed, await Twice("complete", Body("20260105", "{}", time: 99, stars: 1)));
        Check(completed, await Twice("save_puzzle_progress", Body("20260105", "{}", time: 5, stars: 0)));

        var replayed = await Twice("replay_puzzle", """{"puzzle_id":"20260105"}""");
        // Replaying reopens the puzzle, keeps its stars and drops grid_data and new from the
        // record. The second call finds it open already, so replayed stays 1.
        Check("false 1 2 0 null", replayed);
        Assert.Equal(
            """{"type":"daily","published_at":1767654000,"paymentDue":false}""", replayed["data"]!.ToJsonString());
        // A puzzle without progress has nothing to replay, so its count stays 0.
        Check("false 0 0 0 null", await Twice("replay_puzzle", """{"puzzle_id":"starter"}"""));

        // A JSON null is read as a C# null and would vanish in the joined text, so the word "null"
        // takes its place.
        void Check(string expected, JsonNode puzzle) => Assert.Equal(expected, string.Join(' ',
            new[] { "complete", "replayed", "stars", "time", "completed_at" }.Select(name => puzzle[name] ?? "null")));
    }

    [Fact]
    public async Task Puzzles_come_in_pages_without_those_that_the_device_knows()
    {
        // January has 31 days and February gives 21 here: 52 puzzles with one star each.
        for (var day = new DateOnly(2025, 1, 1); day < new DateOnly(2025, 2, 22); day = day.AddDays(1))
            await Post("complete", Body($"{day:yyyyMMdd}", "{}", 60, 1));

        // A page holds 50 puzzles: 31 in January and 19 in February end at 20250219, which leaves
        // two for the second page.
        Assert.Equal(("20250101 20250219", 52), await Fetch("""{"page":1,"ids_to_exclude":null}"""));
        Assert.Equal(("20250220 20250221", 52), await Fetch("""{"page":2}"""));
        // Without the two excluded puzzles the other 50 fit on one page. The stars still count all
        // 52, and the empty items in the list do no harm.
        Assert.Equal(("20250102 20250221", 52), await Fetch("""{"page":1,"ids_to_exclude":",20250101,,20250220"}"""));
        // The start of this page, some 50 times its number, is beyond an int; it must give an
        // empty page and not wrap around.
        Assert.Equal(("", 52), await Fetch("""{"page":2147483647}"""));
        Assert.Equal(("", 0), await Fetch("""{"page":1}""", (await backend.CreateGuest()).Token));

        async Task<(string FirstAndLast, int Stars)> Fetch(string body, string? token = null)
        {
            var answer = await Post("fetch", body, token);
            var ids = answer["puzzles"]!.AsArray().Select(puzzle => $"{puzzle!["puzzle_id"]}").ToArray();
            return (ids.Length == 0 ? "" : $"{ids[0]} {ids[^1]}", (int)answer["stars"]!);
        }
    }

    [Theory]
    [InlineData("fetch", """{"page":0}""", "page")]
    [InlineData("fetch", """{"page":1.5}""", "page")]
    [InlineData("fetch", """{"page":1,"ids_to_exclude":[]}""", "ids_to_exclude")]
    [InlineData("fetch", """{"page":1,"page":1}""", "body")]
    [InlineData("replay_puzzle", """{"puzzle_id":"20260230"}""", "puzzle_id")]
    [InlineData("replay_puzzle", "[]", "body")]
    [InlineData("save_puzzle_progress", """{"puzzle_id":"starter"}""", "data")]
    [InlineData("complete", """{"puzzle_id":"starter","data":{"puzzle_data":{},"time":-1,"stars":1}}""", "time")]
    [InlineData("complete", """{"puzzle_id":"starter","data":{"puzzle_data":{},"time":1,"stars":4}}""", "stars")]
    [InlineData("complete", """{"puzzle_id":"starter","data":{"puzzle_data":"","time":1,"stars":1}}""", "puzzle_data")]
    [InlineData("complete", """{"puzzle_id":"starter","data":{"puzzle_data":{"a":"\ud800"}}}""", "body")]
    public async Task What_makes_no_sense_is_refused_by_name(string route, string body, string named)
    {
        var (status, answer, _) = await backend.Post("pelq/user_puzzles/" + route, body);

        Assert.Equal((400, "bad_request"), (status, (string)answer["error"]!));
        Assert.Contains(named, (string)answer["message"]!);
        // Nothing of a refused request may have been stored.
        Assert.Empty((await Post("fetch", """{"page":1}"""))["puzzles"]!.AsArray());
    }

    /// <summary>
    /// The record goes in as raw text, so that its exact spelling reaches the service. The spaces
    /// between the last braces keep them apart from the closing braces of the interpolation.
    /// </summary>
    private static string Body(string id, string record, int time, int stars) =>
        $$"""{"puzzle_id":"{{id}}","data":{"puzzle_data":{{record}},"stars":{{stars}},"time":{{time}} } }""";

    private async Task<JsonNode> Twice(string route, string body)
    {
        var first = await Post(route, body);
        var second = await Post(route, body);
        Assert.Equal(first.ToJsonString(), second.ToJsonString());
        return first;
    }

    private async Task<JsonNode> Post(string route, string body, string? token = null)
    {
        var (status, answer, _) = await backend.Post("pelq/user_puzzles/" + route, body, token);
        Assert.Equal(200, status);
        return answer;
    }
}
