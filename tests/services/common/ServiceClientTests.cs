using Norvo.Core.Net;
using Norvo.Core.Tests;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Tests.Common;

public class ServiceClientTests : ServicesTest
{
    [Fact]
    public void APublicRequestSaysWhichAppAsksAndNotWho()
    {
        ServiceClient.SetSession(SessionOf(5));

        Assert.True(
            Await(ServiceClient.SimpleRequestString("/a/b?c=d", WebMethod.Get, "{}", headers: null)).IsSuccessful);

        var request = Assert.Single(Services.Requests);
        Assert.Equal(("GET", "/a/b?c=d", ""), (request.Method, request.Path, request.Body));
        Assert.Equal(("7", "3"), (request.Headers["app-id"], request.Headers["client-id"]));
        Assert.DoesNotContain("authorization", request.Headers.Keys);
        Assert.DoesNotContain("content-type", request.Headers.Keys);
    }
}
