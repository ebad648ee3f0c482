using System.Globalization;
using Norvo.Core.Util;

namespace Tqv.Utility;

/// <summary>The game's clock, which follows the server's once that is known, and the forms in which dates and times are
/// stored and sent.</summary>
public static partial class TimeUtils
{
    public const int Second = 1;
    public const int Minute = 60;
    public const int Hour = 3600;
    public const int Day = 86400;
    public const int Month = 30 * Day;

    public const string DATE_FORMAT = "yyyy-MM-dd";
    public const string TIME_FORMAT = "HH:mm:ss";
    public const string DATETIME_FORMAT = $"{DATE_FORMAT} {TIME_FORMAT}";
    public const string DATETIME_FORMAT_2 = $"MM/dd/yyyy {TIME_FORMAT}";

    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    /// <summary>Tells the server's time in Unix seconds; null while nobody knows it.</summary>
    public static Func<int>? ServerTimestamp { get; set; }

    public static DateTime Now => LocalTimeNow;

    public static DateTime LocalTimeNow => UTCNow.ToLocalTime();

    public static DateTime UTCNow =>
        ServerTimestamp is { } server ? GetUtcFromUnixTime(server()) : TimeUtil.CurrentDateTime();

    /// <summary>The time of this device, whatever the server says.</summary>
    public static int CurrentUnixTime => GetUnixTime(TimeUtil.CurrentDateTime());

    public static TimeZoneInfo NYC_TimeZone => Zone("America/New_York", "Eastern Standard Time");

    public static TimeZoneInfo California_TimeZone => Zone("America/Los_Angeles", "Pacific Standard Time");

    /// <summary>New York's distance from UTC now: it changes twice a year.</summary>
    public static int NYC_UTC_OffsetSeconds() =>
        (int)NYC_TimeZone.GetUtcOffset(TimeUtil.CurrentDateTime()).TotalSeconds;

    public static DateTime GetUtcFromUnixTime(int seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>The nearest whole second towards 1970 that fits 32 bits.</summary>
    public static int GetUnixTime(DateTime utc) =>
        (int)Math.Clamp((utc - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond, int.MinValue, int.MaxValue);

    public static string DateString(DateTime date) => date.ToString(DATE_FORMAT, Invariant);
    public static string DateString(DateTimeOffset date) => DateString(date.DateTime);
    public static string DateTimeString(DateTime time) => time.ToString(DATETIME_FORMAT, Invariant);
    public static string DateTimeString(DateTimeOffset time) => DateTimeString(time.DateTime);
    public static string TimeString(DateTime time) => time.ToString(TIME_FORMAT, Invariant);

    /// <summary>Reads what <see cref="DateString(DateTime)"/> and <see cref="DateTimeString(DateTime)"/> write, and
    /// nothing else.</summary>
    public static DateTime Parse(string text, DateTimeStyles styles = DateTimeStyles.None) =>
        DateTime.ParseExact(text, FormatOfLength(text.Length), Invariant, styles);

    /// <summary>In UTC.</summary>
    public static DateTime ParseTimestamp(string text) => DateTime.ParseExact(
        text, DATETIME_FORMAT_2, Invariant, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <summary>Null for anything but a date.</summary>
    public static DateTime? TimeFromString(string? text) =>
        DateTime.TryParseExact(text, DATE_FORMAT, Invariant, DateTimeStyles.AdjustToUniversal, out var date)
            ? date
            : null;

    /// <summary>Takes any usual form.</summary>
    public static DateTime ParseSimpleDateTime(string text) => DateTime.Parse(text, Invariant);

    public static int GetDays(int dayOfWeek) => dayOfWeek is >= 0 and <= 6 ? dayOfWeek : 0;

    /// <param name="dayName">In small letters.</param>
    public static bool CompareDateTimeDayWithDay(string? dayName, DateTime date) =>
        dayName == Utility.Day.ToStringForTracking(date.DayOfWeek);

    /// <summary>Whether the time lies between the bounds; on a bound it doesn't.</summary>
    public static bool DateWithInRange(DateTime current, DateTime lower, DateTime upper) =>
        lower < current && current < upper;

    private static string FormatOfLength(int length) => length switch
    {
        19 => DATETIME_FORMAT,
        10 => DATE_FORMAT,
        _ => throw new ArgumentException(
            "Input string length does not match that of a supported date[time] format string"),
    };

    private static TimeZoneInfo Zone(string id, string windowsId) =>
        TimeZoneInfo.TryFindSystemTimeZoneById(id, out var zone)
            ? zone
            : TimeZoneInfo.FindSystemTimeZoneById(windowsId);
}
