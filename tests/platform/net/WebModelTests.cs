/*
 * Checks the parts of the web layer that need no server: how status codes and error texts become
 * enum values, what the text form of a result hides, and how the client without a network answers.
 * The first two tests are tables put to static helpers, and the error texts reach them through a
 * wrapper with a faked response. The last two build requests and look at their text, results and
 * events.
 */
using Norvo.Core.Net;
using Norvo.Core.Net.EngineWebRequestImplementation;

namespace Norvo.Core.Tests.Net;

public class WebModelTests
{
    /// <summary>
    /// Name and category are found separately: 429 has no name here but is still a ClientError,
    /// while 99 and 600 have neither. Whether to retry depends on the name, so 501 and 502 differ
    /// within one category.
    /// </summary>
    [Theory]
    [InlineData(429, HtmlStatus.Undefined, HtmlStatusCategory.ClientError, false)]
    [InlineData(404, HtmlStatus.NotFound, HtmlStatusCategory.ClientError, false)]
    [InlineData(501, HtmlStatus.NotImplemented, HtmlStatusCategory.ServerError, false)]
    [InlineData(502, HtmlStatus.BadGateway, HtmlStatusCategory.ServerError, true)]
    [InlineData(0, HtmlStatus.Empty, HtmlStatusCategory.Empty, false)]
    [InlineData(99, HtmlStatus.Undefined, HtmlStatusCategory.Undefined, false)]
    [InlineData(600, HtmlStatus.Undefined, HtmlStatusCategory.Undefined, false)]
    [InlineData(-3, HtmlStatus.Undefined, HtmlStatusCategory.Undefined, false)]
    public void CodesBecomeNames(int code, HtmlStatus status, HtmlStatusCategory category, bool isRetryable)
    {
        Assert.Equal(status, HtmlStatusUtils.ToHtmlStatus(code));
        Assert.Equal(category, HtmlStatusUtils.ToHtmlStatusCategory(code));
        Assert.Equal(isRetryable, HtmlStatusUtils.IsRetryable(HtmlStatusUtils.ToHtmlStatus(code)));
    }

    /// <summary>
    /// The kind of error and the retry are separate answers: -1001 is a Timeout that is not tried
    /// again, while the SSLHandshakeException is an UnknownError that is.
    /// </summary>
    [Theory]
    [InlineData(null, WebError.None, false)]
    [InlineData("-1009,any words", WebError.NoInternet, true)]
    [InlineData("-1001,any words", WebError.Timeout, false)]
    [InlineData("-1203,any words", WebError.SslError, true)]
    [InlineData("-1014,any words", WebError.UnknownError, false)]
    [InlineData("java.net.UnknownHostException: a", WebError.NoDns, false)]
    [InlineData("javax.net.ssl.SSLHandshakeException: a", WebError.UnknownError, true)]
    [InlineData("The network connection was lost.", WebError.NetworkingError, true)]
    public void ErrorTextsAreUnderstood(string? text, WebError error, bool isTriedAgain)
    {
        using var attempt = new EngineWebRequestWrapper(
            "https://a/", WebMethod.Get, new Dictionary<string, string>(), null, null);
        attempt.FakeResponse(text, null, null);

        Assert.Equal(error, EngineWebRequest.GetWebError(attempt));
        Assert.Equal(
            isTriedAgain, EngineWebRequest.IsRetryableLowLevelNetworkError(text, EngineWebRequestError.Unknown));
    }

    [Fact]
    public void TextFormsHideSecretsAndBodies()
    {
        using var request = new EngineWebRequest(null, new NetSettings.Builder().Build());
        // Each secret is a different run of letters, so a failure below shows which one came
        // through. They sit in the user part, the query, the fragment, the headers and both
        // bodies.
        request.Url = "https://me:pw@host/a?sessionId=abc&page=2&access_token=def#secret=ghi";
        request.Headers["Authorization"] = "token jkl";
        request.Headers["Referer"] = "https://host/?token=mno";
        request.Text = "pqr";
        var headers = new Dictionary<string, string> { ["Set-Cookie"] = "vwx" };
        var response = new BasicWebResponse(403, "stu", null, headers);

        var text = new WebResult(request, response, false, WebError.Status, "no").ToString();

        Assert.DoesNotMatch("me:pw|abc|def|ghi|jkl|mno|pqr|stu|vwx", text);
        Assert.Contains("https://***@host/a?sessionId=***&page=2", text);
        // Of the body "pqr" only the length is told.
        Assert.Contains("Payload: 3 bytes", text);
    }

    [Fact]
    public async Task WithoutANetworkEveryRequestFailsAndSaysSoOnce()
    {
        using var client = new WebClientNoOp();
        var events = new List<string>();
        client.OnRequestStarted += (_, _) => events.Add("started");
        client.OnError += (_, args) => events.Add(args.Result!.ErrorInfo!.Error.ErrorType.ToString());
        var request = client.CreateRequest("https://host/", new Dictionary<string, string> { ["a b"] = "c&d" })!;

        Assert.False((await request.Send()).IsRetryable);
        await request.Send();

        // The request was sent twice, yet there is one start and one error: the second Send raises
        // neither event again.
        Assert.Equal(["started", "NoInternet"], events);
        // The dictionary is written as a form: the space becomes + and the & becomes %26, so it
        // can't be taken for a separator.
        Assert.Equal("a+b=c%26d", request.Text);
    }
}
