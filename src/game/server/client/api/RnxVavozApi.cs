using Tqv.RNX.Dto;

namespace Tqv.RNX.Api;

/// <summary>The configuration, which is the same for everybody.</summary>
public sealed class RnxVavozApi(RNXServiceClient client) : RNXApiBase(client)
{
    protected override bool NeedsSession => false;

    public Task<RNXApiResult<CrosswordVavozConfig>> Config() => Get<CrosswordVavozConfig>(RnxEndpoint.Config);
}
