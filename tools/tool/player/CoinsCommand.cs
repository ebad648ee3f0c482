/*
 * Prints the player's movements from the server's wallet as a table, in the order in which the
 * wallet lists them. Belongings.ListMovements throws if the file doesn't fit this player, so no
 * header appears then.
 */
using System.Globalization;
using LocalBackend.Economy;
using Tqv.Core;

namespace Tools.Players;

public static class CoinsCommand
{
    public static readonly ToolCommand Command = new(
        "coins", "", "each movement of coins or items on the server", words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, WalletDesk desk, string[] words)
    {
        var movements = await Belongings.ListMovements(game, desk);
        Console.WriteLine("time (UTC)           amount  balance  cause    package");
        // Amounts bear their sign, zero none: 50 prints as "+50". The widths must match the header
        // above.
        foreach (var (time, package, amount, balance, cause) in movements)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{time:yyyy-MM-dd HH:mm:ss}  {amount,6:+0;-0;0}  {balance,7}  {cause,-7}  {package}"));
        return 0;
    }
}
