using System.Numerics;

namespace Tqv.Utility;

/// <summary>Days of the week as a set of bits, and the dates that fall on them.</summary>
public static class Day
{
    [Flags]
    public enum Mask
    {
        None = 0,
        Monday = 1,
        Tuesday = 2,
        Wednesday = 4,
        Thursday = 8,
        Friday = 16,
        Saturday = 32,
        Sunday = 64,
        Weekdays = 31,
        Weekend = 96,
        All = 127,
    }

    /// <summary>Each day on its own, Monday first.</summary>
    public static readonly IReadOnlyList<Mask> Days =
    [
        Mask.Monday, Mask.Tuesday, Mask.Wednesday, Mask.Thursday, Mask.Friday, Mask.Saturday, Mask.Sunday,
    ];

    public static Mask FromDayOfWeek(DayOfWeek dayOfWeek) => Days[((int)dayOfWeek + 6) % 7];

    /// <param name="mask">One day alone.</param>
    public static DayOfWeek ToDayOfWeek(Mask mask) =>
        Days.Contains(mask)
            ? (DayOfWeek)((BitOperations.Log2((uint)mask) + 1) % 7)
            : throw new ArgumentException($"No DayOfWeek for Day.Mask: {mask}");

    public static bool IncludesDayOfWeek(Mask mask, DayOfWeek dayOfWeek) => (mask & FromDayOfWeek(dayOfWeek)) != 0;

    /// <summary>The dates from one to the other, whichever comes first, with both; the latest first if
    /// <paramref name="descending"/>.</summary>
    public static List<DateTime> EnumerateDays(DateTime start, DateTime end, Mask mask, bool descending = false)
    {
        List<DateTime> days = [.. DaysBetween(start, end, mask)];
        if (descending)
            days.Reverse();
        return days;
    }

    /// <summary>Negative when the start is after the end.</summary>
    public static int CountDays(DateTime start, DateTime end, Mask mask) =>
        DaysBetween(start, end, mask).Count() * (start > end ? -1 : 1);

    public static int CountDaysInMonth(DateTime date) => DateTime.DaysInMonth(date.Year, date.Month);

    /// <summary>The first days of the months from one date to the other, with those of both.</summary>
    public static IReadOnlyList<DateTime> EnumerateMonths(DateTime start, DateTime end, bool descending = false)
    {
        var (first, last) = InOrder(start, end);
        var months = new List<DateTime>();
        for (var month = new DateTime(first.Year, first.Month, 1); month <= last; month = month.AddMonths(1))
            months.Add(month);
        if (descending)
            months.Reverse();
        return months;
    }

    /// <summary>The English name in small letters.</summary>
    public static string ToStringForTracking(DayOfWeek dayOfWeek) => dayOfWeek.ToString().ToLowerInvariant();

    private static IEnumerable<DateTime> DaysBetween(DateTime start, DateTime end, Mask mask)
    {
        var (first, last) = InOrder(start, end);
        for (var day = first; day.Date <= last.Date; day = day.AddDays(1))
            if (IncludesDayOfWeek(mask, day.DayOfWeek))
                yield return day;
    }

    private static (DateTime First, DateTime Last) InOrder(DateTime start, DateTime end) =>
        start <= end ? (start, end) : (end, start);
}
