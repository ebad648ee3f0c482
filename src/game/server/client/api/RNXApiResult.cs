using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Tqv.RNX.Api;

/// <summary>How a call of the game server ended. What a status means for the game is the caller's to decide.</summary>
public class RNXApiResult<T> : ServiceClientResult<T>
{
    public RNXApiResult(T record, WebRequestBase? request = null, IWebResponse? response = null)
        : base(record, request, response)
    {
    }

    public RNXApiResult(
        TransportError error, string? message, WebRequestBase? request = null, IWebResponse? response = null,
        ErrorInfo? innerError = null)
        : base(error, request, response, message, innerError)
    {
    }

    /// <summary>The same failure as that of the request.</summary>
    internal RNXApiResult(ServiceClientResult<string> failed)
        : base(failed.ErrorInfo!, failed.Request, failed.Response, failed.IsRetryable)
    {
    }

    /// <summary>Only a success has one.</summary>
    public T SuccessValue => ResponseValue!;

    /// <summary>Of the answer; 0 if there was none.</summary>
    public int Status => Response?.Status ?? 0;

    public bool IsNotAuthorized => Status is 401 or 417;

    public bool IsUserNotFound => Status == 404;

    public bool IsSuspended => Status == 423;

    public bool IsPendingDeletion => Status == 410;
}

/// <summary>Its value is the answer as it came.</summary>
public sealed class RNXApiResult : RNXApiResult<string>
{
    internal RNXApiResult(string text, WebRequestBase? request, IWebResponse? response)
        : base(text, request, response)
    {
    }

    internal RNXApiResult(ServiceClientResult<string> failed)
        : base(failed)
    {
    }
}
