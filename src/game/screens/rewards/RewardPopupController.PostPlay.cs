/*
 * Runs what follows once the result of a solved puzzle has closed. ShowPuzzlePostPlayPopups starts
 * the sequence through Restart, which stops an earlier run first. PuzzlePostPlay waits for the
 * board to be uncovered or gone, then hands the table from PostPlaySteps to GuardedStep.RunAll.
 * The table is built for each solved puzzle, because its conditions read that puzzle.
 */
using Engine;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Controllers;

// The way back from a solved puzzle, once its result has closed.
public static partial class RewardPopupController
{
    private static Routine? postPlay;

    public static void ShowPuzzlePostPlayPopups(SolverPuzzleController solved) =>
        Restart(ref postPlay, PuzzlePostPlay(solved));

    public static IEnumerator<Wait?> PuzzlePostPlay(SolverPuzzleController solved)
    {
        var states = Game.GameStateManager;
        // A result lying over the board keeps the board on the stack without being current, so
        // both halves are false and the wait goes on. The second half ends it when the board has
        // left the stack some other way; it could never become current then.
        yield return Wait.Until(() => states.Current<GameStateBoard>() || !states.Contains<GameStateBoard>());
        GuardedStep.RunAll(PostPlaySteps(solved));
    }

    /// <summary>Whether the player has reason to be pleased.</summary>
    /// <param name="classTracker">That reason, for analytics.</param>
    public static bool CanShowRateMePrompt(SolverPuzzleController solved, out string classTracker)
    {
        // A best time goes before three stars, and a time equal to the best counts: 300 seconds
        // against a best of 300 gives "best_time". A puzzle without a publishing date has no
        // weekday to compare with and gives "", hence false.
        var seconds = solved.TimerElapsed;
        classTracker = solved.Puzzle.Description.Published is not { } date ? ""
            : PlayerStatsManager.GetBestSolveTime(date.DayOfWeek) >= seconds ? "best_time"
            : PlayerStatsManager.GetStarCount(seconds, ShowPuzzleGridType.regular) == 3 ? "three_stars"
            : "";
        return classTracker != "";
    }

    /// <summary>All that are due are taken.</summary>
    private static GuardedStep[] PostPlaySteps(SolverPuzzleController solved)
    {
        // Shared by two lambdas of the table: the condition of the rating step writes it, and its
        // action reads it, so the condition has to run first.
        var reason = "";
        return
        [
            new("the board goes", Do: Game.GameStateManager.CheckAndPopCurrent<GameStateBoard>),
            new("DailyBonusManager: ShowDailyLoginBonusOverlay, then WaitTillActivePopup"),
            new("AppRatePromptEvent", () => CanShowRateMePrompt(solved, out reason),
                () => Game.GameEventManager.FireEvent(GameEventManager.AppRatePromptEventId, reason)),
            new("PushNotificationPromptManager.PossibleContact"),
            new("GameStateHome.ShowHomePanel",
                () => solved.Origin == ShowPuzzleOrigin.today
                    && Game.LocalDatabaseManger.PuzzleDatabase.IsTodayAllPuzzlesCompleted(),
                static () => Game.GameStateManager.GetGameMode<GameStateHome>()?.ShowHomePanel()),
            new("TutorialManager.ShouldShowCalendarPanel: GameStateHome.ShowPuzzlesPanel"),
        ];
    }
}
