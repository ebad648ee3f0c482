/*
 * Builds and stops a container ten times, each with an unanswered request and an hour's delay
 * still running, and checks that no connection or routine outlives them.
 */
using Norvo.Core.Net;
using Norvo.Core.Tasks;

namespace Norvo.Core.Tests.Net;

public class RestartTests : NetworkTest
{
    [Fact]
    public void WhatStillRunsEndsWithItsContainer()
    {
        for (var start = 1; start <= 10; start++)
        {
            var mvt = PlatformHost.BuildCore(new("1", "1"));
            mvt.Get<WebClientBase>().CreateRequest(WebMethod.Get, Server.Address + "/silent", null)!.Send();
            TaskUtil.Delay(TimeSpan.FromHours(1));
            // Makes sure that Stop meets a connection in use.
            TickUntil(() => Server.CountOf("/silent") == start);
            PlatformHost.Stop(mvt);
        }

        TickUntil(() => Server.OpenConnections == 0);
        Assert.Equal(0, Loop.Routines.Count);
    }
}
