using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Track;
using Tqv.Core;
using Tqv.RNX.Dto;
using Tqv.Utility;
using static Tqv.Game.Managers.CoinTransaction;

namespace Tqv.Game.Managers;

/// <summary>The power-ups in stock, each under the kind that would buy it: those that the game server holds, and free
/// samples, which lie on this device and go first.</summary>
public sealed partial class InventoryManager
{
    private const int FlipCardsOnFirstDay = 2;

    private static readonly Item[] Items =
    [
        new(DebitSeeWrong, "powerup_see_wrong", "see_wrong"),
        new(DebitLetterBlast, "powerup_letter_blast", "ten_letters"),
        new(DebitRevealWord, "powerup_reveal_word", "reveal_word"),
        new(DebitWordSeekerFlipCard, "powerup_wordseeker_flipcard", "wordseeker_flipcard"),
        new(DebitQuestsRevealPowerUp, "powerup_quests_reveal", "quests_reveal"),
        new(DebitQuestsSkipPowerUp, "powerup_quests_skip", "quests_skip"),
        new(DebitQuestsHintPowerUp, "powerup_quests_hint", "quests_hint"),
    ];

    private readonly TqvGame game;

    /// <summary>Empty until the player is known. A use counts at once, so that a number may be below 0 for a while.
    /// </summary>
    private readonly Dictionary<CoinTransaction, int> serverCounts = [];

    private readonly Dictionary<CoinTransaction, int> freeSamples = [];
    private IReadOnlyDictionary<string, ItemData>? earlyInventory;

    public InventoryManager(TqvGame game)
    {
        this.game = game;
        game.Forget(Initialize());
    }

    public event EventHandler<CoinTransaction>? InventoryChanged;

    /// <summary>Tells of every item that the server holds, also of those that are no power-ups.</summary>
    public event Action<string, ItemData>? OnSetInventory;

    public static string GetFreeSampleRemainingKey(CoinTransaction transaction) => $"FreeSampleRemaining_{transaction}";

    /// <summary>For analytics; empty for what is no item.</summary>
    public static string GetTransactionItemName(CoinTransaction transaction) => Find(transaction)?.TrackName ?? "";

    public static void ClearFreeSamples()
    {
        foreach (var item in Items)
            KeyValueStore.Remove(GetFreeSampleRemainingKey(item.Kind));
    }

    public bool HasInventoryOf(CoinTransaction transaction) => InventoryAvailable(transaction) > 0;

    public int InventoryAvailable(CoinTransaction transaction) =>
        // later: less TimedRewardsManager.CountOfExpiredPowerUp
        Math.Max(0, serverCounts.GetValueOrDefault(transaction) + FreeSamplesRemaining(transaction));

    public int FreeSamplesRemaining(CoinTransaction transaction) => freeSamples.GetValueOrDefault(transaction);

    public int ShowWrongAvailable() => InventoryAvailable(DebitSeeWrong);

    public int LetterBlastAvailable() => InventoryAvailable(DebitLetterBlast);

    public int RevealWordAvailable() => InventoryAvailable(DebitRevealWord);

    public int QuestsRevealAvailable() => OnServer(DebitQuestsRevealPowerUp);

    public int QuestsSkipAvailable() => OnServer(DebitQuestsSkipPowerUp);

    public int QuestsHintAvailable() => OnServer(DebitQuestsHintPowerUp);

    public int WordSeekerRevealFreeSample() => InventoryAvailable(DebitWordSeekerFlipCard);

    /// <summary>Takes what the player's record says. Nobody is told of a kind that has dropped to 0.</summary>
    public void SetInventory(IReadOnlyDictionary<string, ItemData>? inventory)
    {
        if (serverCounts.Count == 0)
        {
            earlyInventory = inventory;
            return;
        }
        ResetServerCounts();
        foreach (var (identifier, data) in inventory?.Where(static each => each.Value is not null) ?? [])
        {
            OnSetInventory?.Invoke(identifier, data);
            if (data.uses == 0 || Array.Find(Items, item => item.Identifier == identifier) is not { } known)
                continue;
            serverCounts[known.Kind] = data.uses;
            InventoryChanged?.Invoke(this, known.Kind);
        }
    }

    /// <summary>Doesn't wait for the server; if that disagrees, its next record sets things right.</summary>
    public void ConsumeItem(CoinTransaction transaction)
    {
        if (!serverCounts.ContainsKey(transaction))
            return;
        if (FreeSamplesRemaining(transaction) > 0)
            StoreFreeSamples(transaction, --freeSamples[transaction]);
        else
        {
            game.Forget(ConsumeInventoryItem(Find(transaction)!.Identifier));
            serverCounts[transaction]--;
        }
        InventoryChanged?.Invoke(this, transaction);
    }

    /// <returns>Whether the server has taken it.</returns>
    public async Task<bool> ConsumeInventoryItem(string inventoryRepresentation) =>
        (await game.UserDataSyncManager.AwaitChange(
            game.RnxApiPackage.RnxPackages.ConsumeInventory(inventoryRepresentation, Deployment.AppId))).IsSuccessful;

    /// <summary>The given counts are for kinds of which nothing is stored yet.</summary>
    public void LoadFreeSamples(int showWrongCount, int letterBlastCount, int revealWordCount, bool shouldTrack)
    {
        var isFirstDay = game.BackendUser?.InstallDateUTC >= TimeUtils.UTCNow.Date;
        foreach (var (kind, _, trackName) in Items)
        {
            var isNew = !TryReadFreeSamples(kind, out var count);
            if (isNew)
                StoreFreeSamples(kind, count = kind switch
                {
                    DebitSeeWrong => showWrongCount,
                    DebitLetterBlast => letterBlastCount,
                    DebitRevealWord => revealWordCount,
                    DebitWordSeekerFlipCard when isFirstDay => FlipCardsOnFirstDay,
                    _ => 0,
                });
            freeSamples[kind] = count;
            if (isNew && kind == DebitWordSeekerFlipCard)
                Track(FlipCardsOnFirstDay, "hints", "wordseeker_reveal");
            Track(count, trackName, "ftue");
            InventoryChanged?.Invoke(this, kind);
        }

        void Track(int amount, string kingdom, string phylum)
        {
            if (shouldTrack)
                game.JTrackManager.TrackEconomyEarned(
                    "hints", isPaidCredit: false, amount, new Taxonomy(kingdom, phylum, null, null, null));
        }
    }

    private static Item? Find(CoinTransaction kind) => Array.Find(Items, item => item.Kind == kind);

    private static bool TryReadFreeSamples(CoinTransaction kind, out int count) =>
        StringUtil.TryParseInvariant(KeyValueStore.GetString(GetFreeSampleRemainingKey(kind)), out count);

    private static void StoreFreeSamples(CoinTransaction kind, int count) =>
        KeyValueStore.SetString(GetFreeSampleRemainingKey(kind), ConvertInvariant.ToString(count));

    private int OnServer(CoinTransaction kind) => Math.Max(0, serverCounts.GetValueOrDefault(kind));

    private void ResetServerCounts()
    {
        foreach (var item in Items)
            serverCounts[item.Kind] = 0;
    }

    private async Task Initialize()
    {
        var loading = game.GameLoadingManager;
        loading.StartTask(GameLoadingStep.InventoryInitialised);
        var hasSession = await game.Await(GameLoadingStep.AcquiredRnxSession);
        if (hasSession)
        {
            // What a new player gets is stored for good, and only his record tells that he is new.
            if (await game.Await(GameLoadingStep.BackendUserLoaded))
                LoadFreeSamples(0, 0, 0, shouldTrack: false);
            else
                foreach (var item in Items)
                    freeSamples[item.Kind] = TryReadFreeSamples(item.Kind, out var count) ? count : 0;
            ResetServerCounts();
            SetInventory(earlyInventory);
        }
        loading.SetTaskCompleted(GameLoadingStep.InventoryInitialised, hasSession);
    }

    /// <param name="Identifier">What the server calls it.</param>
    private sealed record Item(CoinTransaction Kind, string Identifier, string TrackName);
}
