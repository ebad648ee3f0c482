namespace Norvo.Core.Net;

/// <summary>What went wrong with a web call, and with which.</summary>
public class WebErrorInfo<TError>(TError error, WebRequestBase? request, IWebResponse? response)
{
    public TError ErrorType { get; } = error;

    public WebRequestBase? Request { get; } = request;

    public IWebResponse? Response { get; } = response;

    public override string ToString() =>
        $"[WebErrorInfo: ErrorType={ErrorType}, Request={Request}, Response={Response}]";
}
