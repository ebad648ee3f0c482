/*
 * Tests how packages are sold for coins, granted by encrypted orders, used up and listed to
 * devices. Charge and Grant send the requests as the first player, Outcome shortens a reply to its
 * status and error, and Coins reads the balance from the wallet itself instead of trusting the
 * reply. EditCatalogue changes the rules under the running server. A new player has 250 coins,
 * from which the expected balances follow.
 */
using System.Security.Cryptography;
using System.Text;
using LocalBackend.Economy;

namespace LocalBackend.Tests.Economy;

public sealed class PackageServiceTests : IDisposable
{
    private readonly TestBackend backend = new();

    /// <summary>
    /// The balance after the latest movement. A new player already has one for the opening, so the
    /// list is not empty.
    /// </summary>
    private int Coins => backend.Wallets.ListMovements(backend.First.Player)[^1].Balance;

    public void Dispose()
    {
        // Whatever a test did, the wallet's own check must find nothing to report afterwards.
        Assert.Empty(backend.Wallets.Check(backend.First.Player));
        backend.Dispose();
    }

    [Fact]
    public async Task Charges_end_where_the_coins_do_even_if_they_all_come_at_once()
    {
        _ = backend.First;
        // A charge costs 20, so 250 coins pay for 12 of the 13 and leave 10. Two charges that both
        // saw the same balance would break this.
        var replies = await Task.WhenAll(Enumerable.Range(0, 13).Select(_ => Charge("DebitSeeWrong")));

        Assert.Equal("402 coins_short", Outcome(Assert.Single(replies, reply => reply.Status != 200)));
        Assert.Equal(10, Coins);
    }

    [Fact]
    public async Task A_charge_that_comes_again_weeks_later_is_not_paid_again()
    {
        var first = await Charge("DebitArchivePuzzle", "a");
        backend.Clock.Now += TimeSpan.FromDays(20);
        await Charge("DebitArchivePuzzle", "b");

        // The repeated id gets the first answer word for word. Three charges were sent but two
        // paid: 250 - 10 - 10 = 230.
        Assert.Equal($"{first.Answer}", $"{(await Charge("DebitArchivePuzzle", "a")).Answer}");
        Assert.Equal(230, Coins);
    }

    /// <summary>
    /// The columns are the package, the outcome of a grant, the outcome of a charge and the coins
    /// at the end. The second row is granted without a change in coins.
    /// </summary>
    [Theory]
    [InlineData("thirty_coin", "200", "422 not_allowed", 280)]
    [InlineData("CreditOpenAccountBrandNewUser", "200", "422 not_allowed", 250)]
    [InlineData("CreditMoPubRewardedVideo", "422 not_allowed", "422 not_allowed", 250)]
    [InlineData("coinpack9", "422 not_allowed", "422 not_allowed", 250)]
    [InlineData("DebitSeeWrong", "422 not_allowed", "200", 230)]
    [InlineData("Initialization", "422 unknown_package", "422 unknown_package", 250)]
    public async Task A_package_is_granted_or_sold_only_as_the_catalogue_says(
        string package, string granted, string charged, int coins)
    {
        // The repeat has the same throttle id: it is answered alike but not paid again, so
        // thirty_coin ends at 280 and not 310.
        for (var time = 0; time < 2; time++)
            Assert.Equal(granted, Outcome(await Grant(package, "the same")));

        Assert.Equal(charged, Outcome(await Charge(package)));
        Assert.Equal(coins, Coins);
    }

    /// <summary>
    /// The clock stands at 5 January 2026. A day either way is accepted, two days ahead is not, and
    /// an order in another player's name is refused even on the right day.
    /// </summary>
    [Theory]
    [InlineData("20260104", 100001, "200")]
    [InlineData("20260106", 100001, "200")]
    [InlineData("20260107", 100001, "400 bad_request")]
    [InlineData("20260105", 100002, "422 not_allowed")]
    public async Task An_envelope_is_of_about_today_and_names_its_sender(string day, int player, string outcome) =>
        Assert.Equal(outcome, Outcome(await Grant("one_coin", "1", day, player)));

    [Theory]
    [InlineData("eighthundred_coin", 6)]
    [InlineData("one_coin", 2)]
    public async Task Grants_have_a_daily_limit(string package, int most)
    {
        // Lowers the limit of one_coin from 100 to 2 to keep the test short; the other package
        // keeps the catalogue's limit of 6.
        EditCatalogue("\"one_coin\": {\"grant\": \"repeat\", \"per_day\": 100", "100", "2");
        for (var time = 0; time < most; time++)
            Assert.Equal("200", Outcome(await Grant(package, $"{time}")));

        Assert.Equal("429 limit", Outcome(await Grant(package, "more")));
        // Noon plus 12 hours is midnight, so the count starts afresh with the date and not after
        // 24 hours. The refused throttle id works now, which shows that a refusal doesn't use it
        // up. The envelope still bears the day before, which is allowed.
        backend.Clock.Now += TimeSpan.FromHours(12);
        Assert.Equal("200", Outcome(await Grant(package, "more")));
    }

    [Fact]
    public async Task Items_are_used_up_and_times_add_up()
    {
        await Grant("one_reveal_word", "1");
        // Two boosts bought at once last from noon on the 5th to noon on the 7th, with their times
        // added.
        await Charge("WeeklyTournament_BoostPackage");
        await Charge("WeeklyTournament_BoostPackage");

        Assert.Equal("200", await Use("powerup_reveal_word"));
        Assert.Equal("409 nothing_held", await Use("powerup_reveal_word"));
        Assert.Equal(
            """{"WeeklyTournament_BoostProduct":{"uses":1,"expires":"2026-01-07T12:00:00Z"}}""",
            (await backend.Ask("GET", "pelq/user_data")).Answer["inventory_items"]!.ToJsonString());
        // The refused second use leaves no movement.
        Assert.Equal(
            [Cause.Opening, Cause.Grant, Cause.Charge, Cause.Charge, Cause.Use],
            backend.Wallets.ListMovements(backend.First.Player).Select(movement => movement.Cause));

        async Task<string> Use(string item) => Outcome(
            await backend.Ask("POST", "pelq/inventory_items/use", $$"""{"product_identifier":"{{item}}"}"""));
    }

    [Fact]
    public async Task Devices_fetch_the_packages_that_were_edited_or_that_their_player_bought()
    {
        var (first, second) = (await List(0, 1), await List(0, 2));
        // 59 packages make a full page of 50 and a rest of 9; the header gives the total on the
        // first page already.
        Assert.Equal((50, 9, "59"), (first.Answer.AsArray().Count, second.Answer.AsArray().Count, first.Total));
        Assert.DoesNotContain("per_day", $"{first.Answer}");

        // The clock moves first, and its new time is the mark from which changes are asked for.
        var since = (backend.Clock.Now += TimeSpan.FromDays(1)).ToUnixTimeSeconds();
        EditCatalogue("\"DebitSeeWrong\": {\"coin_cost\": 20", "20", "15");
        EditCatalogue("\"DebitRevealWord\": {", "{", "{\"one_buy\": true, ");
        await Charge("DebitArchivePuzzle");
        await Charge("DebitRevealWord");
        await Charge("DebitRevealWord");

        // Two are listed because they were bought and one because it was edited. The second
        // DebitRevealWord is free, as one_buy was added above: 250 - 10 - 10 = 230.
        Assert.Equal(
            ["DebitArchivePuzzle 10 true", "DebitRevealWord 10 true", "DebitSeeWrong 15 false"],
            (await List(since, 1)).Answer.AsArray().Select(
                package => $"{package!["package_identifier"]} {package["coin_cost"]} {package["purchased"]}"));
        Assert.Equal(230, Coins);

        Task<TestBackend.Reply> List(long time, int page) =>
            backend.Ask("GET", $"pelq/packages/index_v3/?packages_since={time}&page={page}");
    }

    /// <summary>
    /// Each row spoils the catalogue in one way, such as a negative price or a misspelt key.
    /// </summary>
    [Theory]
    [InlineData("\"DebitSeeWrong\"", "DebitSeeWrong", "Initialization")]
    [InlineData("\"coin_cost\": 20, \"grant\": \"no\"", "no", "repeat")]
    [InlineData("\"coin_cost\": 20", "20", "-20")]
    [InlineData("\"coin_cost\": 20", "coin_cost", "coin_costs")]
    public async Task A_mistake_in_the_catalogue_changes_nothing(string place, string old, string now)
    {
        _ = backend.First;
        EditCatalogue(place, old, now);

        await Charge("DebitSeeWrong");

        // The charge still costs the old 20, so the last good catalogue stays in force, and the
        // log has a single complaint.
        Assert.Equal(230, Coins);
        Assert.Contains("catalogue", Assert.Single(backend.Log));
    }

    /// <summary>
    /// Success has no error, and Trim takes off the space that this leaves: "200" against "402
    /// coins_short".
    /// </summary>
    private static string Outcome(TestBackend.Reply reply) => $"{reply.Status} {reply.Answer["error"]}".Trim();

    /// <summary>
    /// The place finds the spot and the old text is replaced within it alone, so a short text like
    /// 20 doesn't change other entries. The place must match the file to the letter, or nothing is
    /// changed and no error is raised.
    /// </summary>
    private void EditCatalogue(string place, string old, string now)
    {
        var file = Path.Combine(backend.Content, "catalogue.json");
        File.WriteAllText(file, File.ReadAllText(file).Replace(place, place.Replace(old, now)));
    }

    private Task<TestBackend.Reply> Charge(string package, string? id = null) =>
        backend.Ask("POST", "pelq/coin_transactions", $$"""{"package_identifier":"{{package}}"}""", id: id);

    /// <summary>
    /// Builds the envelope: a JSON order encrypted with AES-CBC, its 16-byte IV in front, all in
    /// Base64. The day appears only in the text from which the key is hashed, not in the order. The
    /// IV is random, so two envelopes for one order differ, and a repeat can be known only by its
    /// throttle id.
    /// </summary>
    private Task<TestBackend.Reply> Grant(string package, string throttle, string day = "20260105", int player = 100001)
    {
        using var cipher = Aes.Create();
        cipher.Key = SHA256.HashData(Encoding.UTF8.GetBytes($"VelloranGame|{day}"))[..16];
        var order = $$"""{"package_id":"{{package}}","user_id":"{{player}}","throttle_id":"{{throttle}}"}""";
        var envelope = Convert.ToBase64String(
            [.. cipher.IV, .. cipher.EncryptCbc(Encoding.UTF8.GetBytes(order), cipher.IV)]);
        return backend.Ask("POST", "pelq/packages/grant", $$"""{"data":"{{envelope}}"}""");
    }
}
