using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.LeaderboardV2;

public sealed class GetLeaderboardDataResult : Result<LeaderboardError>
{
    public GetLeaderboardDataResult(IReadOnlyList<Entry> entries, LeaderboardMetadata? metadata)
    {
        Entries = entries;
        Metadata = metadata;
    }

    public GetLeaderboardDataResult(ErrorInfo<LeaderboardError> error)
        : base(error)
    {
    }

    /// <summary>Null after a failure.</summary>
    public IReadOnlyList<Entry>? Entries { get; }

    /// <summary>Null unless details were asked for.</summary>
    public LeaderboardMetadata? Metadata { get; }

    /// <summary>Sorted, the highest score comes first, and of equal ones that of the older player. One score of one
    /// player is one entry, whatever its rank.</summary>
    public sealed record Entry(
        LeaderboardId Leaderboard, Pid PlayerId, long Rank, long Score, string? Extra, string? Tier,
        long? PeriodOffset) : IComparable<Entry>
    {
        public int CompareTo(Entry? other) => other is null ? 1
            : Score != other.Score ? other.Score.CompareTo(Score)
            : PlayerId.CompareTo(other.PlayerId);

        public bool Equals(Entry? other) => CompareTo(other) == 0;

        public override int GetHashCode() => HashCode.Combine(Score, PlayerId);
    }

    /// <summary>What holds for the whole board.</summary>
    public sealed record LeaderboardMetadata
    {
        public bool IsActive { get; init; }
        public DateTime? StartTime { get; init; }
        public DateTime? EndTime { get; init; }
        public TimeSpan? TimeLeft { get; init; }
        public long? PeriodNumber { get; init; }
        public IReadOnlyList<ActiveWindow> InWindows { get; init; } = [];
        public string? Tier { get; init; }
        public string? Bucket { get; init; }

        /// <summary>How many players stand on the board.</summary>
        public int? Card { get; init; }

        /// <summary>A time in which scores count.</summary>
        public sealed record ActiveWindow(DateTime Start, DateTime End);
    }
}
