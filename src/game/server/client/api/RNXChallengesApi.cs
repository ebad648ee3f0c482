using Tqv.RNX.Dto;

namespace Tqv.RNX.Api;

/// <summary>The player's weekly challenges.</summary>
public sealed class RNXChallengesApi(RNXServiceClient client) : RNXApiBase(client)
{
    public Task<RNXApiResult<ChallengeDataResponse>> Pull() => Get<ChallengeDataResponse>(RnxEndpoint.FetchChallenge);

    public Task<RNXApiResult<OptInResponse>> OptIn() => Put<OptInResponse>(RnxEndpoint.IsOptInChallenge);
}
