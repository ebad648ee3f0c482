/*
 * Lets the server's wallet give the player a package, then syncs the device and prints its counts.
 * ListMovements comes first for its exception alone, so that nothing is given in another back
 * end's file.
 */
using LocalBackend.Economy;
using Tqv.Core;

namespace Tools.Players;

public static class GiveCommand
{
    public static readonly ToolCommand Command = new(
        "give", "PACKAGE", "the server gives any package for nothing, to try things out",
        words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, WalletDesk desk, string[] words)
    {
        await Belongings.ListMovements(game, desk);
        // Null means that the package was given; a text is the reason why not.
        if (desk.Give(game.PlayerId, words.FirstOrDefault("")) is { } objection)
            throw new FormatException(objection);
        await game.UserDataSyncManager.SyncUserDataAsync(true);
        Console.WriteLine(Belongings.Describe(game));
        return 0;
    }
}
