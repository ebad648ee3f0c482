using Norvo.Core.Util;

namespace Norvo.Mvt.Services.LeaderboardV2;

/// <summary>What became of a score. It tells no more than was asked for.</summary>
public sealed class SetScoreResponse : Result<LeaderboardError>
{
    public SetScoreResponse()
    {
    }

    public SetScoreResponse(long? rank, long? competitionRank, string? bucket, ScoreMetadata? metadata)
    {
        Rank = rank;
        CompetitionRank = competitionRank;
        Bucket = bucket;
        Metadata = metadata;
    }

    public SetScoreResponse(ErrorInfo<LeaderboardError> error)
        : base(error)
    {
    }

    public long? Rank { get; }

    public long? CompetitionRank { get; }

    public string? Bucket { get; }

    public ScoreMetadata? Metadata { get; }

    /// <summary>The period in which the score counts.</summary>
    public sealed record ScoreMetadata(DateTime? StartTime, DateTime? EndTime, TimeSpan? TimeLeft);
}
