namespace Tqv.Utility;

public static class Utilities
{
    /// <summary>What is left of a reward's time: "1d 5h", "2h 30m", "45m 10s" or "0m 0s".</summary>
    public static string TimerString(TimeSpan span) =>
        span is { Days: 0, Hours: 0 } ? $"{span.Minutes}m {span.Seconds}s" : TimeUtils.GetTextForTimer(span);
}
