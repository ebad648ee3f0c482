/*
 * Decides which pop-up, if any, the player meets on coming home or after a pause. ShowPopups
 * starts the routine ShowAllPopups, which waits for Prepare, for the launch pop-up to be over and
 * for a short pause. It then tries Notices and, only if none of them ran and home is the current
 * state, HomeChain. The order within both tables is therefore their priority. The field home holds
 * the routine, so that PostponePopups can stop it.
 */
using Engine;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.Utility;

namespace Tqv.UI.Controllers;

// What waits for the player on each return to home and after a pause: one pop-up at a time, the first that is due.
public static partial class RewardPopupController
{
    /// <summary>Over any screen.</summary>
    private static readonly GuardedStep[] Notices =
    [
        new("StateMigrationTOS"),
        new("StateTOS"),
        new("VPPAManager: ShowVVPAOverlay"),
        new("PersonalDataRequestDataProvider.ShowGDPRPopup"),
        new("GiftingManager.CanShowReminderPopUp"),
        new("QuestsManager.RefillCheck and CheckQuestReset, which show nothing"),
        new("PrivacyManager.CheckAndShowNewPrivacyPolicyPopup"),
        new("DynamicUsePopupManager: the downtime notice"),
    ];

    /// <summary>Only over home.</summary>
    private static readonly GuardedStep[] HomeChain =
    [
        new("EmailOptInManager.ShowInitialDialog"),
        new("EmailOptInManager.ShowFinalDialog"),
        new("PrgManager.ShowPrgFtueOverlay"),
        new("DailyBonusManager: ShowDailyChallenge"),
        new("QuestsManager: the introduction"),
        new("QuestsManager: the bonus to play later"),
        new("StarterPuzzlePacksManager: the packs without an unlock day"),
        new("DailyBonusManager: the bonus reward"),
        new("DailyBonusManager: the calendar at launch"),
        new("DailyBonusManager: the calendar once more"),
        new("CollectionEvent.ClaimBadge"),
        new("StarterPuzzlePacksManager: the packs on their unlock day"),
        new("EarlyGameQuestManager.CheckAndShowReward"),
        new("WeeklyChallengeManager.CheckAndSurfaceRewardPopup"),
        new("TrophyManager: CheckAchievementReward"),
        new("StreakReward", static () => Game.StreakManager.ShouldShowTheReward(),
            static () => GameStateManager.StateStreakReward(Game.StreakManager.GetAndGrantStreakReward())),
        new("PuzzlePackManager.CheckAndSurfacePuzzlePackCompletePopup"),
        new("PuzzlePackSaleManager: ShowPuzzlePackSaleOverlay"),
        new("StarterPuzzlePacksManager: the reward of the challenge"),
        new("WordSeekerEvent: StateWordSeekerInfo"),
        new("FillerEventManager.ShowFillerEventRewardPopup"),
        new("FillerEventManager.ShowFillerEventFinalRewardPopup"),
        new("DynamicUsePopupManager: the feedback"),
        new("QuestsManager: the try-out"),
        new("QuestsManager: the reminder"),
        new("CollectionEvent.ShowRewards"),
    ];

    /// <summary>
    /// Null until ShowPopups has run once, which is why PostponePopups uses ?. on it. Passed by
    /// ref, so that Restart can put the new routine here.
    /// </summary>
    private static Routine? home;

    public static void ShowPopups() => Restart(ref home, ShowAllPopups());

    /// <summary>What is due waits for the next occasion.</summary>
    public static void PostponePopups() => home?.Stop();

    private static IEnumerator<Wait?> ShowAllPopups()
    {
        // The task starts here and runs beside the routine, which resumes once it has ended, well
        // or not.
        var prepared = Prepare();
        Game.Forget(prepared);
        yield return prepared;
        // Success is asked for as well as the result, because reading Result of a failed or
        // cancelled task would throw. In each of these cases, and when Prepare answers false, this
        // run ends without a pop-up.
        if (prepared is not { IsCompletedSuccessfully: true, Result: true })
            yield break;
        yield return Wait.Until(static () => OnLaunchPopUpShownComplete);
        yield return Wait.Seconds(Breath);
        var states = Game.GameStateManager;
        // The order of the three tests matters. An open pop-up stops everything before a step is
        // tried; a notice that ran makes the second test fail, so HomeChain cannot put another on
        // top; and the state is asked last, after the notices had their turn.
        if (!states.IsPopUpActive() && !GuardedStep.RunFirstDue(Notices) && states.Current<GameStateHome>())
            GuardedStep.RunFirstDue(HomeChain);
        // later: ComplianceManager.CheckAndEnableUaTracker
    }

    /// <returns>Whether the server is there to pay rewards.</returns>
    private static async Task<bool> Prepare()
    {
        var game = Game;
        // Both steps are required. If the user data did not arrive, the packages are not waited
        // for at all.
        if (!await game.Await(GameLoadingStep.UserDataSyncCompleted)
            || !await game.Await(GameLoadingStep.InitializedPackages))
            return false;
        // The answers of this wait and of the one for the sale data are not looked at: they delay
        // the pop-ups, but a false from them does not cancel the run.
        await game.Await(GameLoadingStep.DLBBlobLoaded);
        // Has to be finished before HomeChain is tried, where the step StreakReward asks the same
        // manager whether a reward is due.
        await game.StreakManager.CheckStreak();
        await game.Await(GameLoadingStep.PuzzlePackSaleBlobDataLoaded);
        return true;
    }
}
