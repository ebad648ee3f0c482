/*
 * Answers the game's requests to list packages, to grant or charge for one and to use an item.
 * Prices and limits come from the catalogue as it stands at the request, and changes to what a
 * player owns go through Wallet. List compares the catalogue with the table package to find what a
 * device may not have heard of yet. Grant and Charge look for an earlier receipt first, so a
 * package that can be had only once is answered again without being given or paid twice.
 */
using System.Text.Json.Nodes;
using LocalBackend.Data;
using LocalBackend.Game;
using LocalBackend.Identity;
using LocalBackend.Requests;

namespace LocalBackend.Economy;

/// <summary>Hands out the catalogue, and charges and grants by it. The game names a package, never an amount.</summary>
internal sealed class PackageService(CatalogueFile catalogue) : IGameService
{
    private const int PageSize = 50;

    /// <summary>
    /// Database counts the steps done under this name; under another it would run the first step
    /// again and fail on tables that exist.
    /// </summary>
    public string Name => "packages";

    public string[] Steps { get; } =
    [
        """
        CREATE TABLE package (name TEXT PRIMARY KEY, content TEXT NOT NULL, changed TEXT NOT NULL);
        CREATE TABLE player_package (
            player_id INTEGER NOT NULL, package TEXT NOT NULL, time TEXT NOT NULL, PRIMARY KEY (player_id, package));
        CREATE TABLE item (
            player_id INTEGER NOT NULL, name TEXT NOT NULL, uses INTEGER NOT NULL CHECK (uses >= 0), expires TEXT,
            PRIMARY KEY (player_id, name));
        CREATE TABLE coin_movement (
            id INTEGER PRIMARY KEY, player_id INTEGER NOT NULL, time TEXT NOT NULL, package TEXT NOT NULL,
            amount INTEGER NOT NULL, balance INTEGER NOT NULL CHECK (balance >= 0), cause TEXT NOT NULL);
        CREATE INDEX coin_movement_in_time ON coin_movement (player_id, time);
        """,
    ];

    public void Map(Routes routes)
    {
        routes.ForPlayer("GET", "pelq/packages/index_v3/", List);
        routes.ForPlayerOnce("POST", "pelq/packages/grant", Grant);
        // A charge whose answer was lost may be sent again weeks later, when the player next opens that puzzle.
        routes.ForPlayerOnce("POST", "pelq/coin_transactions", Charge, forGood: true);
        routes.ForPlayerOnce("POST", "pelq/inventory_items/use", Use);
    }

    private static Answer Use(Request request, Player player)
    {
        Wallet.Of(request, player).Use(request.Fields.GetText("product_identifier"));
        return new JsonObject();
    }

    private static Refusal NotAllowed(string message) => new(422, "not_allowed", message);

    /// <summary>Moves the change time of each package that is not as devices were last told.</summary>
    private static void NoteChanges(Request request, IEnumerable<Package> packages)
    {
        // Describe(null) leaves out the purchase, so the stored text is the same for all players.
        // Where the text is unchanged, the WHERE skips the update and the old time stays. A change
        // of grant or per_day alone isn't in the text and moves nothing.
        foreach (var package in packages)
            request.Data.Execute(
                $"""
                INSERT INTO package VALUES ({package.Name}, {package.Describe(null).ToJsonString()}, {request.Now})
                ON CONFLICT DO UPDATE SET content = excluded.content, changed = excluded.changed
                WHERE content != excluded.content
                """);
    }

    private Answer List(Request request, Player player)
    {
        var since = DateTimeOffset.FromUnixTimeSeconds(request.GetQueryNumber("packages_since", 0, uint.MaxValue));
        // The upper bound keeps (page - 1) * 50 within an int; page 3 skips 100 packages.
        var page = (int)request.GetQueryNumber("page", 1, int.MaxValue / PageSize);
        var packages = catalogue.ReadOrRefuse().Packages;
        NoteChanges(request, packages.Values);
        // Runs after NoteChanges, whose times it looks for. They are compared as texts, which the
        // form of Timestamp allows. For a package the player never bought, time is NULL and only
        // the column changed decides. An update leaves the rowid alone, so an edited package keeps
        // its place in the order.
        var changed = request.Data.Query(
            $"""
            SELECT name, time FROM package LEFT JOIN player_package ON package = name AND player_id = {player.Id}
            WHERE changed >= {since} OR time >= {since} ORDER BY package.rowid
            """,
            row => (Name: row.GetString(0), Purchased: row.IsDBNull(1) ? null : row.GetString(1)));
        // The table keeps packages that have left the catalogue. They must go before counting and
        // paging, or the total would include them and the lookup below would throw.
        changed.RemoveAll(each => !packages.ContainsKey(each.Name));
        var shown = changed.Skip((page - 1) * PageSize).Take(PageSize);
        return Answer.Of(new JsonArray([.. shown.Select(each => packages[each.Name].Describe(each.Purchased))])) with
        {
            Headers = [("X-Total-Count", $"{changed.Count}")],
        };
    }

    private Answer Grant(Request request, Player player)
    {
        var order = GrantEnvelope.Open(request.Fields.GetText("data"), request.Now);
        if (Player.ReadId(order.GetText("user_id")) != player.Id)
            throw NotAllowed("The grant names another player.");
        return AnsweredRequests.AnswerOnce(request, player, $"grant {order.GetText("throttle_id")}", false, () =>
        {
            var all = catalogue.ReadOrRefuse();
            var package = all.Find(order.GetText("package_id"));
            if (package.Grant == "no")
                throw NotAllowed("This package can't be granted.");
            var wallet = Wallet.Of(request, player);
            // A receipt skips the limits as well, so asking again for a one-time package gets the
            // usual answer and not a 429.
            if (wallet.FindOnlyReceipt(package) is null)
            {
                var today = wallet.CountGrantsToday(package);
                // With 100 coins per day and 80 granted, 20 more are refused and 19 pass. A
                // per_day of 2 refuses the third time, and 0 refuses the first.
                if (today.Times >= package.PerDay || today.Coins + package.Coins >= all.CoinsPerDay)
                    throw new Refusal(429, "limit", "No more of this is granted today.");
                wallet.Receive(package, Cause.Grant);
            }
            return new JsonObject { ["package_products"] = package.DescribeProducts() };
        });
    }

    private Answer Charge(Request request, Player player)
    {
        var package = catalogue.ReadOrRefuse().Find(request.Fields.GetText("package_identifier"));
        if (package.CoinCost == 0)
            throw NotAllowed("This package is not sold for coins.");
        var wallet = Wallet.Of(request, player);
        var earlier = wallet.FindOnlyReceipt(package);
        // A one-time package bought before costs nothing now, and the answer carries the time of
        // that earlier purchase.
        if (earlier is null)
            wallet.Receive(package, Cause.Charge);
        return new JsonObject { ["updated_at"] = earlier ?? Timestamp.Of(request.Now) };
    }
}
