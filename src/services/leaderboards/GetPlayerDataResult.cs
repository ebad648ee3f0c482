/*
 * Holds either one player's scores or an error, depending on which constructor was used.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.LeaderboardV2;

public sealed class GetPlayerDataResult : Result<LeaderboardError>
{
    public GetPlayerDataResult(IReadOnlyList<Entry> entries) => Entries = entries;

    public GetPlayerDataResult(ErrorInfo<LeaderboardError> error)
        : base(error)
    {
    }

    /// <summary>One for each board and period; null after a failure.</summary>
    public IReadOnlyList<Entry>? Entries { get; }

    /// <summary>
    /// PeriodOffset is required, because one board may give several entries that differ by period;
    /// Rank may be null.
    /// </summary>
    public sealed record Entry(
        Pid PlayerId, LeaderboardId Leaderboard, long Score, long PeriodOffset, long? Rank, string? Tier,
        string? Bucket, string? Extra);
}
