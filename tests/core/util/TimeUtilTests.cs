/*
 * Checks the conversions between Unix timestamps and DateTime, and the replaceable source of the
 * current time. The conversions accept any double and clamp what a DateTime can't hold. The clock
 * and the override are static, so the class runs in the process-wide collection and the test that
 * sets them puts them back.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

[Collection(ProcessWide.Name)]
public class TimeUtilTests
{
    /// <summary>
    /// The first and last whole milliseconds of the DateTime range, counted from 1970.
    /// </summary>
    private const double FirstMillisecond = -62135596800000;
    private const double LastMillisecond = 253402300799999;

    /// <summary>
    /// Fractions are rounded to whole milliseconds, 1.5 to 2. Beyond the upper end the result is
    /// DateTime.MaxValue, recognisable by its .9999999; the last exact millisecond ends in
    /// .9990000.
    /// </summary>
    public static readonly TheoryData<double, string> Dates = new()
    {
        { 0, "1970-01-01T00:00:00.0000000Z" },
        { -1, "1969-12-31T23:59:59.9990000Z" },
        { 1.5, "1970-01-01T00:00:00.0020000Z" },
        { FirstMillisecond, "0001-01-01T00:00:00.0000000Z" },
        { FirstMillisecond - 1, "0001-01-01T00:00:00.0000000Z" },
        { double.NegativeInfinity, "0001-01-01T00:00:00.0000000Z" },
        { LastMillisecond, "9999-12-31T23:59:59.9990000Z" },
        { LastMillisecond + 1, "9999-12-31T23:59:59.9999999Z" },
        { 1e300, "9999-12-31T23:59:59.9999999Z" },
    };

    [Theory, MemberData(nameof(Dates))]
    public void Milliseconds_become_a_date_in_any_case(double milliseconds, string date) =>
        Assert.Equal(date, TimeUtil.MillisecondsTimestampToDateTime(milliseconds).ToString("O"));

    [Fact]
    public void Seconds_go_both_ways()
    {
        var date = TimeUtil.TimestampToDateTime(1771234567);
        Assert.Equal(1771234567, TimeUtil.DateTimeToTimestamp(date));
        // A local time is converted to UTC first, so the result doesn't depend on the machine's
        // time zone.
        Assert.Equal(1771234567, TimeUtil.DateTimeToTimestamp(date.ToLocalTime()));
        // Cut towards zero, not down: -1.9 seconds give -1, and 19000 ticks, which are 1.9 ms,
        // give 1.
        Assert.Equal(-1, TimeUtil.DateTimeToTimestamp(DateTime.UnixEpoch.AddSeconds(-1.9)));
        Assert.Equal(1, TimeUtil.DateTimeToMillisecondsTimeStampAsLong(DateTime.UnixEpoch.AddTicks(19000)));
    }

    [Fact]
    public void The_time_can_start_at_another_date_and_can_stand_still()
    {
        var clock = TimeUtil.Clock;
        try
        {
            TimeUtil.Clock = new ClockAt(new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero));
            Assert.Equal(1893456000000, TimeUtil.CurrentTimeStampInMilliseconds());

            // The override wins over the clock: one day after 1970 began is 86400 seconds.
            TimeUtil.OverrideDateTimeUtc = DateTime.UnixEpoch.AddDays(1);
            Assert.Equal(86400, TimeUtil.CurrentTimestamp());
        }
        finally
        {
            // Runs even if an assertion fails; otherwise later tests would see a false time.
            TimeUtil.OverrideDateTimeUtc = null;
            TimeUtil.Clock = clock;
        }
    }

    private sealed class ClockAt(DateTimeOffset now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }
}
