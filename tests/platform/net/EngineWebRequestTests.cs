/*
 * Checks the requests of EngineWebClient against a local server whose behaviour is chosen by the
 * path. Send returns a task that ends with a WebResult, so failures are read from ErrorInfo and
 * not caught. Await and TickUntil keep the main loop ticking while a request is under way.
 * Timeouts follow Clock, which the tests advance by hand once the request is known to be under
 * way.
 */
using System.Text.Json;
using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Net.EngineWebRequestImplementation;

namespace Norvo.Core.Tests.Net;

public class EngineWebRequestTests : NetworkTest
{
    /// <summary>
    /// Two kinds of repetition meet here. A lost connection is tried up to four times by the client
    /// itself, while a 503 is sent once and marked as retryable for the caller. /flaky/4 fails four
    /// times and so uses up the attempts. An error status still proves that the network is there.
    /// </summary>
    [Theory]
    [InlineData("/status/404", WebError.Status, false, 1, true)]
    [InlineData("/status/429", WebError.Status, false, 1, true)]
    [InlineData("/status/503", WebError.Status, true, 1, true)]
    [InlineData("/cut", WebError.NetworkingError, true, 4, true)]
    [InlineData("/drop", WebError.NetworkingError, true, 4, true)]
    [InlineData("/flaky/4", WebError.NetworkingError, true, 4, true)]
    [InlineData("/moved/http://example.com/", WebError.BadRequest, false, 1, false)]
    public void FailuresAreToldApart(string path, WebError error, bool isRetryable, int attempts, bool isOnline)
    {
        var result = Await(Get(path).Send());

        Assert.Equal(error, result.ErrorInfo?.Error.ErrorType);
        Assert.Equal(isRetryable, result.IsRetryable);
        Assert.Equal(attempts, Server.CountOf(path));
        Assert.Equal(isOnline, Status.IsOnline);
    }

    [Fact]
    public void AnErrorStatusKeepsTheAnswer()
    {
        var result = Await(Get("/status/404").Send());

        Assert.Equal("HTTP/1.1 404 Not Found", result.ErrorInfo!.Message);
        Assert.Equal("This is 404.", result.Response!.Text);
        // The length of the text above: an error status costs the caller neither body nor headers.
        Assert.Equal("12", result.Response.GetHeader("content-length"));
    }

    [Fact]
    public void ALostConnectionIsTriedAgainAndALargeBodyComesWhole()
    {
        Assert.True(Await(Get("/flaky/2").Send()).IsSuccessful);
        Assert.Equal(3, Server.CountOf("/flaky/2"));
        Assert.Equal(5_000_000, Await(Get("/bytes/5000000").Send()).Response!.Bytes!.Length);
        // The limit that applies by default lies between 5 and 70 million bytes; MostAnswerBytes
        // sets another for a single request.
        Assert.Equal("The answer is too large.", Await(Get("/bytes/70000000").Send()).ErrorInfo!.Message);
        var small = Get("/bytes/2000");
        small.MostAnswerBytes = 1000;
        Assert.Equal("The answer is too large.", Await(small.Send()).ErrorInfo!.Message);
    }

    [Fact]
    public void AServerThatIsGoneMeansOfflineUntilItIsBack()
    {
        var errors = 0;
        var request = (EngineWebRequest)GetFrom($"http://127.0.0.1:1/");
        request.OnInternalWebError += (_, _) => errors++;
        Status.IsOnline = true;

        var result = Await(request.Send());

        Assert.Equal(WebError.UnknownError, result.ErrorInfo!.Error.ErrorType);
        // Raised for each of the four attempts, not once for the request.
        Assert.Equal(4, errors);
        Assert.False(Status.IsOnline);
        Await(Get("/ok").Send());
        Assert.True(Status.IsOnline);
    }

    [Fact]
    public void ACertificateThatNobodyKnowsIsRefused()
    {
        var result = Await(GetFrom($"https://localhost:{Server.TlsPort}/ok").Send());

        Assert.Equal(WebError.SslError, result.ErrorInfo!.Error.ErrorType);
        // The handshake fails before the request is sent, so the server has counted nothing.
        Assert.Equal(0, Server.CountOf("/ok"));
    }

    [Theory]
    [InlineData("http://example.com/")]
    [InlineData("ftp://127.0.0.1/")]
    [InlineData("/abc")]
    public void NothingGoesOutUnencryptedOrByOtherWays(string url)
    {
        // Plain http is accepted to this machine, as other tests show, but not to a foreign host;
        // ftp is refused even here, and a bare path names no host. A refusal says nothing about
        // the network, so the status stays offline.
        Assert.Equal(WebError.BadRequest, Await(GetFrom(url).Send()).ErrorInfo!.Error.ErrorType);
        Assert.False(Status.IsOnline);
    }

    [Theory]
    [InlineData("/silent")]
    [InlineData("/drip")]
    public void ASilentServerIsGivenUp(string path)
    {
        var request = Get(path);
        request.TimeoutTimeSpan = TimeSpan.FromSeconds(2.5);
        var sending = request.Send();
        // The clock moves only after the request has arrived, so that the whole advance counts
        // towards its timeout.
        TickUntil(() => Server.CountOf(path) == 1);
        Clock.Advance(TimeSpan.FromSeconds(2.9));
        Loop.Tick(0);
        // The limit of 2.5 seconds takes effect at 3: at 2.9 the request still runs. The message
        // names the limit as it was set.
        Assert.False(sending.IsCompleted);

        Clock.Advance(TimeSpan.FromSeconds(0.1));
        var result = Await(sending);

        Assert.Equal(WebError.Timeout, result.ErrorInfo!.Error.ErrorType);
        Assert.Equal("Request timed out after 2.5 seconds.", result.ErrorInfo.Message);
        Assert.False(Status.IsOnline);
    }

    [Fact]
    public void ARequestThatStandsStillIsGivenUpBefore()
    {
        var request = Get("/drip");
        request.ProgressTimeoutTimeSpan = TimeSpan.FromSeconds(5);
        var sending = request.Send();
        TickUntil(() => request.Progress == 0.5);
        // Half the body has come and one more tick has run before time moves, so the six seconds
        // count as time without progress, more than the five allowed.
        Loop.Tick(0);
        Clock.Advance(TimeSpan.FromSeconds(6));

        Assert.Equal(
            "Request made no progress for 5 seconds and timed out.", Await(sending).ErrorInfo!.Message);
    }

    [Fact]
    public void HeadersAndBodyArriveAsTheyWereGiven()
    {
        // The letter ä takes two bytes in UTF-8, so a change of encoding on the way would show in
        // the echoed body.
        var request = Client.CreateRequest(WebMethod.Patch, Server.Address + "/echo", "täglich"u8.ToArray())!;
        request.Headers["Content-Type"] = "application/json";
        request.Headers["app-id"] = "7";

        var echo = JsonDocument.Parse(Await(request.Send()).Response!.Text!).RootElement;

        Assert.Equal("PATCH", echo.GetProperty("method").GetString());
        Assert.Equal("application/json", echo.GetProperty("headers").GetProperty("Content-Type").GetString());
        Assert.Equal("7", echo.GetProperty("headers").GetProperty("app-id").GetString());
        Assert.Equal("täglich", echo.GetProperty("body").GetString());
    }

    [Fact]
    public void ALineBreakInAHeaderForgesNoOther()
    {
        var request = Get("/echo");
        request.Headers["name"] = "Ann\r\nAuthorization: token";

        Assert.Equal(WebError.UnknownError, Await(request.Send()).ErrorInfo!.Error.ErrorType);
        // The whole request is refused before it is sent; the header is not split or shortened.
        Assert.Equal(0, Server.CountOf("/echo"));
    }

    [Fact]
    public void ASecretDoesNotFollowToAnotherServer()
    {
        var request = Get($"/moved/http://localhost:{Server.HttpPort}/echo");
        request.Headers["Authorization"] = "token";
        request.Headers["app-id"] = "7";

        var answer = Await(request.Send()).Response!.Text;

        // The echo lists the headers that arrived. Finding app-id shows that the redirect was
        // followed with headers, so Authorization was left out on purpose and not lost with the
        // rest.
        Assert.Contains("app-id", answer);
        Assert.DoesNotContain("Authorization", answer);
    }

    [Fact]
    public void NoFailureWritesASecretIntoTheLog()
    {
        using var log = new CapturedLog();
        string[] urls =
        [
            .. from path in (string[])["/status/403", "/status/503", "/cut", "/drop", "/silent", "/moved/http://a.com"]
               select Server.Address + path,
            "http://127.0.0.1:1/", $"https://localhost:{Server.TlsPort}/", "http://example.com/", "nonsense",
        ];
        foreach (var url in urls)
        {
            // The secret goes into query, header and body, so a log line that quotes any of them
            // is caught below.
            using var request = Client.CreateRequest(WebMethod.Post, $"{url}?token=geheim", "geheim"u8.ToArray())!;
            request.Headers["Authorization"] = "geheim";
            var sending = request.Send();
            if (url.EndsWith("/silent"))
            {
                TickUntil(() => Server.CountOf("/silent") == 1);
                Clock.Advance(TimeSpan.FromMinutes(1));
            }

            var result = Await(sending);
            Assert.False(result.IsSuccessful);
            // Logs the result as well, so that its text form is checked too.
            Log<EngineWebRequestTests>.Error("{0}", result);
        }

        // More lines than there are addresses means that the client has logged too, so the next
        // check does not look at the test's own lines alone.
        Assert.True(log.Lines.Count > urls.Length);
        Assert.DoesNotContain(log.Lines, line => line.Contains("geheim"));
    }

    [Fact]
    public void ADisposedRequestEndsAndClosesItsConnection()
    {
        var request = Get("/silent");
        var sending = request.Send();
        TickUntil(() => Server.CountOf("/silent") == 1);

        request.Dispose();

        Assert.Equal(WebError.Canceled, Await(sending).ErrorInfo!.Error.ErrorType);
        // The server may notice the closed connection a little after the task has ended, so this
        // waits and does not compare at once.
        TickUntil(() => Server.OpenConnections == 0);
    }

    [Fact]
    public void TooManyRequestsAtOnceFailAndThrowNothing()
    {
        using var log = new CapturedLog();
        // One more than may run at once; /silent keeps the others from ending and freeing a place.
        var requests = Enumerable.Range(0, 257).Select(_ => Get("/silent")).ToList();
        var sending = requests.ConvertAll(each => each.Send());

        Assert.True(Await(sending[^1]).IsRetryable);
        Assert.Single(log.Lines);
        requests.ForEach(each => each.Dispose());
        // Await would throw if one of the tasks had failed with an exception, so getting past this
        // line shows that none did.
        Await(Task.WhenAll(sending));
    }

    [Fact]
    public void ASubscriberThatFailsHarmsNobody()
    {
        using var log = new CapturedLog();
        var request = Get("/ok");
        request.OnSuccess += (_, _) => throw new IOException("no");
        Client.OnRequestStarted += (_, _) => throw new IOException("no");
        Status.WentOnline += (_, _) => throw new IOException("no");

        Assert.True(Await(request.Send()).IsSuccessful);
        Assert.True(Status.IsOnline);
        Assert.Equal(3, log.Lines.Count);
    }

    [Fact]
    public void AnAnswerCanBeMadeUp()
    {
        var request = (EngineWebRequest)Get("/silent");
        var sending = request.Send();
        // The server does not answer this path, so the result must come from here. STATUS carries
        // the status line, and its 503 is judged like one from the server.
        request.WebRequest!.FakeResponse(
            null, new Dictionary<string, string> { ["STATUS"] = "HTTP/1.1 503 Busy" }, "later");

        var result = Await(sending);
        Assert.Equal((WebError.Status, true), (result.ErrorInfo!.Error.ErrorType, result.IsRetryable));
        Assert.Equal((503, "later"), (result.Response!.Status, result.Response.Text));
    }

    [Fact]
    public void WithoutANetworkNothingIsSent()
    {
        Reachability.BackEnd = new(Server.Address);
        Assert.Equal(2, Reachability.Current);
        Reachability.IsCutOff = true;
        try
        {
            Assert.Equal(WebError.NoInternet, Await(Get("/ok").Send()).ErrorInfo!.Error.ErrorType);
            Assert.Equal(0, Reachability.Current);
        }
        finally
        {
            // Reachability is static, so the cut would otherwise carry over into other tests.
            Reachability.IsCutOff = false;
            Reachability.BackEnd = null;
        }
        Assert.Equal(0, Server.CountOf("/ok"));
    }

    [Fact]
    public void ARequestIsSentOnce()
    {
        var request = Get("/ok");

        Assert.True(Await(request.Send()).IsSuccessful);
        // The second Send reports its error through the result and does not throw.
        Assert.Contains("sent", Await(request.Send()).ErrorInfo!.Message);
    }
}
