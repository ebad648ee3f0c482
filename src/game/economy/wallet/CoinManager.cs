using Norvo.Core.Util;
using Norvo.Mvt.Services.Track;
using Tqv.Core;
using Tqv.RNX;
using Tqv.RNX.Dto;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>The wallet. The coins lie on the game server; the balance here follows its answers, and wherever an answer
/// leaves a doubt the server is asked what there is.</summary>
public sealed partial class CoinManager
{
    private const string BalanceKey = "CoinBalance";

    private readonly TqvGame game;

    /// <summary>The amounts of the posts that wait for the server.</summary>
    private readonly List<int> underWay = [];

    private bool isInDoubt;

    public CoinManager(TqvGame game)
    {
        this.game = game;
        CoinBalance = BackendCoinBalance; // Home may open before a slow server has told it.
        game.Features.CoinBalance = () => CoinBalance;
        game.GameEventManager.RegisterEventHandler(GameEventManager.RnxSessionAcquiredEvent, OnRnxSessionAcquired);
        game.GameEventManager.RegisterEventHandler(
            GameEventManager.RnxSessionGivenUp, (_, _) => ShowStoredBalance());
        game.GameEventManager.RegisterEventHandler(
            GameEventManager.QomUserAssignmentCompleteEvent, (_, _) => game.Forget(BuildShopCoinPacks()));
    }

    /// <summary>Coins have moved. A balance that the server corrects comes as "CoinBalanceUpdatedEvent" instead.
    /// </summary>
    public event EventHandler<CoinTransactionEventArgs>? CoinTransactionPosted;

    public int CoinBalance { get; private set; }

    /// <summary>The balance of this session is known.</summary>
    public bool Initialized { get; private set; }

    /// <summary>The balance as it is stored on this device.</summary>
    public int BackendCoinBalance
    {
        get => StringUtil.ParseInt(KeyValueStore.GetString(BalanceKey), 0);
        set
        {
            Store(value);
            game.GameEventManager.FireEvent(GameEventManager.CoinBalanceUpdatedEvent, value);
        }
    }

    /// <summary>Before the session of another player begins.</summary>
    public static void ForgetPlayer() => KeyValueStore.Remove(BalanceKey);

    /// <summary>Coins that are on their way out can't be spent again.</summary>
    public bool CanAfford(CoinTransaction transaction) => CoinCostOfTransaction(transaction) is var cost
        && (cost >= 0 || CoinBalance + underWay.Where(static amount => amount < 0).Sum() + cost >= 0);

    public void PostTransaction(CoinTransaction transaction) => game.Forget(PostTransactionAsync(transaction));

    public Task<CoinTransactionResult> PostTransactionAsync(CoinTransaction transaction) =>
        PostTransactionAsync(transaction, CoinCostOfTransaction(transaction), checkServerError: false);

    /// <param name="amount">Below 0 spends; 0 takes one from the stock, if the kind has one.</param>
    /// <param name="checkServerError">Whether the balance stays as it is unless the server agrees.</param>
    /// <param name="requestId">The server charges once for each, however often it is asked.</param>
    /// <param name="isRepeat">That id was sent before, so the balance may already be without these coins.</param>
    public async Task<CoinTransactionResult> PostTransactionAsync(
        CoinTransaction transaction, int amount, bool checkServerError, string? requestId = null, bool isRepeat = false)
    {
        var result = new CoinTransactionResult();
        if (amount == 0)
        {
            game.InventoryManager.ConsumeItem(transaction);
            return result;
        }

        var previous = CoinBalance;
        if (prices.ContainsKey(transaction))
        {
            var (isAgreed, status, time) = await Send(transaction, amount, requestId);
            isInDoubt |= !isAgreed || isRepeat;
            ClearUpDoubt();
            if (checkServerError && !isAgreed)
                return new() { isRefused = status is 402 or 422 };
            result.purchasedAtUTC = checkServerError ? time?.ToUniversalTime() : null;
        }

        Store(isRepeat ? CoinBalance : Math.Max(0, CoinBalance + amount));
        if (transaction == CoinTransaction.CreditMoPubRewardedVideo)
            TellOfVideoReward();
        CoinTransactionPosted?.Invoke(this, new(transaction, amount, previous, CoinBalance));
        result.success = true;
        return result;
    }

    /// <summary>Takes the balance from the player's record; but not while a post is under way, which the record may or
    /// may not count.</summary>
    public void UpdateCoinBalance(UserDataResponse userData)
    {
        if (underWay.Count > 0)
            isInDoubt = true;
        else if (BackendCoinBalance != userData.coin || CoinBalance != userData.coin)
            BackendCoinBalance = userData.coin;
    }

    private async Task<(bool IsAgreed, int Status, DateTime? Time)> Send(
        CoinTransaction transaction, int amount, string? requestId)
    {
        var (api, sync) = (game.RnxApiPackage.RnxPackages, game.UserDataSyncManager);
        underWay.Add(amount);
        try
        {
            if (amount > 0)
            {
                var grant = await sync.AwaitChange(api.Grant($"{transaction}"));
                return (grant.IsSuccessful, grant.Status, null);
            }
            var charge = await sync.AwaitChange(api.CreateCoinTransaction($"{transaction}", requestId));
            return (charge.IsSuccessful, charge.Status, charge.ResponseValue?.updated_at);
        }
        finally
        {
            underWay.Remove(amount);
        }
    }

    private void ClearUpDoubt()
    {
        if (!isInDoubt || underWay.Count > 0)
            return;
        isInDoubt = false;
        game.Forget(AskForBalance());
    }

    private async Task AskForBalance()
    {
        if (await game.UserDataSyncManager.Pull() is { } record)
            UpdateCoinBalance(record);
        else
            isInDoubt = true; // A server that doesn't answer is asked again after the next post.
    }

    private void Store(int balance)
    {
        CoinBalance = balance;
        KeyValueStore.SetString(BalanceKey, ConvertInvariant.ToString(balance));
    }

    /// <summary>Without a session the coins can't be spent, but they are not gone.</summary>
    private void ShowStoredBalance()
    {
        CoinBalance = BackendCoinBalance;
        game.GameEventManager.FireEvent(GameEventManager.CoinBalanceUpdatedEvent, CoinBalance);
    }

    private void TellOfVideoReward()
    {
        // later: AdManager names the class, by its source
        game.JTrackManager.TrackEconomyEarned(
            "coin", isPaidCredit: false, CoinCostOfTransaction(CoinTransaction.CreditMoPubRewardedVideo),
            new Taxonomy("ads", "rewarded_video", null, null, null));
        game.GameEventManager.FireEvent(GameEventManager.RewardAdEventSuccessId);
    }

    private void OnRnxSessionAcquired(string eventId, object[]? data)
    {
        game.GameLoadingManager.StartTask(GameLoadingStep.CoinBalanceSynced);
        CoinBalance = Math.Max(0, data is [SessionResult { SessionData: { } session }, ..] ? session.coins : 0);
        Initialized = CoinBalance > 0;
        if (Initialized)
            game.GameLoadingManager.SetTaskCompleted(GameLoadingStep.CoinBalanceSynced, true);
        else
            game.Forget(InitializeCoinBalance());
    }

    private async Task InitializeCoinBalance()
    {
        var loading = game.GameLoadingManager;
        Initialized = await loading.Try(GameLoadingStep.CoinBalanceSynced, InitializeCoinBalanceAsync, game.Ended);
        loading.SetTaskCompleted(GameLoadingStep.CoinBalanceSynced, Initialized);
        if (Initialized)
            game.GameEventManager.FireEvent(GameEventManager.CoinBalanceUpdatedEvent, CoinBalance);
    }

    /// <summary>For a session without coins: a new player gets his first ones, a known one what is stored.</summary>
    private async Task<bool> InitializeCoinBalanceAsync()
    {
        if (KeyValueStore.GetString(BalanceKey).Length == 0)
            return (await PostTransactionAsync(CoinTransaction.CreditOpenAccountBrandNewUser)).success;
        await PostTransactionAsync(CoinTransaction.Initialization, BackendCoinBalance, checkServerError: false);
        return true;
    }
}
