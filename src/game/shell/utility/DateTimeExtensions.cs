namespace Tqv.Utility;

public static class DateTimeExtensions
{
    /// <summary>The latest date that falls on the first day of a week and isn't after this one.</summary>
    public static DateTime StartOfWeek(this DateTime date, DayOfWeek firstDayOfWeek) =>
        date.Date.AddDays(-((date.DayOfWeek - firstDayOfWeek + 7) % 7));
}
