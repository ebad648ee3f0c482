/*
 * Reads solve times and unfinished puzzles from the puzzle table, and turns a time into one to
 * three stars. The queries are put together from shared SQL fragments and run by Select, anew on
 * each call; only the star goals and the counts are held in static state. Initialize fills both
 * and needs a running game with its databases, while Reset puts them back, since static fields
 * outlive a game. Goals for minis and midis can come from experiments, those for regular puzzles
 * are fixed.
 */
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.SQLite;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

/// <summary>What the player's own puzzles tell about him: how many, how fast, and the stars that a time is worth.
/// </summary>
public static partial class PlayerStatsManager
{
    /// <summary>
    /// In minutes, and exclusive: exactly 10 minutes earn two stars.
    /// </summary>
    public const int ThreeStarThresholdForRegular = 10;
    public const int TwoStarThresholdForRegular = 20;

    /// <summary>The preference with the last best time that the player set on a regular puzzle.</summary>
    public const string BestTimeKey = "BestTime";

    /// <summary>
    /// The days that the average covers, the latest one included.
    /// </summary>
    private const int AverageDays = 30;

    /// <summary>
    /// The size of a puzzle is told by the year of its stored date alone. The three filters must
    /// neither overlap nor leave a gap, or a puzzle would be counted twice or not at all. The year
    /// 1200 is a mini, 1700 a midi, 2020 regular.
    /// </summary>
    private static readonly FormattableString MiniPuzzleFilter =
        $"published_date BETWEEN '1000-01-01' AND '1499-12-31'";

    private static readonly FormattableString MidiPuzzleFilter =
        $"published_date BETWEEN '1500-01-01' AND '1999-12-31'";

    private static readonly FormattableString RegularPuzzleFilter =
        $"published_date NOT BETWEEN '1000-01-01' AND '1999-12-31'";

    private static readonly FormattableString IsCompleted = $"completed_datetime_UTC != ''";
    /// <summary>
    /// The moniker stands without quotes because a FormattableString keeps it apart from the SQL
    /// text, as a value for the database to fill in.
    /// </summary>
    private static readonly FormattableString IsDaily = $"source_moniker = {DailyPuzzleAgent.Moniker}";

    private static readonly StarGoals UsualMiniGoals = new(1, 2);
    private static readonly StarGoals UsualMidiGoals = new(6, 8);

    /// <summary>
    /// Has to stay below the usual goals: initialized before them, it would copy goals of 0.
    /// </summary>
    private static StarGoals miniGoals = UsualMiniGoals;
    private static StarGoals midiGoals = UsualMidiGoals;

    public static int ThreeStarGoalForMini => miniGoals.Three;
    public static int TwoStarGoalForMini => miniGoals.Two;
    public static int ThreeStarGoalForMidi => midiGoals.Three;
    public static int TwoStarGoalForMidi => midiGoals.Two;

    public static int? BestDailySolveTimeForRegular => GetBestDailySolveTime(ShowPuzzleGridType.regular);
    public static int? BestDailySolveTimeForMini => GetBestDailySolveTime(ShowPuzzleGridType.mini);
    public static int? BestDailySolveTimeForMidi => GetBestDailySolveTime(ShowPuzzleGridType.midi);

    public static int? ThirtyDayAverageSolveTimeForRegular => GetAverage(ShowPuzzleGridType.regular);
    public static int? ThirtyDayAverageSolveTimeForMini => GetAverage(ShowPuzzleGridType.mini);
    public static int? ThirtyDayAverageSolveTimeForMidi => GetAverage(ShowPuzzleGridType.midi);

    /// <summary>
    /// Looked up on each use, so that no store of a former game is held here.
    /// </summary>
    private static LocalDatabaseManger Stores => GameMvt.Instance.LocalDatabaseManger;

    private static TqvDatabase Database => Stores.TqvDatabase;

    private static DateTime LatestDate => GameMvt.Instance.Today;

    /// <summary>A new game begins without the counts and goals of the one before.</summary>
    public static void Reset()
    {
        (miniGoals, midiGoals) = (UsualMiniGoals, UsualMidiGoals);
        // Clears the memory only. The next Initialize takes the daily counts up again from the
        // settings.
        Counts.Clear();
    }

    public static void Initialize()
    {
        InitializeCompletedPuzzleCounts();
        LoadStarsGoalQOM();
    }

    /// <summary>
    /// May be called again: each call replaces both goals, and an experiment without a successful
    /// assignment brings back the usual ones.
    /// </summary>
    public static void LoadStarsGoalQOM()
    {
        miniGoals = LoadGoals("TQV_Minis_Star_Goals", UsualMiniGoals);
        midiGoals = LoadGoals("TQV_Midis_Star_Goals", UsualMidiGoals);
    }

    public static StarGoals GetStarGoals(ShowPuzzleGridType gridType) => gridType switch
    {
        ShowPuzzleGridType.mini => miniGoals,
        ShowPuzzleGridType.midi => midiGoals,
        _ => new(ThreeStarThresholdForRegular, TwoStarThresholdForRegular),
    };

    public static int GetStarCount(int elapsedSeconds, ShowPuzzleGridType gridType)
    {
        // For a regular puzzle 599 seconds give 3 stars, 600 give 2, and 1200 or more give 1. A
        // goal of 0 is out of reach, as no time lies below it.
        var (minutes, goals) = (elapsedSeconds / 60f, GetStarGoals(gridType));
        return minutes < goals.Three ? 3 : minutes < goals.Two ? 2 : 1;
    }

    /// <summary>In seconds, as all times here; null before the first solve.</summary>
    public static int? GetBestDailySolveTime(ShowPuzzleGridType gridType) =>
        Select(Database, $"min(timer_elapsed)", $"{IsCompleted} AND {IsDaily} AND {Filter(gridType)}");

    /// <summary>Of the regular puzzles of this weekday.</summary>
    public static int? GetBestSolveTime(DayOfWeek dayOfWeek) => GetBestSolveTime(dayOfWeek, Database);

    /// <summary>The same for a caller who works without a game.</summary>
    public static int? GetBestSolveTime(DayOfWeek dayOfWeek, TqvDatabase database) => Select(
        database, $"min(timer_elapsed)",
        $"title = {DailyPuzzleAgent.GetPuzzlePersistenceName(dayOfWeek)} AND {IsCompleted} AND {RegularPuzzleFilter}");

    public static int CountInProgressPuzzles() => CountInProgress(ShowPuzzleGridType.regular);
    public static int CountMiniInProgressPuzzles() => CountInProgress(ShowPuzzleGridType.mini);
    public static int CountMidiInProgressPuzzles() => CountInProgress(ShowPuzzleGridType.midi);

    public static bool GetTodaysPuzzleCompleted() => Stores.PuzzleDatabase.IsTodayPuzzleCompleted();

    /// <summary>A goal that is given and can't be read is 0.</summary>
    private static StarGoals LoadGoals(string experiment, StarGoals usual)
    {
        var variables = GetVariables(experiment);
        return new(Goal("ThreeStarThreshold", usual.Three), Goal("TwoStarThreshold", usual.Two));

        // Each goal falls back by itself: if a midi experiment gives only a ThreeStarThreshold of
        // 5, the goals are 5 and 8.
        int Goal(string name, int otherwise) =>
            variables?.GetValueOrDefault(name) is { } text ? StringUtil.ParseInt(text, 0) : otherwise;
    }

    private static IReadOnlyDictionary<string, string>? GetVariables(string experiment) =>
        GameMvt.Instance.QomManager.GetOptimization(experiment) is { IsSuccessful: true } assignment
            ? assignment.Variables
            : null;

    /// <summary>
    /// Counts stored puzzles of any source, not just daily ones. In SQL NOT binds more loosely than
    /// !=, so it negates the whole of IsCompleted; a condition joined with AND would need brackets
    /// here.
    /// </summary>
    private static int CountInProgress(ShowPuzzleGridType gridType) =>
        Select(Database, $"count(*)", $"NOT {IsCompleted} AND {Filter(gridType)}") ?? 0;

    /// <summary>
    /// The lower bound is exclusive: with the 30th as the latest day, the 1st to the 30th count.
    /// Days without a solve don't weigh in, and with none at all the sum is null, and so is the
    /// result. Dividing integers drops the fraction, so 100 and 101 seconds average 100; avg()
    /// would yield a real number, which Select turns into null.
    /// </summary>
    private static int? GetAverage(ShowPuzzleGridType gridType) => Select(
        Database, $"sum(timer_elapsed) / count(*)",
        $"""
        {IsCompleted} AND {IsDaily} AND published_date <= {StoredText(LatestDate, gridType)}
        AND published_date > {StoredText(LatestDate.AddDays(-AverageDays), gridType)}
        """);

    /// <summary>
    /// Moves a real date into the range of years of its size before it is compared. An unmoved date
    /// of today would sort after all minis and midis, and as a lower bound shut them out.
    /// </summary>
    private static string StoredText(DateTime real, ShowPuzzleGridType gridType) =>
        TimeUtils.DateString(new DailyDate(real, gridType).Stored);

    private static FormattableString Filter(ShowPuzzleGridType gridType) => gridType switch
    {
        ShowPuzzleGridType.mini => MiniPuzzleFilter,
        ShowPuzzleGridType.midi => MidiPuzzleFilter,
        _ => RegularPuzzleFilter,
    };

    /// <summary>
    /// SQLite hands integers over as long. Anything else, such as the null that min gives without
    /// rows, becomes null.
    /// </summary>
    private static int? Select(TqvDatabase database, FormattableString figure, FormattableString condition) =>
        database.SelectScalar($"SELECT {figure} FROM puzzle WHERE {condition}") is long value ? (int)value : null;
}
