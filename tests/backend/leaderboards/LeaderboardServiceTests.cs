/*
 * Checks the leaderboard endpoints: pages, single scores, changes and numbered refusals. The
 * constructor fills one board before each test, and the tests name players by their index in that
 * array, not by their ids. Post builds the path of one player's score and goes through Ask, which
 * insists on status 200 and unwraps "data". Refusals call backend.Ask directly, since they need
 * the status and code.
 */
using System.Text.Json.Nodes;

namespace LocalBackend.Tests.Leaderboards;

public sealed class LeaderboardServiceTests : IDisposable
{
    private const string Board = "perm---20260105";

    private static readonly string Root = $"leaderboards/v2/app/{TestBackend.AppId}/";

    private readonly TestBackend backend = new();
    private readonly TestBackend.Guest[] players;

    /// <summary>Three of the four players stand on the board.</summary>
    public LeaderboardServiceTests()
    {
        // A constructor can't await, hence Result and Wait. Zip stops at the shorter list: players
        // 0, 1 and 2 get 90, 60 and 60, and player 3 gets no score.
        players = [.. Enumerable.Range(0, 4).Select(_ => backend.CreateGuest().Result)];
        foreach (var (player, seconds) in players.Zip([90, 60, 60]))
            Post("PUT", player, $$"""{"score":{{seconds}},"extra":"e{{seconds}}"}""").Wait();
    }

    public void Dispose() => backend.Dispose();

    /// <summary>
    /// Expected entries read index=rank, counted from 0, and the lowest score leads: 1=0 2=1 0=2.
    /// The middle is the given rank, else the player's own place, else the top. Player 0 stands at
    /// rank 2, so before=1 gives 2=1 0=2, while rank=0 overrides the player. A middle without an
    /// entry gives an empty page.
    /// </summary>
    [Theory]
    [InlineData(null, "", "1=0")]
    [InlineData(null, "?after=5", "1=0 2=1 0=2")]
    [InlineData(null, "?rank=1&before=1", "1=0 2=1")]
    [InlineData(null, "?rank=9&after=1", "")]
    [InlineData(null, "?after=5&tier=gold", "")]
    [InlineData(0, "?before=1", "2=1 0=2")]
    [InlineData(0, "?rank=0", "1=0")]
    [InlineData(3, "?before=5", "")]
    public async Task A_page_has_the_places_around_its_middle(int? around, string query, string expected)
    {
        var owner = around is { } index ? $"{players[index].Player}" : null;
        var data = await Ask("GET", $"leaderboard/{Board}{(owner is null ? "" : "/id/" + owner)}{query}");

        // A page around a player lies one level deeper, under the player's id.
        var page = owner is null ? data[Board]! : data[Board]![owner]!;
        Assert.Equal(expected, string.Join(' ', page.AsArray().Select(entry =>
            $"{Array.FindIndex(players, player => $"{player.Player}" == $"{entry!["id"]}")}={entry!["rank"]}")));
    }

    [Fact]
    public async Task What_is_asked_for_is_there_even_if_it_is_empty()
    {
        var (first, last) = (players[0], players[3]);
        // Raising a score that doesn't exist starts from zero, so the last player now has 5.
        await Post("POST", last, """{"incr":5}""");

        var wanted = $$"""
            {"ids":["{{first.Player}}","{{last.Player}}","1"],"extra":true,"include_tier":true,"period_offset":"0"}
            """;
        var scores = (await Ask("POST", $"leaderboard/{Board}/ids/get", wanted))[Board]!.AsObject();
        // The unknown id "1" is left out of the answer instead of appearing with an empty score.
        Assert.Equal(2, scores.Count);
        Assert.Equal("""{"score":5,"extra":"","tier":""}""", scores[$"{last.Player}"]!.ToJsonString());
        Assert.Equal("""{"score":90,"extra":"e90","tier":""}""", scores[$"{first.Player}"]!.ToJsonString());

        var boards = await Ask("GET", $"id/{last.Player}?extra=True&with_rank=True&details=True");
        // A score of 5 beats both 60s, so the player who wasn't on the board now leads it with
        // rank 0.
        Assert.Equal(
            """[{"score":5,"extra":"","tier":"","period_offset":0,"rank":0,"bucket":""}]""",
            boards[$"{last.Player}"]![Board]!.ToJsonString());

        var page = await Ask("GET", $"leaderboard/{Board}?details=True");
        Assert.Equal("""{"is_active":true,"period_number":1}""", page["metadata"]![Board]!.ToJsonString());
    }

    [Fact]
    public async Task A_score_is_replaced_raised_and_deleted()
    {
        var player = players[2];
        await Post("PUT", player, """{"score":100}""");
        // Both requests carry the id "1", so the second counts as a repeat: 100 becomes 105, not
        // 110.
        for (var time = 0; time < 2; time++)
            await Post("POST", player, """{"incr":5,"extra":"new","default_tier":"1"}""", id: "1");
        Assert.Equal("""{"score":105,"extra":"new"}""", await Find());

        var answer = await Post("PUT", player, """{"score":90,"rank":true,"competition_rank":true}""");
        // Players 1, 0 and 2 now have 60, 90 and 90. The rank counts places, giving 2, while the
        // competition rank counts only better scores, giving 1 for both 90s.
        Assert.Equal("""{"rank":2,"competition_rank":1}""", answer[Board]![$"{player.Player}"]!.ToJsonString());
        // PUT replaces the whole entry: the score may change either way, and an extra that isn't
        // sent is emptied.
        Assert.Equal("""{"score":90,"extra":""}""", await Find());
        await Post("DELETE", player, "{}");
        Assert.Null(await Find());

        async Task<string?> Find() => (await Ask(
            "POST", $"leaderboard/{Board}/ids/get", $$"""{"ids":["{{player.Player}}"],"extra":true}"""))
            [Board]![$"{player.Player}"]?.ToJsonString();
    }

    [Theory]
    [InlineData("108", "PUT", "leaderboard/perm---1/id/1", """{"score":1}""")]
    [InlineData("208", "GET", "leaderboard/weekly")]
    [InlineData("211", "GET", "leaderboard/perm---1/id/me")]
    [InlineData("211", "POST", "leaderboard/perm---1/ids/get", """{"ids":["-1"]}""")]
    [InlineData("301", "GET", "leaderboard/perm---%2F")]
    [InlineData("307", "POST", "leaderboard/perm---1/id/{0}", """{"incr":"1"}""")]
    [InlineData("308", "PUT", "leaderboard/perm---1/id/{0}", "{}")]
    [InlineData("312", "GET", "leaderboard/perm---1?before=-1")]
    [InlineData("320", "PUT", "leaderboard/perm---1/id/{0}", """{"score":1,"extra":"LONG"}""")]
    [InlineData("323", "DELETE", "leaderboard/perm---1/id/{0}/period_offset/-1", "{}")]
    [InlineData("323", "GET", "leaderboard/perm---1?period_offset=1")]
    public async Task A_refusal_has_its_number(string code, string method, string path, string? body = null)
    {
        // Only the path goes through string.Format, because the braces of a JSON body would break
        // it. LONG becomes 1001 characters here, to keep the attribute readable.
        var reply = await backend.Ask(
            method, Root + string.Format(path, backend.First.Player), body?.Replace("LONG", new('x', 1001)));
        Assert.Equal((400, code, "leaderboards"), (reply.Status, reply.Code, reply.Category));
    }

    private Task<JsonNode> Post(string method, TestBackend.Guest player, string score, string? id = null) =>
        Ask(method, $"leaderboard/{Board}/id/{player.Player}", score, player, id);

    private async Task<JsonNode> Ask(
        string method, string path, string? body = null, TestBackend.Guest? player = null, string? id = null)
    {
        var reply = await backend.Ask(method, Root + path, body, player, id);
        Assert.Equal(200, reply.Status);
        return reply.Answer["data"]!;
    }
}
