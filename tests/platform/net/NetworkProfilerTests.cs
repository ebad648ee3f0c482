/*
 * Checks that NetworkProfiler adds up bytes by address and by the NetworkScope a request was sent
 * in, and that it has no result before TryActivate.
 */
using Norvo.Core.Net;

namespace Norvo.Core.Tests.Net;

public class NetworkProfilerTests : NetworkTest
{
    [Fact]
    public void TrafficCountsForItsAddressAndForThePlaceThatSentIt()
    {
        Await(Get("/ok").Send());
        Assert.Null(NetworkProfiler.GetNetworkProfilingResult());
        NetworkProfiler.TryActivate();

        Task<WebResult> sending;
        // Both scopes have ended before the answer is awaited, so the place is fixed at Send, and
        // the innermost scope is charged.
        using (new NetworkScope("outer", "1"))
        using (new NetworkScope("inner", "2"))
            sending = Get("/bytes/100?token=geheim").Send();
        Await(sending);
        Await(Get("/bytes/100").Send());

        var report = NetworkProfiler.GetNetworkProfilingResult()!.ToString();
        Assert.Contains("Place: \"inner\" outgoing=0 bytes (0 transfers), incoming=100 bytes (1 transfers)", report);
        Assert.Contains("Place: \"outer\" outgoing=0 bytes (0 transfers), incoming=0 bytes", report);
        // The query is cut from the address, so both requests count for one URL: 100 + 100 bytes.
        Assert.Contains($"URL: \"{Server.Address}/bytes/100\" outgoing=0 bytes (0 transfers), incoming=200", report);
    }
}
