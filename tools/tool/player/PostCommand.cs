/*
 * Sends one coin transaction through the game's wallet and tells the outcome with the coins and
 * power-ups left. Run checks that the player can afford it, posts it, and ends through Tell, which
 * prints and passes on the exit code.
 */
using Tqv.Core;
using Tqv.Game.Managers;

namespace Tools.Players;

public static class PostCommand
{
    public static readonly ToolCommand Command = new(
        "post", "KIND", "a movement such as DebitSeeWrong through the wallet, as a screen does it",
        words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        var kind = ToolOptions.ParseName<CoinTransaction>(words.FirstOrDefault());
        var wallet = game.CoinManager;
        if (!wallet.CanAfford(kind))
            return Tell("too few coins", 1);
        // Read before posting, which may use up the last item: asked afterwards, it would be told
        // as "free".
        var isHeld = game.InventoryManager.HasInventoryOf(kind);
        var amount = wallet.CoinCostOfTransaction(kind);
        var result = await wallet.PostTransactionAsync(kind, amount, checkServerError: true);
        if (amount == 0)
            return Tell(isHeld ? "one from the stock" : "free", 0);
        // Zero has returned above, so the format needs only a plus and a minus form.
        return result.success ? Tell($"{amount:+0;-0} coins", 0) : Tell("the server has not agreed", 1);

        int Tell(string outcome, int exitCode)
        {
            Console.WriteLine($"{kind}: {outcome}; {Belongings.Describe(game)}");
            return exitCode;
        }
    }
}
