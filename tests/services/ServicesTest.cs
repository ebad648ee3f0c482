/*
 * Gives the service tests a ServiceServer and a ServiceClient that talks to it, with helpers for
 * settings and sessions. The constructor points Reachability.BackEnd at the server, and Dispose
 * sets it back to null so that it doesn't reach into later tests.
 */
using Norvo.Core.EngineUtil;
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Tests.Net;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Tests;

/// <summary>A service client and the server that it talks to.</summary>
public abstract class ServicesTest : NetworkTest
{
    protected ServicesTest()
    {
        // Property initializers run before this body, so the server already listens and has its
        // address.
        Reachability.BackEnd = Services.Address;
        ServiceClient = new(Client, Build(), new DeviceInfoDefault());
    }

    protected ServiceServer Services { get; } = new();

    protected ServiceClient ServiceClient { get; }

    public override void Dispose()
    {
        ServiceClient.Dispose();
        Services.Dispose();
        Reachability.BackEnd = null;
        base.Dispose();
    }

    protected static ServicesSettings Build(Action<ServicesSettings.Builder>? change = null)
    {
        var builder = new ServicesSettings.Builder
        {
            NorvoAppId = "7", ThreadDispatcher = new EngineThreadDispatcher(), AllowCustomServiceUrl = true,
        };
        // Runs after the defaults, so a test can override any of them.
        change?.Invoke(builder);
        return builder.Build();
    }

    /// <summary>
    /// With a null token the session is not ready until the test calls SetToken.
    /// </summary>
    protected static ServiceSession SessionOf(int player, string? token = "geheim")
    {
        var session = new ServiceSession(null, new(player), Core.Util.Snid.WuxGameAccount, new($"{player}"), null);
        if (token is not null)
            session.SetToken(token, DateTime.MaxValue);
        return session;
    }
}
