using Tqv.Core;
using static Tqv.Utility.PackageIdMapping;

namespace Tqv.Game.Managers;

/// <summary>Has the server pay a reward, package by package, up to the first that fails. Then the player's record is
/// fetched, so that he has what was paid.</summary>
public static class RewardHelper
{
    private static readonly (int Coins, string Id)[] CoinPackages =
    [
        (200, TWOHUNDRED_COINS), (100, HUNDRED_COINS), (30, THIRTY_COINS), (20, TWENTY_COINS), (10, TEN_COINS),
        (5, FIVE_COINS), (1, ONE_COIN),
    ];

    /// <param name="onRewardGranted">Hears the coins of each package as soon as it is paid.</param>
    /// <param name="occasion">A plain name for this one reward. With it the rest can be asked for again, and a package
    /// whose answer never came is not paid twice.</param>
    /// <returns>The coins that were paid.</returns>
    public static Task<int> GrantCoins(int amount, Action<int>? onRewardGranted = null, string? occasion = null) =>
        Grant(amount, CoinPackages, onRewardGranted, occasion);

    /// <returns>How many times the package was given.</returns>
    public static Task<int> GrantHint(int amount, string rewardID, Action<int>? onRewardGranted = null) =>
        Grant(amount, [(1, rewardID)], onRewardGranted, null);

    /// <param name="packages">The largest first, down to one that is worth 1.</param>
    private static async Task<int> Grant(
        int amount, (int Worth, string Id)[] packages, Action<int>? onGranted, string? occasion)
    {
        var game = GameMvt.Instance;
        var rest = amount;
        while (rest > 0)
        {
            var (worth, id) = packages.First(package => package.Worth <= rest);
            var requestId = occasion is null ? null : FormattableString.Invariant($"{occasion}-{rest}");
            if (!(await game.Await(game.RnxApiPackage.RnxPackages.Grant(id, requestId))).IsSuccessful)
                break;
            rest -= worth;
            onGranted?.Invoke(worth);
        }
        if (rest < amount || rest <= 0)
            await game.UserDataSyncManager.SyncUserDataAsync(syncDependent: true);
        return amount - rest;
    }
}
