using System.Diagnostics;
using System.Globalization;
using Engine;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.RNX.Dto;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>The device's copy of the game server's catalogue. It is refreshed once a day, and gives the wallet its
/// prices and products.</summary>
public sealed class PackageSyncManager
{
    /// <summary>True here refreshes the catalogue at the next start, whatever the day.</summary>
    public const string ForcePackageUpdateKey = "ForcePackageUpdate";

    private const string UpdateDateKey = "PackageUpdateDate";
    private const string TOTAL_PACKAGES_COUNT = "X-Total-Count";
    private const int DaysAskedAgain = 28;

    private static readonly DateTime Never = new(2000, 1, 1);

    private readonly TqvGame game;
    private readonly CatalogueFile file;

    /// <param name="folder">Null keeps nothing.</param>
    public PackageSyncManager(TqvGame game, DataFolder? folder)
    {
        this.game = game;
        file = new(folder);
        game.GameEventManager.RegisterEventHandler(
            GameEventManager.RnxSessionAcquiredEvent, (_, _) => game.Forget(Initialize()));
    }

    /// <summary>Null until it is loaded.</summary>
    public PackageDto[]? Packages { get; private set; }

    /// <summary>The server was asked in this run, and has answered.</summary>
    public bool PackageFetched { get; private set; }

    /// <summary>A package is still valid on its last day; one whose end can't be read is not.</summary>
    public static bool HasPackageExpired(string? endTime) => !string.IsNullOrEmpty(endTime)
        && (!DateTime.TryParse(endTime, CultureInfo.InvariantCulture, out var end) || end.Date < TimeUtils.UTCNow.Date);

    /// <summary>Before the session of another player begins: the catalogue tells what a player has bought.</summary>
    public void ForgetPlayer()
    {
        Packages = null;
        KeyValueStore.Remove(UpdateDateKey);
        file.Delete();
    }

    /// <returns>Whether there is a catalogue, and the wallet has it.</returns>
    public async Task<bool> UpdatePackages(bool isForced)
    {
        var start = Stopwatch.GetTimestamp();
        var today = TimeUtils.UTCNow.Date;
        if (Packages is null && await game.Await(Task.Run(file.Read).OnMainThread()) is { } stored)
        {
            Packages ??= stored;
            TrackTime("load_pkg_config", start);
        }

        var lastUpdate = Packages is null ? Never : TimeUtils.TimeFromString(KeyValueStore.GetString(UpdateDateKey));
        if (isForced || !(lastUpdate >= today)
            || StringUtil.ParseBool(KeyValueStore.GetString(ForcePackageUpdateKey), false))
        {
            if (await FetchChanges((lastUpdate ?? Never).AddDays(-DaysAskedAgain)) is not { } changes)
                return false;
            PackageFetched = true;
            if (changes.Count > 0)
                Packages = MergePackages(Packages, changes);
            game.Forget(Keep(changes.Count > 0 ? Packages : null, today));
        }

        if (Packages is null)
            return false;
        foreach (var package in Packages)
            Register(package);
        TrackTime("update_pkg", start);
        return true;
    }

    /// <summary>A changed package takes the place of the old one.</summary>
    internal static PackageDto[] MergePackages(PackageDto[]? known, List<PackageDto> updated)
    {
        if (known is null or [])
            return [.. updated];
        var merged = new OrderedDictionary<string, PackageDto>();
        foreach (var package in known.Concat(updated).Where(static each => !HasPackageExpired(each.available_end)))
            merged[package.package_identifier ?? ""] = package;
        return [.. merged.Values];
    }

    private async Task Initialize()
    {
        var loading = game.GameLoadingManager;
        var isThere = await loading.Try(
            GameLoadingStep.InitializedPackages, () => UpdatePackages(isForced: false), game.Ended);
        // later: PuzzlePackManager.LoadPuzzlePacks() and LoadUserPuzzles()
        loading.SetTaskCompleted(GameLoadingStep.InitializedPackages, isThere);
    }

    /// <summary>Null when a page didn't come.</summary>
    private async Task<List<PackageDto>?> FetchChanges(DateTime since)
    {
        var packages = new List<PackageDto>();
        var total = 0;
        for (var page = 1; ; page++)
        {
            var answer = await game.Await(game.RnxApiPackage.RnxPackages.Get(TimeUtils.GetUnixTime(since), page));
            if (!answer.IsSuccessful)
                return null;
            if (page == 1)
                total = StringUtil.ParseInt(answer.Response?.Headers?.GetValueOrDefault(TOTAL_PACKAGES_COUNT), 0);
            var before = packages.Count;
            packages.AddRange(answer.SuccessValue.OfType<PackageDto>());
            if (packages.Count == before || packages.Count >= total)
                return packages;
        }
    }

    /// <summary>The date is noted after the file, so that it never says more than the file holds.</summary>
    /// <param name="changed">Null when the file is right as it is.</param>
    private async Task Keep(PackageDto[]? changed, DateTime today)
    {
        if (changed is null)
            Log<PackageSyncManager>.Trace("No Package fetched");
        else if (!await game.Await(Task.Run(() => file.Write(changed)).OnMainThread()))
            return;
        KeyValueStore.SetString(ForcePackageUpdateKey, "false");
        KeyValueStore.SetString(UpdateDateKey, TimeUtils.DateString(today));
    }

    private void Register(PackageDto package)
    {
        if (!string.IsNullOrEmpty(package.mtx_identifier))
        {
            if ((package.GetCoinProduct() ?? package.GetNoAdsProduct()) is not null)
                game.CoinManager.RegisterProduct(CoinManager.CreatePurchasePackFromIap(package));
        }
        else if (Enum.TryParse(package.package_identifier, out CoinTransaction kind)
            && Enum.GetName(kind) == package.package_identifier)
            game.CoinManager.AddOrUpdateTransaction(kind, package);
    }

    private void TrackTime(string what, long start) => game.JTrackManager.TrackLoadTimePerformance(
        "package", what, null, (long)Stopwatch.GetElapsedTime(start).TotalMilliseconds);
}
