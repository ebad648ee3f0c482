/*
 * Keeps the stored text of a time together with the kind it was written in, and converts it on
 * demand. The base class supplies the text and the time read from it; WithKind stamps the kind on
 * that time, and the UTC and local properties convert from there. The comparisons work on UTC, so
 * times of different kinds can be mixed.
 */
namespace Tqv.Utility;

/// <summary>A stored time whose text is in UTC or in local time, and which can be had as both.</summary>
public sealed class WorldDateTimeLazy : DateTimeLazy
{
    public WorldDateTimeLazy(string referenceDateTimeString, DateTimeKind referenceDateTimeKind)
        : base(referenceDateTimeString)
    {
        if (referenceDateTimeKind is not (DateTimeKind.Utc or DateTimeKind.Local))
            throw new ArgumentException($"Unsupported DateTimeKind: {referenceDateTimeKind}");
        ReferenceDateTimeKind = referenceDateTimeKind;
    }

    public DateTimeKind ReferenceDateTimeKind { get; }

    public DateTime? UTC_DateTime => WithKind?.ToUniversalTime();

    public DateTime? LocalDateTime => WithKind?.ToLocalTime();

    public string UTC_DateTimeString =>
        ReferenceDateTimeKind == DateTimeKind.Utc ? ReferenceDateTimeString : TextOf(UTC_DateTime);

    public string LocalDateTimeString =>
        ReferenceDateTimeKind == DateTimeKind.Local ? ReferenceDateTimeString : TextOf(LocalDateTime);

    /// <summary>
    /// SpecifyKind relabels the time without shifting it. Without a label, ToUniversalTime would
    /// take the time for local and ToLocalTime would take it for UTC.
    /// </summary>
    private DateTime? WithKind =>
        ReferenceDateTime is { } time ? DateTime.SpecifyKind(time, ReferenceDateTimeKind) : null;

    /// <summary>No time counts as later than all others.</summary>
    public static bool IsEarlierThan(WorldDateTimeLazy? a, WorldDateTimeLazy? b) =>
        (a?.UTC_DateTime ?? DateTime.MaxValue) < (b?.UTC_DateTime ?? DateTime.MaxValue);

    /// <summary>No time counts as earlier than all others.</summary>
    public static bool IsLaterThan(WorldDateTimeLazy? a, WorldDateTimeLazy? b) =>
        (a?.UTC_DateTime ?? DateTime.MinValue) > (b?.UTC_DateTime ?? DateTime.MinValue);

    /// <summary>
    /// On a tie, two missing times included, the comparison is false and b is returned.
    /// </summary>
    public static WorldDateTimeLazy? Earliest(WorldDateTimeLazy? a, WorldDateTimeLazy? b) =>
        IsEarlierThan(a, b) ? a : b;

    public static WorldDateTimeLazy? Latest(WorldDateTimeLazy? a, WorldDateTimeLazy? b) =>
        IsLaterThan(a, b) ? a : b;

    public override string ToString() => $"{ReferenceDateTimeString} [{ReferenceDateTimeKind}]";

    private static string TextOf(DateTime? time) => time is { } value ? TimeUtils.DateTimeString(value) : "";
}
