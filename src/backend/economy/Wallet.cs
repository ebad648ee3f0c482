using System.Text.Json.Nodes;
using LocalBackend.Data;
using LocalBackend.Identity;
using LocalBackend.Requests;

namespace LocalBackend.Economy;

/// <summary>The coins and items of one player. Nothing else changes them, and each change has its movement.</summary>
internal sealed class Wallet(Transaction data, int player, DateTimeOffset now)
{
    public int Coins => data
        .Query($"SELECT coins FROM player_record WHERE player_id = {player}", row => row.GetInt32(0)).SingleOrDefault();

    public static Wallet Of(Request request, Player player) => new(request.Data, player.Id, request.Now);

    public JsonObject DescribeItems(Func<(int Uses, string? Expires), JsonNode> describe) => new(data.Query(
        $"SELECT name, uses, expires FROM item WHERE player_id = {player} AND uses > 0 ORDER BY name",
        row => KeyValuePair.Create<string, JsonNode?>(
            row.GetString(0), describe((row.GetInt32(1), row.IsDBNull(2) ? null : row.GetString(2))))));

    /// <summary>When the player got a package that nobody gets twice; null if he may still have it.</summary>
    public string? FindOnlyReceipt(Package package) => package.IsOneTime
        ? data.Query(
            $"SELECT time FROM player_package WHERE player_id = {player} AND package = {package.Name}",
            row => row.GetString(0)).SingleOrDefault()
        : null;

    /// <summary>How often a package was granted since midnight UTC, and the coins of all grants since then.</summary>
    public (int Times, int Coins) CountGrantsToday(Package package) => data.Query(
        $"""
        SELECT count(*) FILTER (WHERE package = {package.Name}), coalesce(sum(amount), 0) FROM coin_movement
        WHERE player_id = {player} AND cause = {nameof(Cause.Grant)}
            AND time BETWEEN {new DateTimeOffset(now.UtcDateTime.Date)} AND {now}
        """,
        row => (row.GetInt32(0), row.GetInt32(1)))[0];

    /// <summary>Gives what the package holds; only a charge takes its price.</summary>
    public void Receive(Package package, Cause cause)
    {
        var price = cause == Cause.Charge ? package.CoinCost : 0;
        if (Coins < price)
            throw new Refusal(402, "coins_short", $"This costs {price} coins, and there are only {Coins}.");
        foreach (var product in package.PackageProducts.Where(product => product.ProductIdentifier != Product.Coin))
            Add(product);
        if (cause == Cause.Charge || package.IsOneTime)
            data.Execute($"REPLACE INTO player_package VALUES ({player}, {package.Name}, {now})");
        Move(package.Name, package.Coins - price, cause);
    }

    public void Use(string item)
    {
        var changed = data.Execute(
            $"""
            UPDATE item SET uses = uses - 1
            WHERE player_id = {player} AND name = {item} AND uses > 0 AND expires IS NULL
            """);
        if (changed == 0)
            throw new Refusal(409, "nothing_held", "The player holds no such item.");
        Move(item, 0, Cause.Use);
    }

    private void Add(Product product)
    {
        var name = product.ProductIdentifier;
        if (product.ProductType != Product.Timed)
        {
            data.Execute(
                $"""
                INSERT INTO item (player_id, name, uses) VALUES ({player}, {name}, {product.Quantity})
                ON CONFLICT DO UPDATE SET uses = uses + excluded.uses
                """);
            return;
        }
        var start = data.Query(
            $"SELECT expires FROM item WHERE player_id = {player} AND name = {name} AND expires > {now}",
            row => Timestamp.Read(row.GetString(0))).SingleOrDefault(now);
        data.Execute($"REPLACE INTO item VALUES ({player}, {name}, 1, {start.AddSeconds(product.Quantity)})");
    }

    private void Move(string package, int amount, Cause cause)
    {
        data.Execute(
            $"UPDATE player_record SET coins = coins + {amount}, updated_at = {now} WHERE player_id = {player}");
        data.Execute(
            $"""
            INSERT INTO coin_movement (player_id, time, package, amount, balance, cause)
            VALUES ({player}, {now}, {package}, {amount}, {Coins}, {cause.ToString()})
            """);
    }
}
