/*
 * Builds the price list with which CoinManager fills its product table on first use; a product
 * registered there later replaces the entry with the same id. Three helpers put the deployment's
 * prefix before the short name and pick the product class. Lookups in CoinManager therefore need
 * the full, prefixed id.
 */
using Norvo.Mvt.Services.Common;

namespace Tqv.Game.Managers;

/// <summary>What the store sells unless the catalogue says otherwise.</summary>
internal static class DefaultProducts
{
    /// <summary>
    /// Each read makes new objects, and products can be changed, so a caller must hold on to the
    /// result to keep its changes. Ids must differ, since CoinManager makes a dictionary of them
    /// and a duplicate throws.
    /// </summary>
    public static InAppPurchase[] All =>
    [
        Coins("coinpack1", 200, 1.99m, image: 1),
        Coins("coinpack2", 550, 4.99m, image: 2),
        Coins("coinpack3", 1150, 9.99m, image: 3),
        Coins("coinpack4", 2400, 19.99m, image: 4),
        Coins("coinpack5", 5000, 39.99m, image: 5),
        Coins("coinpack6", 7800, 59.99m, image: 6),
        Coins("coinpack7", 300, 2.99m, image: 1),
        Coins("coinpack8", 6250, 49.99m, image: 5),
        Coins("coinpack9", 13000, 99.99m, image: 6),
        Bundle("starter_pack_1", 300, 2.99m, seeWrong: 10),
        Bundle("starter_pack_2", 300, 2.99m, revealWord: 20),
        Bundle("starter_pack_3", 300, 2.99m, letterBlast: 20),
        Bundle("starter_pack_4", 300, 2.99m, revealWord: 10, letterBlast: 10),
        Bundle("starter_pack_5", 550, 4.99m, seeWrong: 20),
        Bundle("starter_pack_6", 550, 4.99m, revealWord: 40),
        Bundle("starter_pack_7", 550, 4.99m, letterBlast: 40),
        Bundle("starter_pack_8", 550, 4.99m, revealWord: 20, letterBlast: 20),
        Special("sale_pack_1", 200, 1.99m, revealWord: 4, seeWrong: 2),
        Special("sale_pack_2", 200, 1.99m, revealWord: 4, puzzles: 1),
        Special("sale_pack_3", 800, 7.99m, revealWord: 8, seeWrong: 6),
        Special("sale_pack_4", 800, 7.99m, revealWord: 12, puzzles: 1),
        Special("sale_pack_5", 1150, 9.99m, revealWord: 12, seeWrong: 8),
        Special("sale_pack_6", 1150, 9.99m, revealWord: 16, puzzles: 1),
    ];

    private static CoinPackPurchase Coins(string name, int coins, decimal price, int image) =>
        new(Deployment.StoreProductPrefix + name, coins, price) { ImageID = image };

    /// <summary>
    /// Counts left out are 0 and don't show in the listing: starter_pack_4 lists 300 coin, 10
    /// reveal_word and 10 letter_blast.
    /// </summary>
    private static BundlePackPurchase Bundle(
        string name, int coins, decimal price, int revealWord = 0, int letterBlast = 0, int seeWrong = 0) =>
        new(Deployment.StoreProductPrefix + name, coins, price)
        {
            RevealWordCount = revealWord, LetterBlastCount = letterBlast, SeeWrongCount = seeWrong,
        };

    /// <summary>
    /// Makes the class that can hold bonus puzzles: sale_pack_2 gets 4 reveal words and 1 puzzle.
    /// </summary>
    private static StarterPackPurchase Special(
        string name, int coins, decimal price, int revealWord, int seeWrong = 0, int puzzles = 0) =>
        new(Deployment.StoreProductPrefix + name, coins, price)
        {
            RevealWordCount = revealWord, SeeWrongCount = seeWrong, BonusPuzzleCount = puzzles,
        };
}
