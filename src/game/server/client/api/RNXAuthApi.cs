using Norvo.Core.Platform;
using Tqv.RNX.Dto;

namespace Tqv.RNX.Api;

/// <summary>The sign-in at the game server.</summary>
public sealed class RNXAuthApi(RNXServiceClient client, DeviceInfoBase deviceInfo) : RNXApiBase(client)
{
    protected override bool NeedsSession => false;

    /// <param name="token">Of the player's account. A session that he has already goes in its place.</param>
    public Task<RNXApiResult<SessionsCreateResponse>> SessionsCreateForWUX(string token) =>
        Post<SessionsCreateResponse>(
            RnxEndpoint.SessionCreate, [],
            new() { ["Device-Id"] = deviceInfo.DeviceUniqueIdentifier, ["Authorization"] = $"token {token}" });
}
