using Engine;
using Norvo.Core.Util;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Controllers;

// The full grid, and all that follows a solve.
public sealed partial class GameBoardController
{
    private const string PraiseworthyPuzzlesCompletedKey = "LeaderboardPuzzlesCompleted";
    private const string AlmostThere = "Almost there: some letters are wrong";

    /// <summary>The lines below it wait for the server, but only a moment longer than the celebration lasts.</summary>
    private static readonly GuardedStep ServersAnswer = new("the server's answer");

    private bool wasFull;
    private bool isCelebrating;

    /// <summary>Ends when the server has heard of the solve, and all has happened that follows from its answer.
    /// </summary>
    private Task completionReport = Task.CompletedTask;

    private bool IsArchive => IsDailyPuzzle && puzzleDate != game.Today;

    private bool IsPraiseworthy => puzzleController.TimerElapsed > 30
        && new CorrectnessEventArgs(Puzzle) is var grid && (float)grid.CellCountRevealed / grid.CellCountWhite < 0.25f;

    /// <summary>What follows a solve, in this order. A line without an action waits for its feature.</summary>
    private GuardedStep[] FollowUps =>
    [
        new("count before", Do: () => TrackCount("complete_puzzle", PlayerStatsManager.AllCompletedPuzzles)),
        new("WordSeekerEvent counts the puzzle"),
        new("store and report", Do: () => game.Forget(
            completionReport = game.PuzzleManager.PuzzleSyncManager.OnPuzzleCompleted(puzzleController))),
        new("WordSeekerEvent unlocks a bonus challenge"),
        new("save", Do: SavePuzzle),
        new("count for the session", Do: Track.AccumulatePuzzlesCompletedForSession),
        new("count of the archive", () => IsArchive,
            () => TrackCount("complete_archivepuzzle", PlayerStatsManager.AllCompletedRegularPuzzles)),
        new("statistics", Do: () =>
            PlayerStatsManager.OnPuzzleCompleted(Puzzle.Description.SourceMoniker, puzzleDate, IsArchive, gridType)),
        new("DailyBonusManager.OnPuzzleComplete"),
        new("bonus puzzle", () => origin == ShowPuzzleOrigin.dbc,
            () => Track.TrackGameAction("puzzle_complete", "bonus", TrackedDate, TrackedDay, "expiring", 1)),
        new("TapjoyAdProvider.ReportPuzzleComplete"),
        new("praise", () => IsDailyPuzzle && IsPraiseworthy, CountPraiseworthySolve),
        new("streak", () => IsDailyPuzzle, TrackStreak),
        new("best time", () => IsDailyPuzzle && gridType == ShowPuzzleGridType.regular, KeepBestTime),
        new("TutorialCompletedTrophy.TutorialCompleted"),
        new("progression", Do: TrackProgression),
        new("PuzzlePackSaleManager and StarterPuzzlePacksManager count the puzzle"),
        new("completion", Do: TrackCompletion),
        new("CollectionEvent counts the puzzle"),
        new("FillerEventManager counts a collectible"),
        ServersAnswer,
        new("ThemedEvent.Reload"),
        new("video offers", Do: () => game.W2ERewardManager.RemovePuzzleData(puzzleDate)),
        new("frenzy", Do: () => game.FrenzyModeManager.ResetNoOfFrenzyCountInPuzzle(puzzleController.PuzzleDate)),
        new("save both", Do: game.FrenzyModeManager.SaveFrenzyDataToBlob),
        new("TapjoyAdProvider.ReportCompletedAction"),
        new("TrophyManager steps the trophies of solves"),
        new("EarlyGameQuestManager.OnPuzzleComplete"),
        new("CollectionEventCollector.AccumulateCollectedItems"),
    ];

    private static void CountPraiseworthySolve()
    {
        _ = int.TryParse(KeyValueStore.GetString(PraiseworthyPuzzlesCompletedKey), out var count);
        KeyValueStore.SetString(PraiseworthyPuzzlesCompletedKey, StringUtil.ToStringInvariant(count + 1));
    }

    private void HandlePuzzleCorrectnessChanged(object? sender, CorrectnessEventArgs grid)
    {
        // later: CollectionEventCollector.CollectAll()
        if (grid.FullyFilledCorrectly)
            OnPuzzleCompleted();
        else if (grid.FullyFilledIncorrectly && !wasFull)
            ShowTutorialAlmostThere();
        wasFull = grid.CellCountFilled == grid.CellCountWhite;
    }

    private void ShowTutorialAlmostThere()
    {
        view.TellOfMistakes(AlmostThere); // later: StarterPuzzleTutorialGameBoardController says it instead
        Database.TryWrite(database => database.PuzzleDatabase.SetAlmostThereShown(context.puzzleID));
    }

    private void OnPuzzleCompleted()
    {
        puzzleController.Completed = isCelebrating = true;
        view.canStartTimer = false;
        StopTimer();
        // later: AdManager hides the banner until post-play
        new GuardedStep("celebration", Do: () => view.ShowPuzzleCompleteAnimation(
            WeekDayHelper.GetKind(DailyDate.FromStored(puzzleDate)).Palette, puzzleController.TimerElapsed)).Run();
        // Not among the board's own routines: what was earned must not depend on the board's staying.
        game.CoroutineManager.StartCoroutine(FollowSolve());
    }

    private IEnumerator<Wait?> FollowSolve()
    {
        foreach (var step in FollowUps)
        {
            step.Run();
            if (step != ServersAnswer)
                continue;
            yield return Wait.Until(() => completionReport.IsCompleted || IsCelebrationOver());
            yield return WaitForServer(completionReport);
        }
        Start(HandlePuzzlePostPlayCompletion());
    }

    private bool IsCelebrationOver() => disposed || !view.IsPuzzleCompleteAnimationInProgress();

    private IEnumerator<Wait?> HandlePuzzlePostPlayCompletion()
    {
        yield return Wait.Until(() => IsCelebrationOver() && !game.GameStateManager.IsPopUpActive());
        ShowPuzzlePostPlayOverlay();
        // The celebration stays beneath it, or the bare board would flash up. It only goes from a board that is still
        // there afterwards, because the pop-up has failed.
        yield return Wait.Until(game.GameStateManager.Current<GameStateBoard>);
        yield return Wait.Seconds(1);
        isCelebrating = false;
        view.HidePuzzleCompleteAnimation();
    }

    // later: the pop-ups of ThemedEvent and CollectionEvent
    private void ShowPuzzlePostPlayOverlay() =>
        game.GameStateManager.Add<GameStatePuzzlePostPlay, GameModePuzzlePostPlayOverlayContext>(
            new() { DeactivatesPreviousGameMode = false, puzzleController = puzzleController });

    private void KeepBestTime()
    {
        if (PlayerStatsManager.GetBestSolveTime(puzzleDate.DayOfWeek) is not { } best
            || best < puzzleController.TimerElapsed)
            return;
        Track.TrackGameAction("new_best_time", TrackedType, TrackedDate, TrackedDay, TrackedRecency, best);
        KeyValueStore.SetLong(PlayerStatsManager.BestTimeKey, best);
    }
}
