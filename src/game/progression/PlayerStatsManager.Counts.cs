/*
 * Keeps the numbers of solved puzzles by size, source, archive and weekday. Each Counter is a
 * filter with a settings key; Update reads the solved puzzles as groups and gives every counter
 * either a known number or the sum of the groups it takes. Results go through Set into the Counts
 * dictionary, which the properties read, and into the settings, from which daily counts continue.
 * The Count methods refresh a single counter in the same way. InitializeCompletedPuzzleCounts
 * should run before the properties are read, since a counter that hasn't been set gives 0.
 */
using Norvo.Core.Util;
using Tqv.Game.Core.IO;
using static Tqv.Core.PuzzleManager;
using static Tqv.Core.PuzzleManager.ShowPuzzleGridType;

namespace Tqv.Game.Managers;

// How many puzzles are solved. All counts stand in the settings table too. Those of daily puzzles run on from what is
// stored, so replays raise them; the others are always counted anew.
public static partial class PlayerStatsManager
{
    /// <summary>
    /// Begins every settings key, as in PuzzlesSolved_DailyMini. With another prefix the stored
    /// daily counts would no longer be found, and would start again from the table without their
    /// replays.
    /// </summary>
    public const string SolvedPuzzlesKeyPrefix = "PuzzlesSolved_";

    /// <summary>
    /// Without a size, regular puzzles, minis and midis all count here, whatever their source.
    /// </summary>
    private static readonly Counter Total = new("Total", null);
    private static readonly Counter TotalMini = new("Total_Mini", mini);
    private static readonly Counter TotalMidi = new("Total_Midi", midi);
    private static readonly Counter TotalRegular = new("Total_Regular", regular);
    /// <summary>
    /// Takes daily puzzles of regular size only. One from the archive counts here and in Archive
    /// too, because a false IsArchive sets no condition.
    /// </summary>
    private static readonly Counter Daily = new("Daily", regular, IsDaily: true);
    private static readonly Counter DailyMini = new("DailyMini", mini, IsDaily: true);
    private static readonly Counter DailyMidi = new("DailyMidi", midi, IsDaily: true);
    private static readonly Counter Archive = new("DailyArchive", regular, IsDaily: true, IsArchive: true);
    private static readonly Counter ArchiveMini = new("DailyArchiveMini", mini, IsDaily: true, IsArchive: true);
    private static readonly Counter ArchiveMidi = new("DailyArchiveMidi", midi, IsDaily: true, IsArchive: true);

    /// <summary>
    /// Static fields are initialized in the order of the text, so this list has to stay below the
    /// counters it names; above them it would hold nulls.
    /// </summary>
    private static readonly Counter[] Counters =
    [
        Total, TotalMini, TotalMidi, TotalRegular, Daily, DailyMini, DailyMidi, Archive, ArchiveMini, ArchiveMidi,
        .. Enum.GetValues<DayOfWeek>().Select(Weekday),
    ];

    /// <summary>
    /// Keyed by Counter.Key, so that a Weekday counter made anew finds the same entry. Reset
    /// empties it, but the settings keep their values.
    /// </summary>
    private static readonly Dictionary<string, int> Counts = [];

    /// <summary>
    /// A value set here lasts until the next Update, which counts again because this counter isn't
    /// daily.
    /// </summary>
    public static int AllCompletedPuzzles { get => Get(Total); set => Set(Total, value); }
    public static int AllCompletedMiniPuzzles { get => Get(TotalMini); set => Set(TotalMini, value); }
    public static int AllCompletedMidiPuzzles { get => Get(TotalMidi); set => Set(TotalMidi, value); }
    public static int AllCompletedRegularPuzzles { get => Get(TotalRegular); set => Set(TotalRegular, value); }
    /// <summary>
    /// A value set here is stored, and the next solve that fits adds to it. OnSync replaces it with
    /// a fresh count, while the daily minis and midis keep their running numbers.
    /// </summary>
    public static int DailyCompletedPuzzles { get => Get(Daily); set => Set(Daily, value); }
    public static int DailyCompletedMiniPuzzles { get => Get(DailyMini); set => Set(DailyMini, value); }
    public static int DailyCompletedMidiPuzzles { get => Get(DailyMidi); set => Set(DailyMidi, value); }
    public static int DailyArchiveCompletedPuzzles { get => Get(Archive); set => Set(Archive, value); }
    public static int DailyArchiveCompletedMiniPuzzles { get => Get(ArchiveMini); set => Set(ArchiveMini, value); }
    public static int DailyArchiveCompletedMidiPuzzles { get => Get(ArchiveMidi); set => Set(ArchiveMidi, value); }

    public static int CountAllCompletedPuzzles() => Count(Total);
    public static int CountAllCompletedMiniPuzzles() => Count(TotalMini);
    public static int CountAllCompletedMidiPuzzles() => Count(TotalMidi);
    public static int CountAllCompletedRegularPuzzles() => Count(TotalRegular);
    /// <summary>
    /// Gives the stored number if there is one, replays included, and counts the table only when
    /// none can be read.
    /// </summary>
    public static int CountDailyCompletedPuzzles() => Count(Daily);
    public static int CountDailyCompletedMiniPuzzles() => Count(DailyMini);
    public static int CountDailyCompletedMidiPuzzles() => Count(DailyMidi);
    public static int CountDailyArchiveCompletedPuzzles() => Count(Archive);
    public static int CountDailyArchiveCompletedMiniPuzzles() => Count(ArchiveMini);
    public static int CountDailyArchiveCompletedMidiPuzzles() => Count(ArchiveMidi);

    public static int CountDayOfWeekCompletedPuzzles(DayOfWeek dayPublished) => Count(Weekday(dayPublished));

    public static void SetDayOfWeekCompletedPuzzles(DayOfWeek dayPublished, int completedForDay) =>
        Set(Weekday(dayPublished), completedForDay);

    public static void InitializeCompletedPuzzleCounts() => Update(LoadRunning);

    /// <summary>A pull may have brought regular puzzles that were solved elsewhere.</summary>
    public static void OnSync() => Update(static counter => counter.Size == regular ? null : LoadRunning(counter));

    /// <summary>To be called when the puzzle is stored as solved.</summary>
    public static void OnPuzzleCompleted(
        string sourceMoniker, DateTime? published, bool isArchivePuzzle, ShowPuzzleGridType gridType)
    {
        // A group of one, so that Takes judges this solve by the same rules as the rows of the
        // table.
        var solved = new Solved(
            gridType, sourceMoniker == DailyPuzzleAgent.Moniker, isArchivePuzzle, published?.DayOfWeek, 1);
        // Null plus a number stays null, so a counter with no running number is summed from the
        // table, which holds this puzzle by now. A stored 12 becomes 13; with nothing stored, 12
        // solved puzzles including this one give 12, not 13.
        Update(counter => LoadRunning(counter) + (counter.Takes(solved) ? 1 : 0));
        // later: UserDataSyncManager.SaveProfile, once ProfileManager has profiles carry statistics
    }

    private static Counter Weekday(DayOfWeek day) => new(day.ToString(), regular, Day: day);

    private static int Get(Counter counter) => Counts.GetValueOrDefault(counter.Key);

    private static void Set(Counter counter, int count)
    {
        Counts[counter.Key] = count;
        // Written without regard to the culture because LoadRunning parses it that way.
        Stores.SettingDatabase.SaveSetting(counter.Key, StringUtil.ToStringInvariant(count));
    }

    private static int Count(Counter counter)
    {
        Set(counter, LoadRunning(counter) ?? counter.Sum(ReadSolved()));
        return Get(counter);
    }

    /// <summary>Null for a count that doesn't run on, or has nothing to run on from.</summary>
    private static int? LoadRunning(Counter counter) =>
        counter.IsDaily && StringUtil.TryParseInvariant(Stores.SettingDatabase.LoadSetting(counter.Key), out int count)
            ? count
            : null;

    /// <param name="known">Null for what has to be counted.</param>
    private static void Update(Func<Counter, int?> known) => Database.Transact(() =>
    {
        // Each size arrives as a number: a mini gives 1 + 2 * 0 = 1, a midi 0 + 2 * 1 = 2, the
        // rest 0. The cast in ReadSolved therefore needs these values in ShowPuzzleGridType.
        // SQLite numbers weekdays from Sunday as 0, as DayOfWeek does.
        var solved = ReadSolved();
        foreach (var counter in Counters)
            Set(counter, known(counter) ?? counter.Sum(solved));
    });

    /// <summary>One pass over the table serves all counters.</summary>
    private static List<Solved> ReadSolved() => Database.Read(
        $"""
        SELECT ({MiniPuzzleFilter}) + 2 * ({MidiPuzzleFilter}), {IsDaily}, purchased = 'True',
            CAST(strftime('%w', published_date) AS INTEGER), count(*)
        FROM puzzle WHERE {IsCompleted} GROUP BY 1, 2, 3, 4
        """,
        static row => new Solved(
            (ShowPuzzleGridType)row.GetInt32(0), row.GetBoolean(1), row.GetBoolean(2),
            row.IsDBNull(3) ? null : (DayOfWeek)row.GetInt32(3), row.GetInt32(4)));

    /// <summary>So many solved puzzles that are alike.</summary>
    private sealed record Solved(ShowPuzzleGridType Size, bool IsDaily, bool IsArchive, DayOfWeek? Day, int Count);

    /// <summary>Which puzzles count; what it doesn't name may be anything.</summary>
    private sealed record Counter(
        string Name, ShowPuzzleGridType? Size, bool IsDaily = false, bool IsArchive = false, DayOfWeek? Day = null)
    {
        public string Key { get; } = SolvedPuzzlesKeyPrefix + Name;

        /// <summary>
        /// One puzzle can count in several places: a regular daily puzzle of a Monday, not from the
        /// archive, is taken by Total, TotalRegular, Daily and Monday. A puzzle without a day fits
        /// no weekday counter.
        /// </summary>
        public bool Takes(Solved solved) => (Size is null || Size == solved.Size) && (Day is null || Day == solved.Day)
            && (!IsDaily || solved.IsDaily) && (!IsArchive || solved.IsArchive);

        public int Sum(List<Solved> solved) => solved.Where(Takes).Sum(static each => each.Count);
    }
}
