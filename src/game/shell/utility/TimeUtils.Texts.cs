using Norvo.Core.Util;

namespace Tqv.Utility;

/// <summary>Durations and countdowns as the player reads them.</summary>
public static partial class TimeUtils
{
    private const string Expired = "Expired";

    /// <summary>"2d 3h", "3h 4m", "4m 5s", "5s" or "Expired".</summary>
    public static string GetDisplayTimeFromSpan(TimeSpan span) => TwoUnits(span, Expired);

    /// <summary>As <see cref="GetDisplayTimeFromSpan"/>, but nothing when the time is up.</summary>
    public static string GetTextForTimer(TimeSpan span) => TwoUnits(span, "");

    /// <summary>"2d", "3h", "4m" or "5s", also "0s".</summary>
    public static string GetSingularDisplayTimeFromSpan(TimeSpan span) => span switch
    {
        { Days: >= 1 } => $"{span.Days}d",
        { Hours: >= 1 } => $"{span.Hours}h",
        { Minutes: >= 1 } => $"{span.Minutes}m",
        _ => $"{span.Seconds}s",
    };

    /// <summary>"2d left", "3h left", "4m left", "5s" or "Expired".</summary>
    public static string GetDisplayTimeFromTimeSpan(TimeSpan span) => span.TotalSeconds switch
    {
        >= Minute => GetSingularDisplayTimeFromSpan(span) + " left",
        >= Second => GetSingularDisplayTimeFromSpan(span),
        _ => Expired,
    };

    /// <summary>"2 days", "1 hour", "4 minutes", "5 seconds" or "Expired".</summary>
    public static string GetDisplayTimeUsingTimeSpan(TimeSpan span) => span switch
    {
        { Days: >= 1 } => Counted(span.Days, "day"),
        { Hours: >= 1 } => Counted(span.Hours, "hour"),
        { Minutes: >= 1 } => Counted(span.Minutes, "minute"),
        { Seconds: >= 1 } => $"{span.Seconds} seconds",
        _ => Expired,
    };

    /// <summary>"03:04:05" or "03:04"; whole days are left out.</summary>
    public static string GetCountDownDigitalFormat(TimeSpan span, bool showSeconds) =>
        $"{span.Hours:00}:{span.Minutes:00}" + (showSeconds ? $":{span.Seconds:00}" : "");

    /// <summary>"3:04:05", "4:05" or ":05"; whole days are left out.</summary>
    /// <param name="minutesZero">Writes "00:05" for ":05".</param>
    public static string FormatTimeSpan(TimeSpan span, bool minutesZero = false) => span switch
    {
        { Hours: >= 1 } => $"{span.Hours}:{span.Minutes:00}:{span.Seconds:00}",
        { Minutes: >= 1 } => $"{span.Minutes}:{span.Seconds:00}",
        _ => $"{(minutesZero ? "00" : "")}:{span.Seconds:00}",
    };

    public static string FormatElapsedSeconds(long seconds, bool minutesZero = false) =>
        FormatTimeSpan(TimeSpan.FromSeconds(seconds), minutesZero);

    /// <summary>"2 Days", "3h 4m", "4m 5s", "5 Seconds" or nothing; a day that has begun counts.</summary>
    public static string GetDurationAsStringFromSeconds(int seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        GetDaysHoursMinutesSeconds(span, out var days, out _, out _, out _);
        return span switch
        {
            { Days: >= 1 } => $"{days} Day{(days == 1 ? "" : "s")}",
            { TotalSeconds: >= Minute } => TwoUnits(span, ""),
            { Seconds: >= 1 } => $"{span.Seconds} Seconds",
            _ => "",
        };
    }

    /// <summary>The parts of a span; after the first, a day that has begun counts.</summary>
    public static void GetDaysHoursMinutesSeconds(
        TimeSpan span, out int days, out int hours, out int minutes, out int seconds)
    {
        days = span is { Days: >= 1, Hours: >= 1 } ? span.Days + 1 : span.Days;
        (hours, minutes, seconds) = (span.Hours, span.Minutes, span.Seconds);
    }

    /// <summary>"Now", "A minute ago", "3 hours ago", "Yesterday", "2 months ago" and the like.</summary>
    public static string ToRelativeTimeString(DateTime time)
    {
        const int now = 5;
        var span = TimeUtil.CurrentDateTime() - time;
        return Math.Abs(span.TotalSeconds) switch
        {
            <= now => "Now",
            < Minute => $"{span.Seconds} seconds ago",
            < 2 * Minute => "A minute ago",
            < Hour => $"{span.Minutes} minutes ago",
            < 2 * Hour => "An hour ago",
            < Day => $"{span.Hours} hours ago",
            < 2 * Day => "Yesterday",
            < Month => $"{span.Days} days ago",
            < 12 * Month => Long(span.Days / 30, "month"),
            _ => Long(span.Days / 365, "year"),
        };

        static string Long(int count, string unit) => count < 2 ? $"One {unit} ago" : $"{count} {unit}s ago";
    }

    private static string Counted(int count, string unit) => $"{count} {unit}{(count == 1 ? "" : "s")}";

    private static string TwoUnits(TimeSpan span, string otherwise) => span switch
    {
        { Days: >= 1 } => $"{span.Days}d {span.Hours}h",
        { Hours: >= 1 } => $"{span.Hours}h {span.Minutes}m",
        { Minutes: >= 1 } => $"{span.Minutes}m {span.Seconds}s",
        { Seconds: >= 1 } => $"{span.Seconds}s",
        _ => otherwise,
    };
}
