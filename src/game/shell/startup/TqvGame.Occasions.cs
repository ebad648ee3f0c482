using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Controllers;
using Tqv.Utility;

namespace Tqv.Core;

// What the managers do when something happens to the whole game.
public partial class TqvGame
{
    /// <summary>What follows when the player has reached home.</summary>
    private GuardedStep[] AfterSignIn =>
    [
        new("EarlyGameQuestManager.Initialize"),
        new("PlayerStatsManager.Initialize", Do: PlayerStatsManager.Initialize),
        new("TrophyRoom.LoadQomValues"),
        new("User.OnLoginSession", Do: User.OnLoginSession),
    ];

    /// <summary>What is forgotten, on the device and in memory, when another player signs in than the last one. His
    /// session is there, and nobody has heard of it yet. The player's database sees to itself.</summary>
    private GuardedStep[] OnOtherPlayer =>
    [
        new("ProfileManager.ClearProfileCache"),
        new("PackageSyncManager.ForgetPlayer", Do: PackageSyncManager.ForgetPlayer),
        new("InventoryManager.ClearFreeSamples", Do: InventoryManager.ClearFreeSamples),
        new("CoinManager.ForgetPlayer", Do: CoinManager.ForgetPlayer),
        new("StreakManager.ForgetPlayer", Do: StreakManager.ForgetPlayer),
    ];

    private static GuardedStep[] OnPause => [new("NotificationManager.OnPause")];

    private GuardedStep[] OnResume =>
    [
        new("PrivacyManager.OnAppResume"),
        new("DailyBonusManager.OnApplicationPause"),
        new("GameStateHome.OnResume", Do: () => GameStateManager.GetGameMode<GameStateHome>()?.OnResume()),
        new("RewardPopupController.ShowPopups", Do: RewardPopupController.ShowPopups),
        new("NotificationManager.OnPause"),
    ];

    public void RunAfterSignIn() => GuardedStep.RunAll(AfterSignIn);

    public void Pause(bool paused) => GuardedStep.RunAll(paused ? OnPause : OnResume);
}
