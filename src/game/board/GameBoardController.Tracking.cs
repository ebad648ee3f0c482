/*
 * Turns what happens on the board into calls to JTrackManager, with the puzzle's names and dates
 * read from puzzleController at each call. StartPlay ends in TrackStart, which uses wasSaved to
 * tell a return from a first start; replay, leaving and completion have methods of their own.
 * TrackStart and TrackReplay share gridViewCount. Events often put other values into the same
 * positions than daily puzzles do, so the order of the arguments is part of what is reported.
 */
using Norvo.Core.Util;
using Tqv.Game.Managers;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Controllers;

// What analytics hear of the board.
public sealed partial class GameBoardController
{
    private JTrackManager Track => game.JTrackManager;

    private string TrackedUI => puzzleController.TrackingName!;

    private string? TrackedType => puzzleController.PuzzleTrackingType;

    private string? TrackedName => puzzleController.PuzzleTrackingName;

    private string? TrackedDay => puzzleController.PuzzleTrackingDOW;

    private string TrackedDate => puzzleController.PuzzleDateForTracking;

    private string TrackedRecency => puzzleController.PuzzleTrackingRecency;

    /// <summary>The puzzles of all events go by one type.</summary>
    private string? TrackedTypeOrEvent => IsEvent ? "event" : TrackedType;

    /// <summary>
    /// Stays "0" until the puzzle is completed, though Stars already has a value for the running
    /// clock.
    /// </summary>
    private string TrackedStars => StringUtil.ToStringInvariant(puzzleController.Completed ? Stars : 0);

    private void TrackTap(string what, string? family, int value = 1) =>
        Track.TrackUITap(TrackedUI, what, family, TrackedName, value);

    /// <summary>
    /// Sends gridViewCount as it stands, so a caller has to raise it afterwards: the first view
    /// goes out as 1, and a replay on the same board as 2.
    /// </summary>
    private void TrackView() => Track.TrackUIView(
        TrackedUI, gridType == ShowPuzzleGridType.regular ? "" : TrackedType,
        SeeWrong ? "see_wrong_on" : "see_Wrong_off", TrackedName, gridViewCount);

    private void TrackFirstDailyPuzzleShown()
    {
        if (KeyValueStore.GetInt(FirstDailyPuzzleKey) != 0)
            return;
        // Stored before the two calls, so if one of them throws, the milestone is not tried again
        // at the next puzzle.
        KeyValueStore.SetInt(FirstDailyPuzzleKey, 1);
        Track.TrackUIView("Lark_ftue_22", "", "gameboard", game.TutorialManager.GetFTUETypeTrackerParameter());
        Track.TrackMilestone("Lark_ftue_22", "1");
    }

    /// <summary>
    /// A puzzle from a pack or from dbc that had not been saved before sends the view alone,
    /// without a start.
    /// </summary>
    private void TrackStart()
    {
        TrackView();
        gridViewCount++;
        var round = origin == ShowPuzzleOrigin.replay ? 2 : 1;
        // later: PuzzlePackSaleManager, StarterPuzzlePacksManager, ThemedEvent and CollectionEvent tell of their starts
        if (wasSaved)
            TrackReturn(round);
        else if (origin is not (ShowPuzzleOrigin.puzzle_pack or ShowPuzzleOrigin.dbc))
            TrackFirstStart(round);
    }

    private void TrackFirstStart(int round)
    {
        // Events and regular grids send the bare round, 1 or 2. Other grids add the way in as a
        // second digit: a first play from the games list gives 10 * 1 + 2 = 12, a replay from
        // elsewhere 10 * 2 + 1 = 21.
        var value = IsEvent || gridType == ShowPuzzleGridType.regular
            ? round
            : 10 * round + (context.entryFrom == "games_list" ? 2 : 1);
        Track.TrackGameAction(
            "puzzle_start", TrackedTypeOrEvent, TrackedName, IsEvent ? TrackedDate : TrackedDay, TrackedRecency, value);
        // Name and date change places for events. TrackCompletion does likewise, but sends the day
        // where this sends the name of other puzzles.
        var (clazz, family) = IsEvent ? (TrackedName, TrackedDate) : (TrackedDate, TrackedName);
        Track.TrackSocial(
            "puzzle", "puzzle_start", TrackedTypeOrEvent, clazz, family, TrackedRecency, round == 2 ? "yes" : "no", 1);
    }

    private void TrackReturn(int round)
    {
        // Events report day and recency here; other puzzles report how far they are filled and
        // where the player came from.
        var (family, genus) = IsEvent ? (TrackedDay, TrackedRecency) : (Puzzle.CompletionPercentage, context.entryFrom);
        Track.TrackGameAction("puzzle_re_enter", TrackedTypeOrEvent, TrackedName, family, genus, round);
        Track.TrackSocial(
            "puzzle", "puzzle_re_enter", TrackedTypeOrEvent, TrackedName, IsEvent ? TrackedDate : TrackedDay,
            TrackedRecency, TrackedStars, 1);
    }

    /// <summary>
    /// Unlike TrackReturn, this sends the plain type even for an event, a fixed round of 2, and
    /// recency before the day in the social call.
    /// </summary>
    private void TrackReplay()
    {
        TrackView();
        gridViewCount++;
        Track.TrackGameAction(
            "puzzle_re_enter", TrackedType, TrackedName, Puzzle.CompletionPercentage, context.entryFrom, 2);
        Track.TrackSocial(
            "puzzle", "puzzle_re_enter", TrackedType, TrackedDate, TrackedRecency, TrackedDay, TrackedStars, 1);
    }

    /// <summary>
    /// Events send a plain 1 in place of the percentage.
    /// </summary>
    private void TrackLeave(string how) => Track.TrackGameAction(
        "puzzle_leave", TrackedTypeOrEvent, TrackedName, TrackedDay, how, IsEvent ? 1 : Puzzle.CompletionPercent);

    /// <summary>
    /// Open subscribes this to the event of the same name in puzzleController; the event's number
    /// is passed on unchanged.
    /// </summary>
    private void GridCellCompleted(int value) => Track.TrackGameAction(
        "clue_completed", TrackedType, TrackedName, TrackedDay, puzzleController.PuzzleTrackingGenus, value);

    private void TrackStreak()
    {
        Track.TrackSocial("streak", TrackedName, null, null, null, null, "", 1);
        // Without a backend user the streak goes out as 0.
        Track.TrackGameAction(
            "streak", TrackedType, TrackedDate, TrackedDay, TrackedRecency, game.BackendUser?.Streak ?? 0);
    }

    /// <summary>
    /// Adds this puzzle's stars to the stored total: 40 and 3 are sent as "43" and 3. If the total
    /// already held them, they would count twice.
    /// </summary>
    private void TrackProgression() => Track.TrackUIView(
        "progression", TrackedType, TrackedName, StringUtil.ToStringInvariant(PlayerProgression.Stars + Stars), Stars);

    /// <summary>
    /// The puzzle must already count as completed, or TrackedStars sends "0".
    /// </summary>
    private void TrackCompletion()
    {
        var seconds = puzzleController.TimerElapsed;
        var (clazz, family) = IsEvent ? (TrackedName, TrackedDate) : (TrackedDate, TrackedDay);
        // A daily puzzle of another date than today is called "archive", but only in the social
        // call; the game action below keeps "daily".
        var phylum = TrackedTypeOrEvent == "daily" && puzzleDate != game.Today ? "archive" : TrackedTypeOrEvent;
        Track.TrackSocial("puzzle", "puzzle_complete", phylum, clazz, family, TrackedRecency, TrackedStars, seconds);
        Track.TrackGameAction("puzzle_complete", TrackedTypeOrEvent, clazz, family, TrackedRecency, seconds);
    }

    private void TrackCount(string milestone, int count) =>
        Track.TrackMilestone(milestone, StringUtil.ToStringInvariant(count));
}
