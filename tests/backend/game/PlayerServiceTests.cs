/*
 * Tests the player's side of the game server: sessions, the saved record, streaks, accepted terms,
 * the configuration and the account's state. Most tests change something by a request or by moving
 * the clock, then fetch the record with Pull and compare the fields that Pick joins into one line.
 * The first player has the number 100001 and exists from noon on 5 January 2026, and the expected
 * texts rest on that.
 */
using System.Text.Json.Nodes;

namespace LocalBackend.Tests.Game;

public sealed class PlayerServiceTests : IDisposable
{
    private readonly TestBackend backend = new();

    public void Dispose() => backend.Dispose();

    [Fact]
    public async Task A_player_begins_with_250_coins_however_often_he_asks_for_a_session()
    {
        // Null means that the gift worked. Creating the player has already opened a session, so
        // the one below is the second, and it must neither pay 250 coins again nor lose the gift.
        Assert.Null(backend.Wallets.Give(backend.First.Player, "one_see_wrong"));

        var session = await backend.Ask("POST", "pelq/sessions/create", "{}");

        Assert.Equal(
            """100001 Player0001 250 2026-01-05T12:00:00Z {"powerup_see_wrong":1}""",
            Pick(session.Answer, "id", "name", "coins", "created_at", "inventory_items"));
        var record = await Pull();
        Assert.Equal(25, record.AsObject().Count);
        Assert.Equal(
            """250 1767614400 {"powerup_see_wrong":{"uses":1,"expires":null}} [{"reset":false,"coins":0}]""",
            Pick(record, "coin", "current_time", "inventory_items", "streak_reset"));
    }

    [Fact]
    public async Task A_session_outlives_its_sign_in_until_nobody_has_used_it_for_30_days()
    {
        // The player must exist before the clock moves, or the account would be created at the
        // later time.
        _ = backend.First;
        // Each use starts the 30 days anew: the second call comes 58 days after the sign-in and
        // still works, then 30 idle days end the session.
        foreach (var (days, status) in new[] { (29, 200), (29, 200), (30, 401) })
        {
            backend.Clock.Now += TimeSpan.FromDays(days);
            Assert.Equal(status, (await backend.Ask("GET", "pelq/user_data")).Status);
        }

        // The old sign-in can't open a new session either.
        var refused = await backend.Ask("POST", "pelq/sessions/create", "{}");
        Assert.Equal((401, "no_session"), (refused.Status, (string?)refused.Answer["error"]));
    }

    [Fact]
    public async Task An_update_changes_only_what_is_the_games_own_and_only_forward()
    {
        // The coins, the payer flag and the unknown spelling "Coin" must be ignored, while the
        // unknown name "new" is kept as it came.
        await Update("""
            {"coin":1000000,"Coin":5,"is_payer":true,"special_event_state":"a","opt_in_shown_count":2,"new":[1.50],
             "trophies_inprogress":{"1":4,"2":1,"3":1},"trophies_presented":["4","5"],"trophies_claimed":["6"]}
            """);
        // Nothing goes back: null doesn't clear the state and 1 doesn't lower the count of 2. A
        // trophy moves from in progress to presented to claimed, so 2 and 5 move on, 1 keeps its
        // 4, and the late reports of 4 in progress and 6 as presented are dropped.
        await Update("""
            {"special_event_state":null,"opt_in_shown_count":1,
             "trophies_inprogress":{"1":3,"4":1},"trophies_presented":["2","6"],"trophies_claimed":["5"]}
            """);
        // One text that is too long refuses the whole update, so the count stays 2 although 3 came
        // with it.
        await Update($$"""{"opt_in_shown_count":3,"word_seeker_state":"{{new string('x', 65_537)}}"}""", 400);

        // The two spaces after 250 are the missing "Coin".
        Assert.Equal(
            """250  false a 2 [1.50] {"1":4,"3":1} ["4","2"] ["6","5"]""",
            Pick(
                await Pull(), "coin", "Coin", "is_payer", "special_event_state", "opt_in_shown_count", "new",
                "trophies_inprogress", "trophies_presented", "trophies_claimed"));

        async Task Update(string body, int status = 200) =>
            Assert.Equal(status, (await backend.Ask("PUT", "pelq/update?device_token=", body)).Status);
    }

    /// <summary>
    /// Three days after the account was made a streak of 5 passes and 6 does not. A refused request
    /// leaves the count at 0.
    /// </summary>
    [Theory]
    [InlineData("count=5&puzzle_id=20260108", 200, 5)]
    [InlineData("count=6", 400, 0)]
    [InlineData("count=-1", 400, 0)]
    [InlineData("count=1&puzzle_id=x", 400, 0)]
    public async Task A_streak_is_no_longer_than_the_account_is_old(string query, int status, int count)
    {
        _ = backend.First;
        backend.Clock.Now += TimeSpan.FromDays(3);

        Assert.Equal(status, (await backend.Ask("PUT", "pelq/users/set_streak?" + query)).Status);
        Assert.Equal(count, (int)(await Pull())["puzzle_streak"]!["count"]!);
    }

    [Fact]
    public async Task Accepted_terms_stand_in_the_record()
    {
        await backend.Ask("POST", "pelq/users/accept_eula");

        // The terms are stored under their number with the time of acceptance in Unix seconds.
        Assert.Equal("""1 {"1":1767614400}""", Pick(await Pull(), "current_eula_id", "accepted_eula"));
    }

    [Fact]
    public async Task The_configuration_needs_no_session_and_a_wrong_address_is_no_lost_player()
    {
        var config = await backend.Get("pelq/vavoz/config?plaintext=1");

        Assert.Equal($"false {backend.Address("puzzles/")}", Pick(config.Answer, "IsServerDown", "PuzzleUrl"));
        // An unknown address gives 400 and not the 401 that stands for a lost session.
        Assert.Equal(400, (await backend.Ask("GET", "pelq/nowhere")).Status);
    }

    [Fact]
    public async Task The_state_of_an_account_is_told_to_its_player_alone()
    {
        // The order matters: First is created before the other guest and so gets the number 100001
        // that both ask about below.
        var (blocked, other) = (backend.First, await backend.CreateGuest());
        Assert.True(backend.Accounts.SetState(blocked.Player, "suspend"));

        Assert.Equal(
            """
            {"100001":{"7":{"gdpr_request_status.status":"suspend","gdpr_request_status.stat_date":"1767614400000"}}}
            """,
            await AskAs(blocked));
        // The other player asks for the same number and gets an empty object, not a refusal.
        Assert.Equal("{}", await AskAs(other));
        Assert.True(backend.Accounts.SetState(blocked.Player, null));
        Assert.Equal("{}", await AskAs(blocked));

        async Task<string> AskAs(TestBackend.Guest guest) =>
            (await backend.Ask("POST", "userdata/getUserAttributesV2", """{"juids":["100001"]}""", guest))
            .Answer.ToJsonString();
    }

    /// <summary>
    /// Single values print bare, objects and arrays as compact JSON. A missing field or a null
    /// becomes an empty text but keeps its space, so it shows up in the comparison.
    /// </summary>
    private static string Pick(JsonNode answer, params string[] names) => string.Join(
        ' ', names.Select(name => answer[name] is JsonValue value ? $"{value}" : answer[name]?.ToJsonString()));

    private async Task<JsonNode> Pull() => (await backend.Ask("GET", "pelq/user_data?badges=true")).Answer;
}
