namespace LocalBackend.Leaderboards;

/// <param name="Beginning">Of the names of its boards.</param>
/// <param name="Period">The one that counts now.</param>
internal sealed record BoardKind(string Beginning, bool IsLowestFirst, int Period)
{
    private static readonly BoardKind[] All =
    [
        new("perm---", IsLowestFirst: true, Period: 1), // A puzzle's solve times. They count for ever.
    ];

    public static BoardKind? Find(string board) =>
        Array.Find(All, kind => board.StartsWith(kind.Beginning, StringComparison.Ordinal));
}
