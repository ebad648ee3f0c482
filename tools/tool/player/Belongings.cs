using LocalBackend.Economy;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.RNX.Dto;

namespace Tools.Players;

/// <summary>What several commands ask about a player.</summary>
public static class Belongings
{
    /// <summary>Coins and power-ups as the device counts them.</summary>
    public static string Describe(TqvGame game)
    {
        var stock = game.InventoryManager;
        var held = Enum.GetValues<CoinTransaction>().Where(stock.HasInventoryOf)
            .Select(kind => $"{stock.InventoryAvailable(kind)} {InventoryManager.GetTransactionItemName(kind)}");
        return $"coins: {game.CoinManager.CoinBalance}, power-ups: {string.Join(", ", held.DefaultIfEmpty("none"))}";
    }

    public static async Task<UserDataResponse> PullRecord(TqvGame game) =>
        (await game.RnxApiPackage.RnxUserData.Pull()).ResponseValue
        ?? throw new IOException("The game server doesn't tell the player's record.");

    /// <summary>The file of another back end may know another player by this number; he came at another time.</summary>
    public static async Task<List<Movement>> ListMovements(TqvGame game, WalletDesk desk)
    {
        await PullRecord(game);
        var movements = desk.ListMovements(game.PlayerId);
        return movements is [var opening, ..] && opening.Time.UtcDateTime == game.BackendUser?.InstallDateUTC
            ? movements
            : throw new IOException("This needs the back end's own file: give the --data that the server runs with.");
    }
}
