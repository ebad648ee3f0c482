/*
 * Checks what ServiceClient sends and what it makes of the answers. A test usually sets a session
 * and the server's answer, awaits a request, and then looks at the result, the recorded requests
 * or the events. RequestString and RequestJson act for the session or the app, while
 * SimpleRequestString sends no token. Failures come back as results with an ErrorInfo, and some
 * refusals also raise SessionExpired and AuthenticationFailed, but only if they concern the
 * current session.
 */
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

        var result = Await(ServiceClient.SimpleRequestString("/a/b?c=d", WebMethod.Get, "{}", headers: null));

        Assert.Equal("{}", result.ResponseValue);
        var request = Assert.Single(Services.Requests);
        // The "{}" given with the GET is dropped, which is why there is no content type either.
        Assert.Equal(("GET", "/a/b?c=d", ""), (request.Method, request.Path, request.Body));
        Assert.Equal(("7", "3"), (request.Headers["app-id"], request.Headers["client-id"]));
        Assert.DoesNotContain("authorization", request.Headers.Keys);
        Assert.DoesNotContain("content-type", request.Headers.Keys);
    }

    [Fact]
    public void ARequestOfThePlayerCarriesHisTokenAndLeavesTheCallersHeadersAlone()
    {
        ServiceClient.SetSession(SessionOf(5));
        // Two of these names are also set by the client, in other letter case. Its values must win
        // over the 8, while "Own" passes through.
        var headers = new Dictionary<string, string> { ["App-Id"] = "8", ["Client-Id"] = "8", ["Own"] = "yes" };

        Await(ServiceClient.RequestString("a", WebMethod.Post, "{}", headers: headers));

        Assert.Equal(["App-Id", "Client-Id", "Own"], headers.Keys);
        var sent = Services.Requests[0].Headers;
        Assert.Equal(("token geheim", "47"), (sent["authorization"], sent["network-id"]));
        Assert.Equal(("7", "3", "yes"), (sent["app-id"], sent["client-id"], sent["own"]));
    }

    [Fact]
    public void ARequestOfTheAppCarriesNoToken()
    {
        // There are two ways to ask as the app: settings for a single request, or SetInternalAuth
        // for the whole client. Both win over the session that is set.
        var forTheApp = Build(settings => settings.ForceInternalAuth = true);
        ServiceClient.SetSession(SessionOf(5));

        Await(ServiceClient.RequestString("a", WebMethod.Get, "", forTheApp));
        ServiceClient.SetInternalAuth();
        Await(ServiceClient.RequestString("a", WebMethod.Get));

        Assert.All(Services.Requests, request =>
        {
            Assert.Equal("app", request.Headers["auth-type"]);
            Assert.DoesNotContain("authorization", request.Headers.Keys);
        });
        Assert.False(ServiceClient.HasUserAuth);
    }

    /// <summary>
    /// The minimum itself is already packed, and null turns packing off.
    /// </summary>
    [Theory]
    [InlineData(511, 512u, false)]
    [InlineData(512, 512u, true)]
    [InlineData(5000, null, false)]
    [InlineData(20, 0u, false)] // It would grow.
    public void ALargeBodyIsPackedWhenThatHelps(int length, uint? minimum, bool isPacked)
    {
        // The length is in bytes, and an ä takes two in UTF-8. For 511 that is 254 ä, one a and
        // two quotes: 508 + 1 + 2. For 512 it is 255 ä and two quotes. Both have 257 characters,
        // so a client that counted characters would fail one of the rows.
        var body = $"\"{new string('ä', length / 2 - 1)}{new string('a', length % 2)}\"";

        Await(ServiceClient.RequestString(
            "a", WebMethod.Post, body, Build(settings => settings.MinimumCompressionLength = minimum)));

        var request = Services.Requests[0];
        // The server has unpacked the body, so it must be equal in both cases.
        Assert.Equal((body, "application/json"), (request.Body, request.Headers["content-type"]));
        Assert.Equal(isPacked, request.Headers.GetValueOrDefault("content-encoding") == "gzip");
    }

    /// <summary>
    /// A foreign host, a scheme other than HTTP, and an address that is not absolute.
    /// </summary>
    [Theory]
    [InlineData("http://example.com/")]
    [InlineData("ftp://127.0.0.1/")]
    [InlineData("somewhere/")]
    public void NothingGoesToAnAddressThatCantBeTrusted(string url)
    {
        using var log = new CapturedLog();
        // Counted at the web client, because a request to a wrong address would never show up in
        // Services.Requests.
        var requests = 0;
        Client.OnRequestStarted += (_, _) => requests++;

        var result = Await(ServiceClient.RequestString(
            "a?token=geheim", WebMethod.Post, "{}", Build(settings => settings.NorvoServiceUrl = url)));

        Assert.Equal(TransportError.PreconditionFailed, result.ErrorInfo!.Error.ErrorType);
        Assert.Equal(0, requests);
        Assert.DoesNotContain("geheim", string.Concat(log.Lines));
    }

    [Fact]
    public void TheEndOfASessionIsToldOnceAndNeverForAnOlderOne()
    {
        var told = new List<string>();
        ServiceClient.SessionExpired += (_, _) => told.Add("expired");
        ServiceClient.AuthenticationFailed += (_, args) => told.Add($"{args.PbrError} {args.ErrorMessage}");
        ServiceClient.SetSession(SessionOf(5));
        Services.Answer = _ => ServerAnswer.Refusal("PBR.auth.expired", "too late");
        var forTheApp = Build(settings => settings.ForceInternalAuth = true);

        // All ten are refused for the same session, but the two events come only once.
        Await(Task.WhenAll(Enumerable.Range(0, 10).Select(_ => ServiceClient.RequestString("a", WebMethod.Get))));
        Assert.Equal(["expired", "AuthExpired too late"], told);

        // A new session could be reported again, so the count of 2 below shows that none of the
        // next four refusals was taken for its end.
        ServiceClient.SetSession(SessionOf(5));
        var old = ServiceClient.RequestString("a", WebMethod.Get);
        // Replaces the session while the request of the older one is still under way.
        ServiceClient.SetSession(SessionOf(5));
        Await(old);
        Await(ServiceClient.SimpleRequestString("a", WebMethod.Get, "", headers: null));
        // This session is passed for one request and is not the client's own.
        Await(ServiceClient.RequestString("a", WebMethod.Get, "", SessionOf(6)));
        Await(ServiceClient.RequestString("a", WebMethod.Get, "", forTheApp));
        Assert.Equal(2, told.Count);

        // Now the current session itself is refused, which adds both events: 2 + 2 = 4.
        Await(ServiceClient.RequestString("a", WebMethod.Get));
        Assert.Equal(4, told.Count);
    }

    /// <summary>
    /// With pbr.auth.exception the message decides, and with the other categories the category
    /// alone. Letter case plays no part: the tests use both PBR.auth.expired and pbr.auth.expired.
    /// </summary>
    [Theory]
    [InlineData("pbr.auth.invalidated", "", true)]
    [InlineData("pbr.auth.networktokeninvalid", "", true)]
    [InlineData("pbr.auth.exception", "WUX.account.accountnotfound", true)]
    [InlineData("pbr.auth.exception", "something else", false)]
    [InlineData("pbr.auth.appnotfound", "", false)]
    public void OnlySomeRefusalsEndASession(string category, string message, bool isEnd)
    {
        var isExpired = false;
        ServiceClient.SessionExpired += (_, _) => isExpired = true;
        ServiceClient.SetSession(SessionOf(5));
        Services.Answer = _ => ServerAnswer.Refusal(category, message);

        Await(ServiceClient.RequestString("a", WebMethod.Get));

        Assert.Equal(isEnd, isExpired);
    }

    [Fact]
    public void WhoeverWaitsGoesOnWhenTheTokenComes()
    {
        var ready = 0;
        ServiceClient.Ready += (_, _) => ready++;
        var session = SessionOf(5, token: null);
        ServiceClient.SetSession(session);
        var waiting = ServiceClient.WaitForReady()!;
        Assert.False(waiting.IsCompleted);

        session.SetToken("geheim", DateTime.MaxValue);
        // SetToken completes the waiting task before it returns.
        Assert.True(waiting.IsCompleted);
        ServiceClient.SetSession(null);
        // Taking the session away does not make callers wait again.
        Assert.True(ServiceClient.WaitForReady()!.IsCompleted);

        ServiceClient.SetSession(SessionOf(5, token: null));
        // The token goes to a session that was replaced. The current one still has none, so the
        // client goes on waiting and Ready stays at 1.
        session.SetToken("old", DateTime.MaxValue);
        Assert.False(ServiceClient.WaitForReady()!.IsCompleted);
        Assert.Equal(1, ready);
    }

    [Fact]
    public void ARequestOfWhoeverWaitedCanEndTheSessionToo()
    {
        var isExpired = false;
        ServiceClient.SessionExpired += (_, _) => isExpired = true;
        Services.Answer = _ => ServerAnswer.Refusal("pbr.auth.expired");
        var request = WaitAndAsk();

        // Ends the wait in WaitAndAsk, whose request may start while this call still runs. The
        // session has to be in place by then, or its refusal would not count.
        ServiceClient.SetSession(SessionOf(5));

        Await(request);
        Assert.True(isExpired);

        async Task<ServiceClientResult<string>> WaitAndAsk()
        {
            await ServiceClient.WaitForReady()!;
            return await ServiceClient.RequestString("a", WebMethod.Get);
        }
    }

    [Fact]
    public void EveryChangeHasAnIdOfItsOwn()
    {
        foreach (var method in new[] { WebMethod.Put, WebMethod.Delete, WebMethod.Get })
            Await(ServiceClient.RequestString("a", method));

        var ids = Services.Requests.Select(each => each.Headers.GetValueOrDefault("request-id")).ToArray();
        // Null counts as a value here: two different ids for the changes and null for the GET make
        // three.
        Assert.Equal(3, ids.Distinct().Count());
        Assert.Null(ids[2]);
    }

    [Fact]
    public void ASilentServerIsGivenUp()
    {
        var result = Await(ServiceClient.RequestString("silent", WebMethod.Get, "", Build(settings =>
        {
            // Sends this one request to the Server of the base class, which leaves /silent
            // unanswered. Build allows such an address through AllowCustomServiceUrl.
            settings.NorvoServiceUrl = $"{Server.Address}/";
            settings.ServiceTimeoutTimeSpan = TimeSpan.FromMilliseconds(20);
        })));

        Assert.Equal((TransportError.Timeout, true), (result.ErrorInfo!.Error.ErrorType, result.IsRetryable));
    }

    [Fact]
    public void AnAnswerIsReadOrItSaysWhyNot()
    {
        Services.Answer = request => request.Path switch
        {
            "/object" => new("""{"id": 9007199254740993}"""),
            "/empty" => new(""),
            "/refused" => new("""{"token": "geheim"}""", 503),
            _ => new("[1]"),
        };

        // As a double the id would become 9007199254740992.
        Assert.Equal(9007199254740993, Await(ServiceClient.RequestJson("object", WebMethod.Get)).ResponseValue!["id"]);
        Assert.Equal("[1]", Await(ServiceClient.RequestString("list", WebMethod.Get)).ResponseValue);
        // "[1]" is valid JSON but not an object, so RequestJson refuses what RequestString hands
        // over as text.
        Assert.Equal(TransportError.CouldNotDeserializeResponse, ErrorOf("list"));
        Assert.Equal(TransportError.InternalError, ErrorOf("empty"));
        var refused = Await(ServiceClient.RequestJson("refused", WebMethod.Get));
        Assert.Equal((TransportError.InternalError, true), (refused.ErrorInfo!.Error.ErrorType, refused.IsRetryable));
        // The response stays with the failed result, so a caller can still see the status.
        Assert.Equal(503, refused.Response!.Status);

        TransportError ErrorOf(string path) =>
            Await(ServiceClient.RequestJson(path, WebMethod.Get)).ErrorInfo!.Error.ErrorType;
    }

    [Fact]
    public void DataThatCantBeWrittenIsNotSent()
    {
        using var log = new CapturedLog();
        var list = new List<object?>();
        // A list that appears under two keys already counts as a circular reference.
        var twice = new Dictionary<string, object?> { ["a"] = list, ["b"] = list };
        var large = new Dictionary<string, object?> { ["a"] = new string('a', 175_001) };

        Assert.Equal("Request params contain circular references", ErrorOf(twice));
        Assert.Equal("Request parameters too large to serialize", ErrorOf(large));
        Assert.Empty(Services.Requests);
        // twice holds this same list, so now it contains a real circle. RequestJson must report
        // that as an error too, and not throw.
        list.Add(list);
        Assert.Equal(
            TransportError.CouldNotSerializeRequest,
            Await(ServiceClient.RequestJson("a", WebMethod.Post, twice)).ErrorInfo!.Error.ErrorType);

        string ErrorOf(Dictionary<string, object?> data) =>
            Await(ServiceClient.SimpleRequestJson("a", WebMethod.Post, data, null)).ErrorInfo!.Message;
    }

    [Fact]
    public void ADisposedClientRefusesEverything()
    {
        // The base class disposes the client again after the test, so Dispose has to bear a second
        // call.
        ServiceClient.Dispose();

        Assert.Equal(
            TransportError.PreconditionFailed,
            Await(ServiceClient.RequestJson("a", WebMethod.Get)).ErrorInfo!.Error.ErrorType);
        Assert.Null(ServiceClient.Settings);
        Assert.Null(ServiceClient.Session);
        // Null, and not a task that would never complete. Whoever waits has to check for it.
        Assert.Null(ServiceClient.WaitForReady());
    }
}
