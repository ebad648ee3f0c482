/*
 * Works out the names, dates and codes under which play is reported, from the puzzle's origin,
 * grid size and published date and from the screen's view. Tracking decides type, name, day and
 * genus together, and four properties each hand out one part of it. Nothing is stored: a read
 * computes afresh, so an answer can change when latestDateAvailable moves on to another day.
 * TrackKey and TrackIfCompleted send the reports while the player types or deletes, and send
 * nothing without a track manager.
 */
using System.Globalization;
using Tqv.Game.Core.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Core.Controllers;

// How the puzzle is named in what is told about play.
public sealed partial class SolverPuzzleController
{
    private const string Starter = "starter";

    public string? TrackingName => solverScreen is null ? null
        : solverScreen.GridVisible ? "gameboard_reg"
        : "gameboard_list";

    public string? PuzzleTrackingType => Tracking.Type;

    public string? PuzzleTrackingName => Tracking.Name;

    public string? PuzzleTrackingDOW => Tracking.DayOfWeek;

    public string PuzzleTrackingGenus => Tracking.Genus;

    public string PuzzleMiniTrackingGenus => origin == ShowPuzzleOrigin.starter ? "-1"
        : IsLatest(ShowPuzzleGridType.mini) ? "1"
        : "0";

    public string PuzzleMidiTrackingGenus => IsLatest(ShowPuzzleGridType.midi) ? "1" : "0";

    public string PuzzleDate => origin == ShowPuzzleOrigin.starter ? Starter : DateText(Puzzle.Description.Published);

    /// <summary>
    /// A year below 1000 gets 2000 added, so year 24 is reported as 2024. The 29th of February
    /// survives this, since a year and the one 2000 later are both leap years or neither is.
    /// </summary>
    public string PuzzleDateForTracking => Puzzle.Description.Published is { Year: < 1000 } date
        && origin != ShowPuzzleOrigin.starter
            ? DateText(date.AddYears(2000))
            : PuzzleDate;

    /// <summary>
    /// The null test covers both event origins. For the origins left to the last case, a puzzle
    /// without a date equals no latest date and so counts as archive.
    /// </summary>
    public string PuzzleTrackingRecency => origin switch
    {
        ShowPuzzleOrigin.starter => Starter,
        ShowPuzzleOrigin.dbc => "dbc",
        ShowPuzzleOrigin.undefined or ShowPuzzleOrigin.puzzle_pack => "",
        ShowPuzzleOrigin.collection_event or ShowPuzzleOrigin.advent_event when RealDate is null => "",
        _ => RealDate == latestDateAvailable() ? "active" : "archive",
    };

    /// <summary>
    /// The or joins patterns and binds closer than &amp;&amp;, so the Sunday test applies to all
    /// four origins.
    /// </summary>
    public string PuzzleTrackingGoodsPrefix =>
        origin is ShowPuzzleOrigin.today or ShowPuzzleOrigin.archives or ShowPuzzleOrigin.in_progress
            or ShowPuzzleOrigin.replay && RealDate?.DayOfWeek == DayOfWeek.Sunday
            ? "sunday_"
            : "";

    /// <summary>Whether the puzzle counts as one of today's, whatever its size.</summary>
    public bool IsTodaysPuzzle => origin == ShowPuzzleOrigin.today
        || (origin == ShowPuzzleOrigin.archives && RealDate == latestDateAvailable());

    private DateTime? RealDate => Puzzle.Description.Published is { } stored ? DailyDate.FromStored(stored).Real : null;

    private (string? Type, string? Name, string? DayOfWeek, string Genus) Tracking
    {
        get
        {
            // Grids other than regular put their enum name in front, as in mini_daily. A mini from
            // the archives with the latest date has that type too, but its genus stays 4, where
            // one opened as today's has 0.
            var prefix = gridType == ShowPuzzleGridType.regular ? "" : $"{gridType}_";
            var name = prefix + DateText(Puzzle.Description.Published);
            var day = RealDate is { } date ? Day.ToStringForTracking(date.DayOfWeek) : "";
            return origin switch
            {
                ShowPuzzleOrigin.today or ShowPuzzleOrigin.in_progress or ShowPuzzleOrigin.replay =>
                    (prefix + "daily", name, day, "0"),
                ShowPuzzleOrigin.archives =>
                    (prefix + (PuzzleTrackingRecency == "active" ? "daily" : "archive"), name, day, "4"),
                ShowPuzzleOrigin.dbc => (prefix + "bonus", name, day, "3"),
                ShowPuzzleOrigin.starter => ("starters", "starters", "starters", "-1"),
                ShowPuzzleOrigin.puzzle_pack => Event("2"),
                ShowPuzzleOrigin.advent_event or ShowPuzzleOrigin.collection_event => Event("1"),
                _ => (null, null, null, "-1"),
            };

            (string, string, string, string) Event(string genus) =>
                (prefix + origin, prefix + origin, origin.ToString(), genus);
        }
    }

    private static string DateText(DateTime? date) => date is { } day ? TimeUtils.DateString(day) : "";

    /// <summary>
    /// Compares stored dates, and the stored form is built from the real date and the size. A
    /// puzzle without a date is never the latest.
    /// </summary>
    private bool IsLatest(ShowPuzzleGridType size) =>
        Puzzle.Description.Published == new DailyDate(latestDateAvailable(), size).Stored;

    /// <summary>
    /// Minis and midis send their own genus in place of the one from Tracking. All these codes are
    /// whole numbers as text, -1 included, so the parse can't fail on them.
    /// </summary>
    private void TrackKey(string action, bool isCorrect)
    {
        var (type, _, _, genus) = Tracking;
        var value = gridType switch
        {
            ShowPuzzleGridType.midi => PuzzleMidiTrackingGenus,
            ShowPuzzleGridType.mini => PuzzleMiniTrackingGenus,
            _ => genus,
        };
        track?.TrackGameAction(action, TrackingName, type, PuzzleDateForTracking, isCorrect ? "correct" : "incorrect",
            int.Parse(value, CultureInfo.InvariantCulture));
    }

    private void TrackIfCompleted(GridEntry? entry)
    {
        // A missing entry gives null, which also differs from false, so only an existing entry
        // that needs no response gets past.
        if (entry?.NeedsResponse != false)
            return;
        var (type, name, day, genus) = Tracking;
        track?.TrackGameAction("clue_completed", type, name, day, genus, entry.IsCorrect ? 1 : 0);
    }
}
