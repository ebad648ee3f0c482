using System.Text.Json.Nodes;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.RNX.Dto;

namespace Tqv.Game.Managers;

/// <summary>Brings what the servers keep of the player to the managers that need it, and back.</summary>
public sealed partial class UserDataSyncManager : IDisposable
{
    /// <summary>Before these have succeeded, nobody is there to take the record.</summary>
    private static readonly GameLoadingStep[] DependentSteps =
    [
        GameLoadingStep.CoinBalanceSynced, GameLoadingStep.StartFetchTier, GameLoadingStep.InitializedPackages,
        GameLoadingStep.PuzzleSyncCompleted, GameLoadingStep.InventoryInitialised,
    ];

    private readonly TqvGame game;
    private readonly GameLoadingManager loading;

    public UserDataSyncManager(TqvGame game)
    {
        this.game = game;
        loading = game.GameLoadingManager;
        game.GameEventManager.RegisterEventHandler(GameEventManager.RnxSessionAcquiredEvent, OnRnxSessionAcquired);
        game.GameEventManager.RegisterEventHandler(GameEventManager.RnxSessionGivenUp, OnRnxSessionGivenUp);
        game.PuzzleManager.PuzzleSyncManager.FollowUps[FollowUp.PlayerData] = _ => SyncUserDataAsync(true);
    }

#pragma warning disable IDE1006
    /// <summary>Raised at the end of each full sync.</summary>
    public event Action? userDataSyncCompleted;
#pragma warning restore IDE1006

    public bool IsFirstUserDataSyncCompleted { get; private set; }

    public void Dispose()
    {
        game.GameEventManager.UnRegisterEventHandler(GameEventManager.RnxSessionAcquiredEvent, OnRnxSessionAcquired);
        game.GameEventManager.UnRegisterEventHandler(GameEventManager.RnxSessionGivenUp, OnRnxSessionGivenUp);
    }

    /// <summary>Fetches the player's record. Null when that fails.</summary>
    /// <param name="syncDependent">True for a full sync, which also takes over coins, items and the streak: whoever
    /// had the server give or take something asks for one.</param>
    public async Task<UserDataResponse?> SyncUserDataAsync(bool syncDependent)
    {
        if (await Pull() is not { } record)
            return null;
        // The clock comes first: those who wait for the backend user ask what day it is.
        game.BackendSettings?.ServerTimestamp = record.current_time;
        game.User.Payer = record.is_payer;
        PlayerProgression.OnUserDataFetchedEvent(record);
        game.BackendUser!.Update(record);
        // later: EmailOptInManager counts opt_in_shown_count; the badges go to the EarnedBadges of ChallengesManager,
        // PuzzlePackManager and SpecialEvent
        game.User.Settings.DataTransferFromDBToPlayerPrefs(
            game.BackendUser.InstallDateUTC, game.LocalDatabaseManger.SettingDatabase);
        return syncDependent ? await SyncDependentDataAsync() : record;
    }

    /// <summary>The second half of a full sync. It fetches the record anew, for the steps that it waits for may have
    /// changed it.</summary>
    public async Task<UserDataResponse?> SyncDependentDataAsync()
    {
        if (!await game.Await(loading.WaitFor(DependentSteps)))
            return null;
        // later: PuzzlePackManager.MarkPreviousPuzzlePackRewarded()
        await RetrieveCasAsync();
        if (await Pull() is not { } record)
            return null;
        // A solve of the last run may have reached the server since the first record.
        PlayerProgression.OnUserDataFetchedEvent(record);
        game.InventoryManager.SetInventory(record.inventory_items);
        ProcessStreakData(record);
        game.CoinManager.UpdateCoinBalance(record);
        // later: the two trophies for badges, TrophyManager.SyncTrophies, CollectionEvent.Sync, WordSeekerEvent.Sync
        game.Forget(SaveProfile());
        // later: TournamentModel.Sync(record)
        await game.Await(game.RnxApiPackage.RnxUserData.Update(record));
        IsFirstUserDataSyncCompleted = true;
        // later: StarterPackManager.CancelReminderDate("StarterPackReminderDate") for a payer
        EventsUtil.SafeInvoke(userDataSyncCompleted, Log<UserDataSyncManager>.Instance);
        return record;
    }

    public void ProcessStreakData(UserDataResponse userData)
    {
        if (userData.puzzle_streak is not { } streak || game.BackendUser is not { } player)
            return;
        player.UpdateStreak((int?)streak["count"] ?? 0, (int?)streak["last_gift"] ?? 0);
        if (userData.streak_reset is not JsonArray { Count: > 0 } resets || resets[0] is not { } reset)
            return;
        player.StreakReset = (bool?)reset["reset"] ?? false;
        player.StreakResetGift = player.StreakReset ? (int?)reset["coins"] ?? 0 : 0;
        if (player.StreakResetGift > 0)
            game.JTrackManager.TrackGameAction(
                "streak_reset", null, null, StringUtil.ToStringInvariant(player.Streak), "coins",
                player.StreakResetGift);
        if (player.StreakReset)
            player.UpdateStreak(0, 0);
    }

    private void OnRnxSessionAcquired(string eventId, object[]? data) => game.Forget(SyncUserData());

    /// <summary>The two steps of the start: the record with all its tries, then the rest of a full sync.</summary>
    private async Task SyncUserData()
    {
        const GameLoadingStep step = GameLoadingStep.UserDataSyncCompleted;
        var isPulled = await loading.Try(step, async () =>
        {
            loading.StartTask(GameLoadingStep.BackendUserLoaded);
            return await SyncUserDataAsync(false) is not null;
        }, game.Ended);
        if (!isPulled)
            loading.SetTaskCompleted(GameLoadingStep.BackendUserLoaded, false);
        loading.SetTaskCompleted(step, isPulled && await loading.Try(
            step, async () => await SyncDependentDataAsync() is not null, game.Ended, isRetried: false));
    }
}
