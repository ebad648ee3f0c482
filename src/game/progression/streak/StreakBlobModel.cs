using System.Globalization;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Mvt.Services.Common;
using static Tqv.Core.PuzzleManager;
using static Tqv.Game.Managers.MidiHelper;

namespace Tqv.Game.Managers;

/// <summary>The streak as it is stored: the count of days in a row, and the milestone, which is the week that leads to
/// the next gift. Its days are the real dates of daily puzzles; "themed" is the regular one.</summary>
public sealed class StreakBlobModel
{
    public const int MILESTONE_DAYS = 7;
    public const string THEMED = "themed";
    public const string MINIS = "mini";
    public const string MIDIS = "midi";

    public int Streak;

    /// <summary>The minimum for somebody who has never played.</summary>
    public DateTime LastPlayedDate;

    /// <summary>The day of the milestone's last entry.</summary>
    public DateTime StreakDataUpdatedDate;

    /// <summary>The day on which the newest gift was earned; the server knows its payments by it.</summary>
    public DateTime LastRewardGrantDate;

    /// <summary>For each size whether it was solved, day by day.</summary>
    public Dictionary<string, List<bool>> PuzzlesInMileStone = new() { [THEMED] = [], [MINIS] = [], [MIDIS] = [] };

    /// <summary>This game never had an older kind of streak.</summary>
    public bool IsOldStreakRewarded = true;

    public bool ShouldShowRewardOverlay;
    public bool IsRewardGiven;

    /// <summary>What of the gift is still to be paid.</summary>
    public int CoinRewardAmount;

    public bool IsFTUEShowed;
    public GatingType GatingTypeForMilestone = GatingType.NoGating;
    public bool IsStreakUpdatedToday;

    /// <summary>Of two copies the later one holds.</summary>
    public DateTime UTCTimeAtSave;

    public bool HasPlayed => LastPlayedDate != default;

    public IReadOnlyList<StreakWeek.Day> Days =>
    [
        .. PuzzlesInMileStone[THEMED].Zip(PuzzlesInMileStone[MINIS], PuzzlesInMileStone[MIDIS])
            .Select(static day => new StreakWeek.Day(day.First, day.Second, day.Third)),
    ];

    private int DayCount => PuzzlesInMileStone[THEMED].Count;

    /// <summary>Null for none, and for what is damaged. Lists of unequal length are dropped; the count stays.</summary>
    public static StreakBlobModel? Parse(string? text)
    {
        var model = new StreakBlobModel();
        try
        {
            if (string.IsNullOrEmpty(text) || JsonMembers.Read(new JsonReader(text)) is not { } json)
                return null;
            model.Exchange(json);
        }
        catch (Exception trouble) when (trouble is ParseException or FormatException)
        {
            Log<StreakBlobModel>.Warn("A stored streak is damaged: {0}", trouble.Message);
            return null;
        }
        if (model.PuzzlesInMileStone.Values.Any(days => days.Count != model.DayCount))
            foreach (var days in model.PuzzlesInMileStone.Values)
                days.Clear();
        // Else the new milestone would pass for one whose gift is paid.
        model.IsRewardGiven &= model.DayCount > 0;
        return model;
    }

    public override string ToString() => JsonMembers.Write(Exchange).ToString();

    public bool IsSolvedForToday(ShowPuzzleGridType type) => PuzzlesInMileStone[KeyOf(type)] is [.., true];

    public bool IsThemedPuzzleSolvedForToday() => IsSolvedForToday(ShowPuzzleGridType.regular);

    public int GetSolvedForMilestone(ShowPuzzleGridType type) =>
        PuzzlesInMileStone[KeyOf(type)].Count(static solved => solved);

    /// <summary>The days on which any was solved.</summary>
    public int GetPuzzlesSolvedInMilestone() => Days.Count(static day => day != default);

    public int DaysTillGiftReady() => MILESTONE_DAYS + 1 - DayCount;

    public bool IsMilestoneReached() => MILESTONE_DAYS <= (GatingTypeForMilestone == GatingType.StreakGating
        ? GetSolvedForMilestone(ShowPuzzleGridType.regular)
        : GetPuzzlesSolvedInMilestone());

    /// <summary>How many entries come before that of a day, which isn't long ago.</summary>
    public int PlaceOf(DateTime day) => DayCount - 1 - (StreakDataUpdatedDate - day).Days;

    /// <summary>Begins a new milestone, with what was solved from its first day on. The count stays.</summary>
    public void ResetStreakBlob(GatingType gating, DateTime firstDay)
    {
        ShouldShowRewardOverlay = IsRewardGiven = false;
        CoinRewardAmount = 0;
        GatingTypeForMilestone = gating;
        var over = PlaceOf(firstDay);
        foreach (var days in PuzzlesInMileStone.Values)
            days.RemoveRange(0, Math.Clamp(over, 0, days.Count));
    }

    /// <summary>Gives a new day its entry: one, however many days have passed.</summary>
    public void UpdatePuzzleStreakWithDefaultForDay(DateTime day)
    {
        if (DayCount > 0 && day <= StreakDataUpdatedDate)
            return;
        foreach (var days in PuzzlesInMileStone.Values)
            days.Add(false);
        StreakDataUpdatedDate = day;
        IsStreakUpdatedToday = LastPlayedDate == day;
    }

    /// <summary>Marks a puzzle as solved, unless its day lies before the milestone.</summary>
    public void UpdatePuzzleStreakForType(ShowPuzzleGridType type, DateTime day)
    {
        UpdatePuzzleStreakWithDefaultForDay(day);
        if (PlaceOf(day) is >= 0 and var place)
            PuzzlesInMileStone[KeyOf(type)][place] = true;
    }

    private static string KeyOf(ShowPuzzleGridType type) => type switch
    {
        ShowPuzzleGridType.mini => MINIS,
        ShowPuzzleGridType.midi => MIDIS,
        _ => THEMED,
    };

    private static DateTime Time(JsonMembers json, string key, DateTime value) => json.Word(
        key, value, static time => time.ToString("yyyy-MM-ddTHH:mm:ss.FFFFFFFK", CultureInfo.InvariantCulture),
        static text => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal));

    private void Exchange(JsonMembers json)
    {
        Streak = json.Number(nameof(Streak), Streak);
        LastPlayedDate = Time(json, nameof(LastPlayedDate), LastPlayedDate).Date;
        StreakDataUpdatedDate = Time(json, nameof(StreakDataUpdatedDate), StreakDataUpdatedDate).Date;
        LastRewardGrantDate = Time(json, nameof(LastRewardGrantDate), LastRewardGrantDate);
        var lists = json.Values(nameof(PuzzlesInMileStone), PuzzlesInMileStone.ToDictionary(
            static size => size.Key, static object? (size) => size.Value.Cast<object?>().ToList()));
        PuzzlesInMileStone = PuzzlesInMileStone.Keys.ToDictionary(static key => key, key =>
            (lists?.GetValueOrDefault(key) as List<object?> ?? []).ConvertAll(static solved => solved is true));
        IsOldStreakRewarded = json.Flag(nameof(IsOldStreakRewarded), IsOldStreakRewarded);
        ShouldShowRewardOverlay = json.Flag(nameof(ShouldShowRewardOverlay), ShouldShowRewardOverlay);
        IsRewardGiven = json.Flag(nameof(IsRewardGiven), IsRewardGiven);
        CoinRewardAmount = json.Number(nameof(CoinRewardAmount), CoinRewardAmount);
        IsFTUEShowed = json.Flag(nameof(IsFTUEShowed), IsFTUEShowed);
        GatingTypeForMilestone = (GatingType)json.Number(nameof(GatingTypeForMilestone), (int)GatingTypeForMilestone);
        IsStreakUpdatedToday = json.Flag(nameof(IsStreakUpdatedToday), IsStreakUpdatedToday);
        UTCTimeAtSave = Time(json, nameof(UTCTimeAtSave), UTCTimeAtSave);
    }
}
