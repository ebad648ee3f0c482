/*
 * Decides after a right word whether a frenzy reveals letters in the grid, and keeps the counters
 * behind that decision. Watch ties in a solver's events; from then on a right word runs through
 * OnCorrectWordEnter, ValidateForFrenzyTrigger and TriggerFrenzy, and the end of the player's
 * first frenzy leads on to Explain. The rules come from an experiment and are loaded on first use.
 * The counters live in the player's record, which is requested when a session is acquired and
 * handed in through SetFrenzyModeDataBlob. Changes to them set blobChanged, which
 * SaveFrenzyDataToBlob looks at.
 */
using Engine;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.GameStates;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

/// <summary>Rewards right words: now and then one throws a few letters into the grid. Midis go by the rules and the
/// counts of minis.</summary>
public sealed class FrenzyModeManager
{
    private const string Experiment = "TQV_FrenzyMode_Config";
    private const double SecondsBeforePopup = 0.8;

    /// <summary>The record holds something that a save should bring to the server.</summary>
    public bool blobChanged;

    private readonly TqvGame game;

    /// <summary>The hashes of the words that have had their chance, so that typing one again brings nothing.</summary>
    private readonly HashSet<int> tempStoreCompletedclue = [];

    /// <summary>
    /// Null until first asked for. A failed load is kept too, as a pair of nulls, so the
    /// experiment's variables have to be there by the first read.
    /// </summary>
    private (FrenzyModeQomTemplate? Regular, FrenzyModeQomTemplate? Minis)? rules;
    /// <summary>
    /// Skips since the last frenzy, whatever the puzzle; only reports use the number.
    /// </summary>
    private int skippedWords;

    public FrenzyModeManager(TqvGame game)
    {
        this.game = game;
        game.GameEventManager.RegisterEventHandler(
            GameEventManager.RnxSessionAcquiredEvent, (_, _) => game.UserDataSyncManager.RetrieveFrenzyBlobData());
    }

    public FrenzyModeQomTemplate? QomModelRegular => (rules ??= LoadFrenzyQom()).Regular;

    public FrenzyModeQomTemplate? QomModelMinis => (rules ??= LoadFrenzyQom()).Minis;

    public bool FrenzyEnabledForRegularPuzzle => QomModelRegular?.NoOfLettersToBeUnlock > 0;

    public bool FrenzyEnabledForMiniPuzzle => QomModelMinis?.NoOfLettersToBeUnlock > 0;

    /// <summary>Null until the blob is loaded; so long there is no frenzy.</summary>
    public FrenzyDataModel? DataBlobModel { get; private set; }

    /// <summary>
    /// One kind of grid is enough to have words counted; ValidateForFrenzyTrigger then turns down
    /// the kind whose own rules are off.
    /// </summary>
    private bool IsEnabled => FrenzyEnabledForRegularPuzzle || FrenzyEnabledForMiniPuzzle;

    public void SetFrenzyModeDataBlob(FrenzyDataModel? record) =>
        DataBlobModel = record ?? new() { TriggerCountResetDate = game.Today };

    public void SaveFrenzyDataToBlob()
    {
        // With W2E enabled the record is saved even if nothing in it has changed.
        if (DataBlobModel is not null && (blobChanged || game.W2ERewardManager.W2EEnabled()))
            game.Forget(game.UserDataSyncManager.SaveFrenzyData());
    }

    /// <summary>Hears of the words of this puzzle from now on.</summary>
    public void Watch(SolverPuzzleController solver)
    {
        // With its hash already in the set, a revealed word brings no frenzy when it is completed.
        // Call Watch once for each solver, since a second call would count its words twice.
        solver.RevealingEntry += entry => tempStoreCompletedclue.Add(entry.Solution.GetHashCode());
        solver.CorrectWordEntered += () => OnCorrectWordEnter(solver);
    }

    /// <summary>Counts a word towards the next frenzy.</summary>
    public void IncrementCooldownCountToMoreFrenzy(string puzzleDate, bool isSkipped)
    {
        if (DataBlobModel is null)
            game.JTrackManager.TrackPerformance(
                "Frenzy_blob_null", "frenzy_blob", isSkipped ? "next_navigation" : "correct_word",
                FrenzyEnabledForMiniPuzzle ? 1 : 0);
        else if (CountersOf(puzzleDate) is { } counters)
        {
            counters.CooldownCountToMoreFrenzy++;
            skippedWords += isSkipped ? 1 : 0;
            blobChanged = true;
        }
    }

    /// <summary>The puzzle is solved; played again it begins anew.</summary>
    public void ResetNoOfFrenzyCountInPuzzle(string puzzleDate)
    {
        tempStoreCompletedclue.Clear();
        // Without its old counters the puzzle starts from zero at the next lookup in CountersOf;
        // the day's counts stay.
        if (TimeUtils.TimeFromString(puzzleDate) is { } date && DataBlobModel?.FrenzypuzzleData?.Remove(date) == true)
            blobChanged = true;
    }

    private void OnCorrectWordEnter(SolverPuzzleController solver)
    {
        if (!IsEnabled)
            return;
        // Both counts go up before the check, so this word is part of them: with a cooldown of 5,
        // the fifth word after a frenzy can bring the next.
        solver.NoOfCorrectWordsInPuzzle++;
        IncrementCooldownCountToMoreFrenzy(solver.PuzzleDate, isSkipped: false);
        ValidateForFrenzyTrigger(solver);
    }

    private void ValidateForFrenzyTrigger(SolverPuzzleController solver)
    {
        // SelectedEntry is still the finished word, because KeyboardLetter raises the event before
        // it moves on. The hash is added last, so a word spends its one chance only when counters
        // exist, but then even if the checks below turn it down.
        if (DataBlobModel is not { } record || CountersOf(solver.PuzzleDate) is not { } puzzle
            || !tempStoreCompletedclue.Add(solver.SelectedEntry!.Solution.GetHashCode()))
            return;
        var isRegular = solver.GridType == ShowPuzzleGridType.regular;
        // A reference into the record, so that today++ in TriggerFrenzy changes the stored count
        // itself.
        ref var today = ref FrenziesToday(record, isRegular);
        var template = (isRegular ? QomModelRegular : QomModelMinis) is { NoOfLettersToBeUnlock: > 0 } on ? on : null;
        var words = solver.NoOfCorrectWordsInPuzzle;
        var track = game.JTrackManager;
        var type = solver.PuzzleTrackingType;

        // The player's first frenzy is free of the puzzle, day and cooldown limits, but not of the
        // setting and the threshold. A percentage equal to the threshold still passes, while a
        // count equal to its limit doesn't: with a day limit of 3, the fourth frenzy is refused.
        if (template is null || !game.User.Settings.FrenzyMode
            || solver.WordCompletionPercentage() > template.FrenzyStopThreshold
            || (record.IsFirstFrenzyDone && (puzzle.NoOfFrenzyCountInPuzzle >= template.FrenzyPuzzleCountLimit
                || today >= template.FrenzyDayCountLimit
                || puzzle.CooldownCountToMoreFrenzy < template.CooldownCountToMoreFrenzy)))
        {
            track.TrackGameAction(
                "frenzy_stop", $"{puzzle.NoOfFrenzyCountInPuzzle}", $"{template?.FrenzyStopThreshold ?? (object)false}",
                null, type, words);
            return;
        }

        // After the first frenzy the checks above have settled everything. For the first one, with
        // 3 words and 120 seconds as the rules, the third right word brings it at any time, but
        // the second or fourth only from 120 seconds on.
        string reason;
        if (record.IsFirstFrenzyDone)
        {
            reason = "skipped_word_count";
            track.TrackGameAction(
                "frenzy_eligible", "word_count", $"{words}", $"{skippedWords}", type, skippedWords == 0 ? 1 : 0);
        }
        else if (words == template.MinWordsToFirstFrenzy)
            reason = "correct_word_count";
        else if (solver.TimerElapsed >= template.MaxTimeToFirstFrenzy)
        {
            reason = "time_limit";
            track.TrackGameAction("frenzy_eligible", reason, $"{words}", null, type, solver.TimerElapsed);
        }
        else
            return;

        var letters = template.NoOfLettersToBeUnlock;
        TriggerFrenzy(solver, letters, puzzle, ref today);
        track.TrackUIView(solver.PuzzleTrackingName ?? "", "frenzy_trigger", reason, type, letters);
        track.TrackGameAction(
            "frenzy_trigger", $"{puzzle.NoOfFrenzyCountInPuzzle}", $"{today}", reason, $"{letters}", 1);
    }

    private void TriggerFrenzy(SolverPuzzleController solver, int letters, FrenzyModePuzzleData puzzle, ref int today)
    {
        // If the reveal doesn't start, no counter moves, so a cooldown that was reached stays
        // reached and the next new right word can try again.
        if (!solver.FrenzyModeRevealRandom(letters, null, null, () => OnFrenzyTriggerCompleted(solver)))
        {
            Log<FrenzyModeManager>.Warn(" Frenzy Animation failed to trigger");
            return;
        }
        puzzle.NoOfFrenzyCountInPuzzle++;
        puzzle.CooldownCountToMoreFrenzy = skippedWords = 0;
        // The puzzle's count includes this frenzy already and the day's doesn't yet, so the first
        // of both is sent as 1 and 0.
        game.JTrackManager.TrackGameAction(
            "frenzy_trigger", $"{puzzle.NoOfFrenzyCountInPuzzle}", $"{today}", $"{solver.NoOfCorrectWordsInPuzzle}",
            solver.PuzzleTrackingName, letters);
        today++;
    }

    private void OnFrenzyTriggerCompleted(SolverPuzzleController solver)
    {
        // Goes on only while the first frenzy is outstanding, so that it is explained once. The
        // flag is set when the reveal has finished, not when it starts.
        if (DataBlobModel is not { IsFirstFrenzyDone: false } record || game.Ended.IsCancellationRequested)
            return;
        record.IsFirstFrenzyDone = true;
        game.CoroutineManager.StartCoroutine(Explain(solver));
    }

    /// <summary>In the player's next pause, so that the pop-up cuts no word in two.</summary>
    private IEnumerator<Wait?> Explain(SolverPuzzleController solver)
    {
        GridVector selection;
        do
        {
            // Each round compares the selection before and after the wait; if typing or a tap has
            // moved it, another 0.8 seconds begin.
            selection = solver.Selection;
            yield return Wait.Seconds(SecondsBeforePopup);
        }
        while (selection != solver.Selection);
        // During the wait the puzzle may have been solved or the board left. The explanation is
        // then dropped for good, as IsFirstFrenzyDone is already set.
        if (solver.Completed || !game.GameStateManager.Contains<GameStateBoard>())
            yield break;
        GameStateManager.FrenzyModePopUp();
        if (QomModelRegular is { } regular)
            game.JTrackManager.TrackUIView(
                "frenzy_ftue", FrenzyEnabledForRegularPuzzle ? "qom_enabled" : "qom_disabled",
                $"{regular.NoOfLettersToBeUnlock}",
                game.User.Settings.FrenzyMode ? "settings_enabled" : "settings_disabled");
    }

    private ref int FrenziesToday(FrenzyDataModel record, bool isRegular)
    {
        // Any date but today's sets both counts to zero, so this has to run before either is read.
        if (record.TriggerCountResetDate != game.Today)
        {
            record.TriggerCountResetDate = game.Today;
            record.TriggerCountForRegularPuzzle = record.TriggerCountForMiniPuzzle = 0;
        }
        return ref isRegular ? ref record.TriggerCountForRegularPuzzle : ref record.TriggerCountForMiniPuzzle;
    }

    /// <summary>Null without a record, and for a puzzle without a date.</summary>
    private FrenzyModePuzzleData? CountersOf(string puzzleDate)
    {
        if (TimeUtils.TimeFromString(puzzleDate) is not { } date)
        {
            Log<FrenzyModeManager>.Warn("Datetime parse failed");
            return null;
        }
        // The first lookup stores new counters under the date, so later calls get and change the
        // same object. A record whose dictionary is null gives null, and its words go uncounted.
        return DataBlobModel?.FrenzypuzzleData is { } puzzles
            ? puzzles[date] = puzzles.GetValueOrDefault(date) ?? new()
            : null;
    }

    private (FrenzyModeQomTemplate?, FrenzyModeQomTemplate?) LoadFrenzyQom()
    {
        if (game.QomManager.GetOptimization(Experiment)?.Variables is not { } variables)
        {
            Log<FrenzyModeManager>.Warn("{0} not loaded", Experiment);
            return default;
        }
        // Regular grids need a true regularEnabled. Minis can be on while regular grids are off,
        // by a true minisEnabled and their own minisConfig; with minisEnabled absent they share
        // the regular template, or its null.
        var isOn = StringUtil.ParseBool(variables.GetValueOrDefault("regularEnabled"), false);
        var regular = isOn ? Read("regular") : null;
        // Where nothing is said of minis, they go by the regular rules.
        return (regular, !variables.TryGetValue("minisEnabled", out var minis) ? regular
            : StringUtil.ParseBool(minis, isOn) ? Read("minis")
            : null);

        FrenzyModeQomTemplate? Read(string kind)
        {
            var template = ExperimentRules.Read<FrenzyModeQomTemplate>(variables.GetValueOrDefault($"{kind}Config"));
            // A null template passes this test without a warning. One without letters is still
            // returned, and it is the checks for more than 0 letters elsewhere that switch it off.
            if (template?.NoOfLettersToBeUnlock <= 0)
                Log<FrenzyModeManager>.Warn(
                    " {0} NoOfLettersToBeUnlock in qom is 0 or negative, revalidate {1} in qom ", kind, Experiment);
            return template;
        }
    }
}
