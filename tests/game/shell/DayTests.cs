/*
 * Checks the counting and listing of days, the weekday masks and the start of a week against fixed
 * dates.
 */
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public class DayTests
{
    /// <summary>
    /// The range begins in the evening and ends in the morning, yet both end days count: days are
    /// compared by date.
    /// </summary>
    private static readonly DateTime Monday = new(2024, 3, 4, 18, 0, 0);
    private static readonly DateTime Sunday = new(2024, 3, 10, 6, 0, 0);

    [Fact]
    public void Days_of_a_range_are_counted_and_listed_by_weekday()
    {
        Assert.Equal(2, Day.CountDays(Monday, Sunday, Day.Mask.Weekend));
        Assert.Equal(-2, Day.CountDays(Sunday, Monday, Day.Mask.Weekend));
        Assert.Equal(
            [Monday.AddDays(2), Monday], Day.EnumerateDays(
                Monday, Sunday, Day.Mask.Monday | Day.Mask.Wednesday, descending: true));
        // The ends are given later one first, and the months still come in ascending order, each
        // as its first day.
        Assert.Equal([new(2023, 12, 1), new(2024, 1, 1)], Day.EnumerateMonths(new(2024, 1, 1), new(2023, 12, 31)));
    }

    [Fact]
    public void A_set_of_one_day_and_the_day_stand_for_each_other()
    {
        foreach (var day in Enum.GetValues<DayOfWeek>())
            Assert.Equal(day, Day.ToDayOfWeek(Day.FromDayOfWeek(day)));
        Assert.Equal("No DayOfWeek for Day.Mask: Weekend",
            Assert.Throws<ArgumentException>(() => Day.ToDayOfWeek(Day.Mask.Weekend)).Message);
    }

    /// <summary>
    /// For Sunday the 10th, a week that starts on Sunday begins that same day, at midnight and not
    /// at 6:00.
    /// </summary>
    [Theory]
    [InlineData(DayOfWeek.Monday, 4)]
    [InlineData(DayOfWeek.Sunday, 10)]
    [InlineData(DayOfWeek.Saturday, 9)]
    public void A_week_begins_on_any_day(DayOfWeek first, int expected) =>
        Assert.Equal(new(2024, 3, expected), Sunday.StartOfWeek(first));
}
