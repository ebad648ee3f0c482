using LocalBackend.Data;

namespace LocalBackend.Economy;

/// <summary>What the players own, as an operator sees and changes it. No request leads here: it works on the file.
/// </summary>
public sealed class WalletDesk
{
    private readonly Database database;
    private readonly CatalogueFile catalogue;
    private readonly TimeProvider clock;

    internal WalletDesk(Database database, CatalogueFile catalogue, TimeProvider clock)
    {
        this.database = database;
        this.catalogue = catalogue;
        this.clock = clock;
    }

    /// <summary>The oldest first. Everybody who ever had a session has one at least.</summary>
    public List<Movement> ListMovements(int player) => database.Work(data => data.Query(
        $"SELECT time, package, amount, balance, cause FROM coin_movement WHERE player_id = {player} ORDER BY id",
        row => new Movement(
            Timestamp.Read(row.GetString(0)), row.GetString(1), row.GetInt32(2), row.GetInt32(3),
            Enum.Parse<Cause>(row.GetString(4)))));

    /// <summary>Gives any package for nothing. Answers null, or a sentence on why not.</summary>
    public string? Give(int player, string name)
    {
        if (catalogue.Read()?.Packages.GetValueOrDefault(name) is not { } package)
            return $"The catalogue has no package \"{name}\".";
        if (ListMovements(player) is [])
            return $"Player {player} has no record here.";
        return database.Work(data =>
        {
            var wallet = new Wallet(data, player, clock.GetUtcNow());
            if (wallet.FindOnlyReceipt(package) is not null)
                return $"Nobody gets \"{name}\" twice.";
            wallet.Receive(package, Cause.Given);
            return null;
        });
    }

    /// <summary>A sentence for each thing that doesn't add up in a player's books.</summary>
    public IEnumerable<string> Check(int player)
    {
        var movements = ListMovements(player);
        var coins = database.Work(data => new Wallet(data, player, clock.GetUtcNow()).Coins);
        var sum = 0;
        foreach (var movement in movements)
            if ((sum += movement.Amount) != movement.Balance || sum < 0)
                yield return $"After {movement.Package} the movements add up to {sum}, not to {movement.Balance}.";
        if (sum != coins)
            yield return $"The movements add up to {sum} coins, but the record has {coins}.";

        foreach (var (name, times) in movements.CountBy(movement => movement.Package))
            if (times > 1 && catalogue.Read()?.Packages.GetValueOrDefault(name) is { IsOneTime: true })
                yield return $"The one-time package {name} was given {times} times.";

        foreach (var item in database.Work(data => data.Query(
            $"SELECT name FROM item WHERE player_id = {player} AND uses < 0", row => row.GetString(0))))
            yield return $"The count of {item} is below 0.";
    }
}
