namespace Tqv.Utility;

/// <summary>Counts that begin at 0 again with each new cut-off, such as the invitations of a day.</summary>
public static class TimedCounter
{
    private const string Count = "CurrentCount";
    private const string Cutoff = "TimeCutoff";

    public static int CheckCurrentCount(string counterKey, DateTime cutoff)
    {
        // These texts come in the order of their times.
        if (string.CompareOrdinal(KeyValueStore.GetString(counterKey + Cutoff), TimeUtils.DateTimeString(cutoff)) < 0)
            SetCounter(0, counterKey, cutoff);
        return KeyValueStore.GetInt(counterKey + Count);
    }

    public static void SetCounter(int value, string counterKey, DateTime cutoff)
    {
        KeyValueStore.SetInt(counterKey + Count, value);
        KeyValueStore.SetString(counterKey + Cutoff, TimeUtils.DateTimeString(cutoff));
    }

    public static void IterateCounter(string counterKey, DateTime cutoff, int byCount = 1) =>
        SetCounter(CheckCurrentCount(counterKey, cutoff) + byCount, counterKey, cutoff);
}
