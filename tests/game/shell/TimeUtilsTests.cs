/*
 * Pins down how TimeUtils words durations and distances in time, how it parses dates and turns
 * them into Unix time, and how WorldDateTimeLazy holds one moment for two zones. Tests that need a
 * fixed clock set static hooks on TimeUtil and TimeUtils. Dispose clears both hooks after a test,
 * so a frozen clock doesn't leak into the next one.
 */
using System.Globalization;
using Norvo.Core.Util;
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public sealed class TimeUtilsTests : IDisposable
{
    public void Dispose()
    {
        TimeUtil.OverrideDateTimeUtc = null;
        TimeUtils.ServerTimestamp = null;
    }

    /// <summary>
    /// The strings of a row stand in the order of the calls below. The fifth and sixth drop whole
    /// days, so 1.02:05:00 gives "2:05:00" and "02:05". The last isn't a plain cut: the same span
    /// reads "2 Days", while 1.00:30:00 stays "1 Day".
    /// </summary>
    [Theory]
    [InlineData("1.00:30:00", "1d 0h", "1d", "1d left", "1 day", "30:00", "00:30", "1 Day")]
    [InlineData("1.02:05:00", "1d 2h", "1d", "1d left", "1 day", "2:05:00", "02:05", "2 Days")]
    [InlineData("03:01:05", "3h 1m", "3h", "3h left", "3 hours", "3:01:05", "03:01", "3h 1m")]
    [InlineData("00:01:05", "1m 5s", "1m", "1m left", "1 minute", "1:05", "00:01", "1m 5s")]
    [InlineData("00:00:01", "1s", "1s", "1s", "1 seconds", ":01", "00:00", "1 Seconds")]
    [InlineData("00:00:00.5", "Expired", "0s", "Expired", "Expired", ":00", "00:00", "")]
    public void A_span_reads_as_the_player_is_used_to(string text, params string[] expected)
    {
        var span = TimeSpan.Parse(text, CultureInfo.InvariantCulture);
        // The casts cut fractions, so half a second reaches two of these calls as 0 and gives
        // ":00" and an empty string.
        string[] actual =
        [
            TimeUtils.GetDisplayTimeFromSpan(span),
            TimeUtils.GetSingularDisplayTimeFromSpan(span),
            TimeUtils.GetDisplayTimeFromTimeSpan(span),
            TimeUtils.GetDisplayTimeUsingTimeSpan(span),
            TimeUtils.FormatElapsedSeconds((long)span.TotalSeconds),
            TimeUtils.GetCountDownDigitalFormat(span, showSeconds: false),
            TimeUtils.GetDurationAsStringFromSeconds((int)span.TotalSeconds),
        ];
        Assert.Equal(expected, actual);
    }

    /// <summary>
    /// The larger unit is cut, not rounded: 359 days are one day short of twelve 30-day months and
    /// still read as 11.
    /// </summary>
    [Theory]
    [InlineData(5, "Now")]
    [InlineData(100, "A minute ago")]
    [InlineData(3 * TimeUtils.Hour + 1, "3 hours ago")]
    [InlineData(45 * TimeUtils.Day, "One month ago")]
    [InlineData(359 * TimeUtils.Day, "11 months ago")]
    [InlineData(400 * TimeUtils.Day, "One year ago")]
    public void The_past_reads_as_a_distance(int seconds, string expected)
    {
        // The clock stands this many seconds after the epoch, and the epoch is the moment asked
        // about.
        TimeUtil.OverrideDateTimeUtc = DateTime.UnixEpoch.AddSeconds(seconds);
        Assert.Equal(expected, TimeUtils.ToRelativeTimeString(DateTime.UnixEpoch));
    }

    [Fact]
    public void Dates_and_times_are_told_apart_by_their_length()
    {
        Assert.Equal(new DateTime(2024, 3, 5), TimeUtils.Parse("2024-03-05"));
        Assert.Equal(new DateTime(2024, 3, 5, 7, 8, 9), TimeUtils.Parse("2024-03-05 07:08:09"));
        // Eight characters match neither supported length, so this fails before any format is
        // tried.
        Assert.Equal("Input string length does not match that of a supported date[time] format string",
            Assert.Throws<ArgumentException>(() => TimeUtils.Parse("2024-3-5")).Message);
        // Ten characters pass as a date by length, and the slashes then fail the format.
        Assert.Throws<FormatException>(() => TimeUtils.Parse("2024/03/05"));
        // TimeFromString answers null for a day that doesn't exist, where Parse throws on bad
        // input.
        Assert.Null(TimeUtils.TimeFromString("2024-02-30"));
    }

    /// <summary>
    /// Seconds beyond the range of an int end at its limits and don't wrap around: the years 1026
    /// and 3026 give the lowest and the highest value.
    /// </summary>
    [Theory]
    [InlineData("1026-01-05", int.MinValue)]
    [InlineData("2026-01-05", 1767571200)]
    [InlineData("3026-01-05", int.MaxValue)]
    public void Unix_times_stay_within_32_bits(string date, int expected) =>
        Assert.Equal(expected, TimeUtils.GetUnixTime(TimeUtils.Parse(date)));

    [Theory]
    [InlineData("2026-01-05", -5 * TimeUtils.Hour)]
    [InlineData("2026-07-05", -4 * TimeUtils.Hour)]
    public void New_York_has_a_summer(string date, int offset)
    {
        // Parse gives no UTC kind, so it is stamped on without shifting the hour.
        TimeUtil.OverrideDateTimeUtc = DateTime.SpecifyKind(TimeUtils.Parse(date), DateTimeKind.Utc);
        Assert.Equal(offset, TimeUtils.NYC_UTC_OffsetSeconds());
    }

    [Fact]
    public void The_servers_time_goes_before_that_of_the_device()
    {
        TimeUtil.OverrideDateTimeUtc = DateTime.UnixEpoch;
        Assert.Equal(DateTime.UnixEpoch.ToLocalTime(), TimeUtils.Now);

        TimeUtils.ServerTimestamp = () => 60;

        Assert.Equal(DateTime.UnixEpoch.AddMinutes(1).ToLocalTime(), TimeUtils.Now);
        // CurrentUnixTime keeps to the device's clock, here the epoch, even while the server's
        // time is known.
        Assert.Equal(0, TimeUtils.CurrentUnixTime);
    }

    [Fact]
    public void A_stored_time_is_had_in_UTC_and_in_local_time()
    {
        var stored = new WorldDateTimeLazy("2024-03-05 18:30:00", DateTimeKind.Utc);
        // Feeding the local string back as local must lead to the same UTC string, whatever zone
        // the machine is in.
        var local = new WorldDateTimeLazy(stored.LocalDateTimeString, DateTimeKind.Local);

        Assert.Equal(new DateTime(2024, 3, 5, 18, 30, 0, DateTimeKind.Utc).ToLocalTime(), stored.LocalDateTime);
        Assert.Equal(stored.UTC_DateTimeString, local.UTC_DateTimeString);
        Assert.Equal("2024-03-05 18:30:00 [Utc]", stored.ToString());
        Assert.Throws<ArgumentException>(() => new WorldDateTimeLazy("", DateTimeKind.Unspecified));
    }

    [Fact]
    public void A_time_that_is_set_wins_over_one_that_is_not()
    {
        var set = new WorldDateTimeLazy("2024-03-05 18:30:00", DateTimeKind.Utc);
        var same = new WorldDateTimeLazy("2024-03-05 18:30:00", DateTimeKind.Utc);
        // Unset comes in two forms, a null reference and an instance made from an empty string.
        foreach (var unset in new[] { null, new WorldDateTimeLazy("", DateTimeKind.Utc) })
        {
            Assert.Same(set, WorldDateTimeLazy.Earliest(set, unset));
            Assert.Same(set, WorldDateTimeLazy.Earliest(unset, set));
            Assert.Same(set, WorldDateTimeLazy.Latest(set, unset));
            Assert.Same(set, WorldDateTimeLazy.Latest(unset, set));
        }
        // For equal moments Earliest returns its second argument; Same compares references, so
        // this tells the two apart.
        Assert.Same(same, WorldDateTimeLazy.Earliest(set, same));
    }
}
