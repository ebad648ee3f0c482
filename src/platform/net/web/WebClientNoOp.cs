/*
 * Makes requests whose failure is settled before they are sent, so callers run through their usual
 * error handling.
 */
namespace Norvo.Core.Net;

/// <summary>The client of a program without a network.</summary>
public class WebClientNoOp : WebClientBase
{
    public override WebRequestBase CreateRequest(WebMethod method, string url, byte[]? payload)
    {
        var request = Adopt(new WebRequestManual(method, url, payload));
        // Sending then ends at once, and Adopt passes the error event on.
        request.SetError(false, WebError.NoInternet, "WebClientNoOp always returning WebError.NoInternet");
        return request;
    }

    protected override void Dispose(bool disposing)
    {
    }
}
