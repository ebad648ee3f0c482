namespace Norvo.Mvt.Services.Track;

/// <summary>Names and numbers that the servers and we have agreed on.</summary>
public static class TrackServiceConstants
{
    public const int TrackHeartbeatDefaultIntervalSecs = 60;

    /// <summary>The places for texts in a detailed count.</summary>
    public static IReadOnlyList<string> StringNames { get; } =
        [.. Enumerable.Range(1, 8).Select(place => $"string{place}")];

    /// <summary>The places for numbers in it.</summary>
    public static IReadOnlyList<string> NumberNames { get; } =
        [.. Enumerable.Range(1, 8).Select(place => $"number{place}")];

    public static IReadOnlyList<string> EncryptAssociateAllowedEncryptFields { get; } =
        ["value", "kingdom", "class", "family", "genus", "value4"];
}
