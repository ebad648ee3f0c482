using System.Threading;
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

/// <summary>The one source of "now", and the way between dates and the Unix times of the servers. What lies outside
/// the range of the target gives its first or last value and a failed check in the log.</summary>
/// <remarks>A date of unspecified kind counts as local time.</remarks>
public static class TimeUtil
{
    /// <summary>The range of a time span in whole milliseconds.</summary>
    private const double MaxMilliseconds = long.MaxValue / TimeSpan.TicksPerMillisecond;

    private static readonly Lock OverrideLock = new();
    private static readonly Lock StartLock = new();
    private static DateTime? overrideDateTimeUtc;
    private static DateTime? startTime;

    /// <summary>Where the time comes from; a program that wants another date hands its clock over at its
    /// start.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>Stops the time for everybody at this date, until it is set to null.</summary>
    public static DateTime? OverrideDateTimeUtc
    {
        get
        {
            lock (OverrideLock)
                return overrideDateTimeUtc;
        }
        set
        {
            lock (OverrideLock)
                overrideDateTimeUtc = value;
        }
    }

    /// <summary>Seconds since the first look at this property. It follows the clock, so it jumps when somebody sets
    /// that.</summary>
    public static float CurrentTime
    {
        get
        {
            lock (StartLock)
            {
                var now = CurrentDateTime();
                startTime ??= now;
                return (float)(now - startTime.Value).TotalSeconds;
            }
        }
    }

    public static DateTime CurrentDateTime() => OverrideDateTimeUtc ?? Clock.GetUtcNow().UtcDateTime;

    public static long CurrentTimestamp() => DateTimeToTimestamp(CurrentDateTime());

    public static double CurrentTimestampDouble() => DateTimeToTimestampDouble(CurrentDateTime());

    public static long CurrentTimeStampInMilliseconds() =>
        CurrentDateTime().ToUniversalTime().Ticks / TimeSpan.TicksPerMillisecond
        - DateTime.UnixEpoch.Ticks / TimeSpan.TicksPerMillisecond;

    public static double DateTimeToTimestampDouble(DateTime date) => SinceEpoch(date).TotalSeconds;

    public static long DateTimeToTimestamp(DateTime date) => (long)DateTimeToTimestampDouble(date);

    public static double DateTimeToMillisecondsTimestamp(DateTime date) => SinceEpoch(date).TotalMilliseconds;

    public static long DateTimeToMillisecondsTimeStampAsLong(DateTime date) =>
        (long)DateTimeToMillisecondsTimestamp(date);

    public static DateTime TimestampToDateTime(long timestamp) => TimestampToDateTime((double)timestamp);

    public static DateTime TimestampToDateTime(double timestampInSeconds) =>
        MillisecondsTimestampToDateTime(timestampInSeconds * 1000);

    /// <summary>The date at the nearest whole millisecond, in UTC.</summary>
    public static DateTime MillisecondsTimestampToDateTime(double timestamp)
    {
        if (!Preconditions.False(timestamp <= -MaxMilliseconds, "timestamp min ms"))
            return First;
        if (!Preconditions.False(timestamp >= MaxMilliseconds, "timestamp max ms"))
            return Last;

        var ticks = (long)Math.Round(timestamp, MidpointRounding.AwayFromZero) * TimeSpan.TicksPerMillisecond;
        if (!Preconditions.False(ticks >= (Last - DateTime.UnixEpoch).Ticks, "timestamp max ticks"))
            return Last;
        if (!Preconditions.False(ticks < (First - DateTime.UnixEpoch).Ticks, "timestamp min ticks"))
            return First;
        return DateTime.UnixEpoch.AddTicks(ticks);
    }

    private static DateTime First => DateTime.SpecifyKind(DateTime.MinValue, DateTimeKind.Utc);
    private static DateTime Last => DateTime.SpecifyKind(DateTime.MaxValue, DateTimeKind.Utc);

    private static TimeSpan SinceEpoch(DateTime date) => date.ToUniversalTime() - DateTime.UnixEpoch;
}
