using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.LeaderboardV2;

/// <summary>Boards on which players see who is best.</summary>
/// <remarks>The player is the one who is signed in, unless the app itself names another. "Extra" is any text beside a
/// score.</remarks>
public abstract class LeaderboardServiceBase
{
    /// <summary>Replaces the player's score, be it the better one.</summary>
    public abstract Task<Result<LeaderboardError>> SetScore(
        LeaderboardId leaderboard, long value, string? tier, string? extra, Pid? targetPid);

    /// <inheritdoc cref="SetScore"/>
    public abstract Task<SetScoreResponse> SetScoreAppAuth(
        LeaderboardId leaderboard, Pid targetPid, long score, string? tier, string? extra, long? periodOffset,
        SetScoreOutputOptions? options);

    public abstract Task<Result<LeaderboardError>> IncrementScore(
        LeaderboardId leaderboard, long value, string? defaultTier, string? extra, Pid? targetPid);

    public abstract Task<GetScoresFromListResult> GetScoresFromList(
        Pid[] playerIds, LeaderboardId leaderboard, bool extra, bool includeTier, int? periodOffset);

    /// <summary>All that the boards say about one player.</summary>
    public abstract Task<GetPlayerDataResult> GetPlayerData(
        Pid playerId, bool extra, bool allPeriods, bool withRank, bool details);

    /// <summary>A page of the board around a rank.</summary>
    /// <param name="before">How many better ones to show; below zero for as many as the server likes.</param>
    /// <param name="cardinality">Whether to count the players.</param>
    public abstract Task<GetLeaderboardDataResult> GetLeaderboardData(
        LeaderboardId leaderboard, long? rank, int before, int after, string? tier, bool cardinality, bool extra,
        int? periodOffset, bool details);

    public abstract Task<Result<LeaderboardError>> DeleteScore(
        LeaderboardId leaderboard, Pid? targetPid, long? periodOffset);

    /// <summary>A page of the board around a player.</summary>
    public abstract Task<GetLeaderboardDataResult> GetLeaderboardDataForPlayerId(
        LeaderboardId leaderboard, Pid playerId, long? rank, int before, int after, bool cardinality, bool extra,
        int? periodOffset, bool details);

    public abstract Task<Result<LeaderboardError>> UpdateLeaderboardSettingsAppAuth(
        Dictionary<string, object?> settingsParams);
}
