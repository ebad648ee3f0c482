using Norvo.Core.Net;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>How a request to a service ended. A failure keeps the answer too, if there was one.</summary>
public class ServiceClientResult<T> : Result<WebErrorInfo<TransportError>>
{
    public ServiceClientResult(T? responseValue, WebRequestBase? request, IWebResponse? response)
    {
        ResponseValue = responseValue;
        Request = request;
        Response = response;
    }

    public ServiceClientResult(
        TransportError error, WebRequestBase? request = null, IWebResponse? response = null,
        string? errorMessage = null, ErrorInfo? innerError = null, bool isRetryable = false)
        : this(new(new(error, request, response), errorMessage, innerError), request, response, isRetryable)
    {
    }

    public ServiceClientResult(
        ErrorInfo<WebErrorInfo<TransportError>> error, WebRequestBase? request, IWebResponse? response,
        bool isRetryable)
        : base(error)
    {
        Request = request;
        Response = response;
        IsRetryable = isRetryable;
    }

    public T? ResponseValue { get; }

    public WebRequestBase? Request { get; }

    public IWebResponse? Response { get; }

    /// <summary>Whether the same request may succeed later.</summary>
    public bool IsRetryable { get; }

    /// <summary>For the log: without secrets.</summary>
    public override string ToString()
    {
        var outcome = PeekSuccessful()
            ? $"Success: ResponseValue={ServiceUtils.SanitizedText(ResponseValue)}"
            : $"Error: Info={error}";
        return $"{outcome}, Request={Request}, Response={Response}, IsRetryable={IsRetryable}";
    }
}
