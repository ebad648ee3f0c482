/*
 * Holds either the scores of the listed players on one board or an error.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.LeaderboardV2;

public sealed class GetScoresFromListResult : Result<LeaderboardError>
{
    public GetScoresFromListResult(IReadOnlyList<Entry> entries) => Entries = entries;

    public GetScoresFromListResult(ErrorInfo<LeaderboardError> error)
        : base(error)
    {
    }

    /// <summary>Only players who have a score; null after a failure.</summary>
    public IReadOnlyList<Entry>? Entries { get; }

    /// <summary>
    /// PeriodOffset repeats what the request named and is not read from the answer; null when none
    /// was named.
    /// </summary>
    public sealed record Entry(
        Pid PlayerId, LeaderboardId Leaderboard, long Score, string? Extra, string? Tier, long? PeriodOffset);
}
