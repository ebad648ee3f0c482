using System.Globalization;

namespace Norvo.Core.Util;

/// <summary>Starts at a time of one's choice and runs on from there.</summary>
public sealed class ShiftedClock(DateTimeOffset start) : TimeProvider
{
    private static readonly string[] Formats = ["yyyy-MM-dd", "yyyy-MM-dd'T'HH:mmK", "yyyy-MM-dd'T'HH:mm:ss.FFFFFFFK"];

    private readonly TimeSpan shift = start - System.GetUtcNow();

    /// <summary>Reads a time in ISO 8601, in UTC when it names no offset; null when it is none.</summary>
    public static DateTimeOffset? ParseTime(string text) =>
        DateTimeOffset.TryParseExact(
            text, Formats, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time)
            ? time
            : null;

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + shift;
}
