/*
 * Plays whole games against a local backend to check how coins, stocked items, free samples and
 * the shop's catalogue are kept in step between device and server. A test starts a session through
 * RunningGame, acts on the managers of the running game, and compares the device's balance with
 * the server's. Sessions of one test share a folder, so a later one starts from what an earlier
 * one stored. Fault strings passed to a session break or delay chosen requests.
 */
using Engine.Tests;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.RNX.Dto;
using Tqv.Utility;
using static Tqv.Game.Managers.CoinTransaction;

namespace Tqv.Tests.Economy;

public sealed class WalletTests : IDisposable
{
    private readonly TestFolder place = new();

    private static TqvGame Game => GameMvt.Instance;

    private static CoinManager Wallet => Game.CoinManager;

    public void Dispose() => place.Dispose();

    [Fact]
    public void WhatIsInStockGoesFirstThenCoins() => RunningGame.PlaySignedIn(place, game =>
    {
        var posted = new List<string>();
        Wallet.CoinTransactionPosted += (_, e) => posted.Add($"{e}");
        game.Backend.Wallets.Give(Game.PlayerId, "one_reveal_word");
        game.Await(Game.UserDataSyncManager.SyncUserDataAsync(true));
        // The nine samples do not show in the count, which stays at the one item the server gave.
        Game.InventoryManager.LoadFreeSamples(0, 0, 9, shouldTrack: false);
        Assert.Equal(1, Game.InventoryManager.RevealWordAvailable());
        InventoryManager.ClearFreeSamples();
        Game.InventoryManager.LoadFreeSamples(0, 0, 1, shouldTrack: false);

        // Nothing is paid on this line: the query is lazy and runs in ToArray below, one payment
        // after the other. The check of the posted events must therefore come after it.
        var paid = Enumerable.Range(0, 3).Select(_ => game.Await(Wallet.PostTransactionAsync(DebitRevealWord)).success);

        // The stocked item and the free sample cover the first two uses, which report no success
        // because no coins move. The third costs 10 coins and takes 250 to 240.
        Assert.Equal([false, false, true], paid.ToArray());
        Assert.Equal(["[Transaction=DebitRevealWord, Amount=-10, PreviousBalance=250, ResultingBalance=240]"], posted);
        game.Until(() => Movements(game).Count == 4);
        Assert.Equal(240, game.CoinsOnServer);
    });

    /// <summary>
    /// With "drop" the server takes the 10 coins but its answer is lost, so 240 remain. With 503
    /// and 402 nothing is taken, and only 402 counts as a refusal.
    /// </summary>
    [Theory]
    [InlineData("drop", false, 240)]
    [InlineData("503", false, 250)]
    [InlineData("402", true, 250)]
    public void AChargeThatBrokeIsPaidOnceAtTheNextTry(string fault, bool isRefused, int coinsBetween)
    {
        RunningGame.PlaySignedIn(place, game =>
        {
            var result = Charge(game, isRepeat: false);

            Assert.Equal((false, isRefused), (result.success, result.isRefused));
            Assert.Equal(coinsBetween, game.CoinsOnServer);
            game.Until(() => Wallet.CoinBalance == coinsBetween);
        }, $"*coin_transactions={fault}");

        // The second session repeats the charge under the same id. After "drop" the server stays
        // at 240 and does not go to 230; in the other cases the 10 coins are taken now.
        RunningGame.PlaySignedIn(place, game =>
        {
            var result = Charge(game, isRepeat: true);

            Assert.True(result.success);
            Assert.NotNull(result.purchasedAtUTC);
            // The result arrives before the wallet's balance moves, so the old figure is still
            // expected here and the new one is waited for.
            Assert.Equal(coinsBetween, Wallet.CoinBalance);
            game.Until(() => Wallet.CoinBalance == 240);
            Assert.Equal(240, game.CoinsOnServer);
        });

        static CoinTransactionResult Charge(RunningGame game, bool isRepeat) =>
            game.Await(Wallet.PostTransactionAsync(DebitArchivePuzzle, -10, true, "the-id", isRepeat));
    }

    [Fact]
    public void CoinsOnTheirWayAreNeitherSpentNorTakenTwice() => RunningGame.PlaySignedIn(place, game =>
    {
        var posts = new List<Task<CoinTransactionResult>>();
        // CanAfford has to count debits that are still under way: 250 coins allow twelve of 20 and
        // leave 10. The limit of 20 posts ends the loop should it not.
        while (Wallet.CanAfford(DebitSeeWrong) && posts.Count < 20)
            posts.Add(Wallet.PostTransactionAsync(DebitSeeWrong));
        var balances = new List<int>();
        Wallet.CoinTransactionPosted += (_, e) => balances.Add(e.ResultingBalance);

        // Stands for a server balance that already includes all twelve debits. The events must
        // still count down from 230 to 10 and not subtract the debits from 10 again.
        Wallet.UpdateCoinBalance(new() { coin = 10 });
        game.Await(Task.WhenAll(posts));

        Assert.Equal(Enumerable.Range(1, 12).Select(static uses => 250 - 20 * uses), balances);
        Assert.Equal(10, game.CoinsOnServer);
    });

    [Fact]
    public void ARecordDoesNotBringBackWhatIsBeingUsedUp() => RunningGame.PlaySignedIn(place, game =>
    {
        game.Backend.Wallets.Give(Game.PlayerId, "one_reveal_word");
        game.Await(Game.UserDataSyncManager.SyncUserDataAsync(true));

        // The order matters: the sync is under way before the item is used, and the use is slowed
        // by half a second, so the fetched record can still list the item.
        var sync = Game.UserDataSyncManager.SyncUserDataAsync(true);
        Wallet.PostTransaction(DebitRevealWord);

        Assert.NotNull(game.Await(sync));
        Assert.Equal(0, Game.InventoryManager.RevealWordAvailable());
    }, "*inventory_items/use=slow:0.5");

    [Fact]
    public void CoinsThatTheServerDidNotGiveDoNotStay() => RunningGame.PlaySignedIn(place, game =>
    {
        // The credit succeeds on the device, but the balance has to return to the server's 250.
        Assert.True(game.Await(Wallet.PostTransactionAsync(CreditMoPubRewardedVideo)).success);
        game.Until(() => Wallet.CoinBalance == 250);
    });

    /// <summary>
    /// A readable number is taken as it is, an unreadable one gives 0, and an empty entry gives the
    /// 250 a new player starts with.
    /// </summary>
    [Theory]
    [InlineData("75", 75)]
    [InlineData("many", 0)]
    [InlineData("", 250)]
    public void ASessionWithoutCoinsBeginsWithWhatIsStored(string stored, int balance)
    {
        RunningGame.PlaySignedIn(place, game =>
        {
            // Spends coins first, so that the 250 expected in the last case cannot be the balance
            // this session left behind.
            game.Await(Task.WhenAll(Enumerable.Range(0, 25).Select(_ => Wallet.PostTransactionAsync(DebitRevealWord))));
            KeyValueStore.SetString("CoinBalance", stored);
        });

        RunningGame.Play(place, game =>
        {
            game.Until(() => game.Sees("Regular"));
            Assert.True(game.Await(Game.GameLoadingManager.GetTask(GameLoadingStep.CoinBalanceSynced)));
            Assert.Equal(balance, Wallet.CoinBalance);
        }, "*user_data=silent");
    }

    [Fact]
    public void WithoutASessionTheStoredCoinsShow()
    {
        RunningGame.PlaySignedIn(place, static _ => { });
        RunningGame.Play(
            place, static game => game.Until(static () => GameMvt.InstanceOrNull?.CoinManager.CoinBalance == 250),
            "*sessions/create=500");
    }

    [Fact]
    public void ANewPlayersFlipCardsWaitForHisRecord()
    {
        RunningGame.PlaySignedIn(place, game =>
        {
            Assert.True(game.Await(Game.GameLoadingManager.GetTask(GameLoadingStep.InventoryInitialised)));
            // While the record fails to load, no sample count may be stored, or the next session
            // would not hand out the two samples.
            Assert.Equal("", KeyValueStore.GetString("FreeSampleRemaining_DebitWordSeekerFlipCard"));
        }, "*user_data=500");
        RunningGame.PlaySignedIn(
            place, static _ => Assert.Equal(2, Game.InventoryManager.WordSeekerRevealFreeSample()));
    }

    /// <summary>
    /// The starts share one folder and the captured count: the first records how many packages
    /// there are, and the later ones must match it, whether they fetch or read the file.
    /// </summary>
    [Fact]
    public void TheCatalogueIsFetchedOnceADayAndWholeWhenItsFileIsDamaged()
    {
        var file = Path.Combine(place.File("device"), "pkgconf.txt");
        var count = 0;
        Start(isFetched: true);
        Start(isFetched: false);
        File.WriteAllText(file, "[{");
        Start(isFetched: true);

        void Start(bool isFetched) => RunningGame.PlaySignedIn(place, game =>
        {
            var packages = Game.PackageSyncManager.Packages!;
            Assert.Equal(isFetched, Game.PackageSyncManager.PackageFetched);
            Assert.Equal(count = count == 0 ? packages.Length : count, packages.Length);
            Assert.True(count > 50, "There is more than one page.");
            Assert.Equal(-70, Wallet.CoinCostOfTransaction(EGQ_Debit70Coins));
            var shop = game.Await(Wallet.GetShopCoinPacks())!;
            Assert.Equal((6, "2400 coins for $19.99", 4), (shop.Count, $"{shop[3]}", shop[3].ImageID));
            Assert.Equal(23, Wallet.Products.Count());
            // Waits until date and file are written, since the next start depends on both. A
            // length above 2 tells a whole file from the damaged "[{".
            game.Until(() => KeyValueStore.GetString("PackageUpdateDate") != "" && new FileInfo(file).Length > 2);
        });
    }

    [Fact]
    public void AChangedPackageKeepsItsPlaceAndAnExpiredOneGoes()
    {
        // Alpha ended in 2001 and delta's end cannot be read, so both go. Beta is replaced where
        // it stood, and gamma, whose empty end means no limit, is added behind it.
        var merged = PackageSyncManager.MergePackages(
            [Package("alpha", "2001-01-01"), Package("beta", null), Package("delta", "never")],
            [Package("gamma", ""), Package("beta", "2999-01-01T00:00:00Z")]);

        Assert.Equal(["beta", "gamma"], merged.Select(static each => each.package_identifier));
        Assert.NotNull(merged[0].available_end);

        static PackageDto Package(string name, string? end) => new() { package_identifier = name, available_end = end };
    }

    private static List<LocalBackend.Economy.Movement> Movements(RunningGame game) =>
        game.Backend.Wallets.ListMovements(Game.PlayerId);
}
