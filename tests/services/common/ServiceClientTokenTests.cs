/*
 * Tests signing in with nothing but a token, and two helpers that sit on the same client: a login
 * provider and a decorator. A test puts a function into Services.Answer to play the server, runs
 * the call through Await, and then checks the result, the session of ServiceClient and the
 * requests kept in Services.Requests. These members come from ServicesTest. An answer that matters
 * has to be set before the call that needs it.
 */
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Tests.Common;

public class ServiceClientTokenTests : ServicesTest
{
    [Fact]
    public void ATokenAloneIsEnoughToSignIn()
    {
        // The key "more" stands for data that the client doesn't know; it must not keep the
        // session from being read.
        Services.Answer = _ => new("""{"playerId": 100001, "networkId": 47, "expiration": 7200, "more": []}""");

        Assert.True(Await(ServiceClient.SetSessionFromToken("geheim")).IsSuccessful);

        Assert.Equal(("/external/session", "geheim"),
            (Services.Requests[0].Path, Services.Requests[0].Headers["authorization"]));
        var session = ServiceClient.Session!;
        Assert.Equal((100001, Snid.WuxGameAccount), (session.PlayerId.Value, session.Snid));
        // The 7200 of the answer counts as seconds since the epoch, not as a span from now: 7200 /
        // 3600 is two hours after its start.
        Assert.Equal(DateTime.UnixEpoch.AddHours(2), session.Expires);
        Assert.True(ServiceClient.HasUserAuth);
    }

    [Fact]
    public void TheEndOfASessionIsPassedOnOnceHoweverOftenOneSignsIn()
    {
        using var login = new TokenLoginProvider(ServiceClient);
        var ends = 0;
        login.SessionExpired += (_, _) => ends++;
        // Signing in succeeds while any other path is refused as expired, so the request for "a"
        // below is what ends the session.
        Services.Answer = request => request.Path == "/external/session"
            ? new("""{"playerId": 100001}""")
            : ServerAnswer.Refusal("pbr.auth.expired");

        // Both sign-ins run at once on one client. If each of them left its own subscription
        // behind, the one refusal would be counted twice.
        Await(Task.WhenAll(login.Login("geheim"), login.Login("geheim")));
        Await(ServiceClient.RequestString("a", WebMethod.Get));
        Assert.Equal(1, ends);

        login.Logout();
        Assert.Null(ServiceClient.Session);
    }

    [Fact]
    public void ADecoratorAsksTheOtherClientWithItsOwnSettings()
    {
        // The decorator is built with app 8, while Build without a change yields 7. The two
        // requests differ in that number, which shows whose settings were used.
        using var decorator = new ServiceClientDecorator(ServiceClient, Build(settings => settings.NorvoAppId = "8"));
        decorator.SetSession(SessionOf(5));

        Await(decorator.RequestJson("a", WebMethod.Get));
        // Settings handed over with the call take precedence over those of the decorator, hence
        // "7" in the second request.
        Await(decorator.SimpleRequestJson("a", WebMethod.Get, null, null, Build()));

        Assert.Equal(["8", "7"], Services.Requests.Select(request => request.Headers["app-id"]));
        Assert.Equal("token geheim", Services.Requests[0].Headers["authorization"]);
    }

    /// <summary>
    /// An id of zero, an id written as a string and an answer that is no object are refused alike,
    /// and no session is left behind.
    /// </summary>
    [Theory]
    [InlineData("""{"playerId": 0}""", "Invalid Player ID")]
    [InlineData("""{"playerId": "5"}""", "Invalid Player ID")]
    [InlineData("[]", "Invalid Player ID")]
    public void ATokenOfNobodyIsRefused(string answer, string message)
    {
        Services.Answer = _ => new(answer);

        var result = Await(ServiceClient.SetSessionFromToken("geheim"));

        Assert.Equal((ServiceClientTokenError.Internal, message), (result.ErrorValue, result.ErrorInfo!.Message));
        Assert.Null(ServiceClient.Session);
    }
}
