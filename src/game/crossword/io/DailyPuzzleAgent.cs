/*
 * Works out which daily puzzles are out and fetches them by stored date. The release clock
 * converts UTC to New York time and moves to the next day's puzzle at 22:00. Acquire chains an
 * importer, which downloads the document, with a loader, which parses it and gets the stored date
 * from the token. The remaining methods give each size its first date and each weekday its title.
 */
using System.Globalization;
using Tqv.Game.Core.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Core.IO;

/// <summary>The daily crosswords of all sizes. Those of the next day come in the evening, New York time.</summary>
public partial class DailyPuzzleAgent(AmazonS3Helper files) : ISourceAgent
{
    public const string Moniker = "KD_DAILY";

    private static readonly TimeSpan NewPuzzleTimeNyc = TimeSpan.FromHours(22);

    public string SourceMoniker => Moniker;

    public DateTime EarliestDateAvailableForRegularPuzzle { get; } = new(2012, 10, 1);

    public DateTime EarliestDateAvailableForMiniPuzzle { get; } = new(2022, 3, 2);

    public DateTime EarliestDateAvailableForMidiPuzzle { get; } = new(2022, 10, 1);

    /// <summary>The real date of today's puzzles.</summary>
    public DateTime LatestDateAvailable => GetLatestDateAvailable(TimeUtils.UTCNow);

    public TimeSpan TimeRemainingUntilNextPuzzle
    {
        // At 21:00 in New York one hour remains. At 23:00 today's release lies an hour back, so a
        // day is added to minus one hour, which gives 23 hours. At 22:00 sharp the result is zero.
        get
        {
            var now = ToNewYork(TimeUtils.UTCNow);
            var next = now.Date + NewPuzzleTimeNyc;
            return next - now + TimeSpan.FromDays(now > next ? 1 : 0);
        }
    }

    public Day.Mask DaysAvailable => Day.Mask.All;

    /// <summary>
    /// Shares the 22:00 limit with the countdown: on 5 March at 21:59 New York time the answer is 5
    /// March, from 22:00 on it is 6 March.
    /// </summary>
    public static DateTime GetLatestDateAvailable(DateTime referenceTimeUtc)
    {
        var newYork = ToNewYork(referenceTimeUtc);
        return newYork.Date.AddDays(newYork.TimeOfDay >= NewPuzzleTimeNyc ? 1 : 0);
    }

    /// <summary>The title of all puzzles of a weekday, as they are stored.</summary>
    public static string GetPuzzlePersistenceName(DayOfWeek day) => day switch
    {
        DayOfWeek.Monday => "Melody Monday",
        DayOfWeek.Tuesday => "Tasty Tuesday",
        DayOfWeek.Wednesday => "Wild Wednesday",
        DayOfWeek.Thursday => "Theater Thursday",
        DayOfWeek.Friday => "Field Day Friday",
        DayOfWeek.Saturday => "Science Saturday",
        _ => "Sunday Stroll",
    };

    public static string GetPuzzleDisplayName(DayOfWeek day) => GetPuzzlePersistenceName(day);

    public DateTime GetEarliestDateAvailable(ShowPuzzleGridType size) => size switch
    {
        ShowPuzzleGridType.mini => EarliestDateAvailableForMiniPuzzle,
        ShowPuzzleGridType.midi => EarliestDateAvailableForMidiPuzzle,
        _ => EarliestDateAvailableForRegularPuzzle,
    };

    /// <summary>A date as players read it: in English, as all around it.</summary>
    public static string FormatDate(DateTime date) => date.ToString("MMMM d, yyyy", CultureInfo.InvariantCulture);

    /// <param name="puzzle">A <see cref="DatePuzzleToken"/>.</param>
    public void Acquire(IPuzzleToken puzzle, Action<Puzzle> onAcquisitionComplete, Action onFailed)
    {
        // A token of another type throws here, before the download starts. A document that the
        // loader refuses throws inside the download's callback, which Download turns into
        // onFailed.
        var date = ((DatePuzzleToken)puzzle).Date;
        new PrivateAmazonS3Importer(files, date).ImportPuzzle(
            document => onAcquisitionComplete(
                new DailyPuzzlePuzzleLoader(Moniker) { Date = date, Data = document }.LoadPuzzle(0)),
            onFailed);
    }

    private static DateTime ToNewYork(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(utc, TimeUtils.NYC_TimeZone);
}
