namespace Norvo.Core.Net;

/// <param name="result">Null while the request is only starting.</param>
public class WebRequestEventArgs(WebResult? result, WebRequestBase? request) : EventArgs
{
    public WebResult? Result { get; } = result;

    public WebRequestBase? Request { get; } = request;
}
