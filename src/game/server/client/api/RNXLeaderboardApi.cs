using Tqv.RNX.Dto;

namespace Tqv.RNX.Api;

public sealed class RNXLeaderboardApi(RNXServiceClient client) : RNXApiBase(client)
{
    /// <summary>Of the tournament that ended last.</summary>
    public Task<RNXApiResult<WeeklyTournamentResult>> GetLeaderboardRewards() =>
        Get<WeeklyTournamentResult>(RnxEndpoint.FetchLeaderBoardReward);
}
