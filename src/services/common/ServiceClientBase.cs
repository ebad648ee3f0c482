using System.Collections;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;
using Parameters = System.Collections.Generic.Dictionary<string, object?>;

namespace Norvo.Mvt.Services.Common;

/// <summary>The way to the services. A request names a path below their address; the client adds who is asking. It
/// never throws: what went wrong stands in the result.</summary>
/// <remarks>Session and settings given with a request replace those of the client for this one. The simple forms leave
/// the session out. A bare <c>null</c> fits several forms, so name the argument.</remarks>
public abstract class ServiceClientBase : IDisposable
{
    private const int RequestLengthThreshold = 175_000;

    /// <summary>Raised once for each session that the servers ended.</summary>
    public event EventHandler? SessionExpired;

    /// <summary>Raised right after <see cref="SessionExpired"/>, with the reason.</summary>
    public abstract event EventHandler<AuthenticationFailedEventArgs>? AuthenticationFailed;

    /// <summary>Raised for each session that can be used.</summary>
    public abstract event EventHandler? Ready;

    public abstract event EventHandler? ReadyInternalAuth;

    /// <summary>Whether requests speak for a player.</summary>
    public abstract bool HasUserAuth { get; }

    /// <summary>Whether requests speak for the app.</summary>
    public abstract bool HasInternalAuth { get; }

    /// <summary>Null after the end of the client, like the settings.</summary>
    public abstract ServiceSession? Session { get; }

    public abstract ServicesSettings? Settings { get; }

    /// <summary>The step behind all requests with a session.</summary>
    public abstract Task<ServiceClientResult<string>> RequestString(
        string uri, WebMethod method, string? request = null, ServiceSession? session = null,
        ServicesSettings? settings = null, Headers? headers = null);

    /// <summary>The step behind all requests without one.</summary>
    public abstract Task<ServiceClientResult<string>> SimpleRequestString(
        string uri, WebMethod method, string? jsonStr, Headers? headers, ServicesSettings? settings = null);

    /// <summary>Ends when there is a session with a token; null after the end of the client.</summary>
    public abstract Task? WaitForReady();

    public abstract Task? WaitForReadyInternalAuth();

    /// <summary>From now on requests speak for the app, not for a player.</summary>
    public abstract void SetInternalAuth();

    public abstract void SetSession(ServiceSession? session);

    /// <summary>Asks the servers whose token it is.</summary>
    public abstract Task<Result<ServiceClientTokenError>> SetSessionFromToken(string? token);

    /// <summary>A number that goes with every request.</summary>
    public abstract void SetJtAppLoadId(long? jtAppLoadId);

    public Task<ServiceClientResult<string>> RequestString(
        string uri, WebMethod method, string? request, ServicesSettings? settings) =>
        RequestString(uri, method, request, null, settings);

    public Task<ServiceClientResult<string>> RequestString(
        string uri, WebMethod method, Parameters? requestParams, ServiceSession? session = null,
        ServicesSettings? settings = null, Headers? headers = null) =>
        WithBody(requestParams, request => RequestString(uri, method, request, session, settings, headers));

    public Task<ServiceClientResult<string>> RequestString(
        string uri, WebMethod method, Parameters? requestParams, ServicesSettings? settings) =>
        RequestString(uri, method, requestParams, null, settings);

    public Task<ServiceClientResult<Dictionary<string, object?>>> RequestJson(
        string uri, WebMethod method, Parameters? requestParams = null, ServiceSession? session = null,
        ServicesSettings? settings = null, Headers? headers = null) =>
        ReadJson(RequestString(uri, method, requestParams, session, settings, headers));

    public Task<ServiceClientResult<Dictionary<string, object?>>> RequestJson(
        string uri, WebMethod method, Parameters? requestParams, ServicesSettings? settings) =>
        RequestJson(uri, method, requestParams, null, settings);

    public Task<ServiceClientResult<Dictionary<string, object?>>> RequestJsonWithString(
        string uri, WebMethod method, string? request, ServicesSettings? settings = null) =>
        ReadJson(RequestString(uri, method, request, settings));

    /// <summary>Refuses data that is very large, or in which the same list or dictionary comes twice.</summary>
    public Task<ServiceClientResult<string>> SimpleRequestString(
        string uri, WebMethod method, Parameters? requestParams, Headers? headers, ServicesSettings? settings = null)
    {
        if (ComesTwice(requestParams, new(ReferenceEqualityComparer.Instance)))
        {
            Log<ServiceClientBase>.Warn("Request params contain circular references, skipping serialization.");
            return Refuse("Request params contain circular references");
        }
        return requestParams is not null
            && CollectionsUtil.GetContentsAsString(requestParams).Length > RequestLengthThreshold
                ? Refuse("Request parameters too large to serialize")
                : WithBody(requestParams, request => SimpleRequestString(uri, method, request, headers, settings));
    }

    public Task<ServiceClientResult<Dictionary<string, object?>>> SimpleRequestJson(
        string uri, WebMethod method, Parameters? requestParams, Headers? headers,
        ServicesSettings? settings = null) =>
        ReadJson(SimpleRequestString(uri, method, requestParams, headers, settings));

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);

    protected void RaiseSessionExpired() =>
        EventsUtil.SafeInvoke(SessionExpired, Log<ServiceClientBase>.Instance, this, EventArgs.Empty);

    private static Task<ServiceClientResult<string>> WithBody(
        Parameters? requestParams, Func<string?, Task<ServiceClientResult<string>>> send)
    {
        var request = requestParams is null ? null : Json.Serialize(requestParams);
        return request is null && requestParams is not null ? Refuse(null) : send(request);
    }

    private static Task<ServiceClientResult<string>> Refuse(string? message) => Task.FromResult(
        new ServiceClientResult<string>(TransportError.CouldNotSerializeRequest, errorMessage: message));

    private static bool ComesTwice(object? value, HashSet<object> met) => value switch
    {
        Parameters data => !met.Add(data) || data.Values.Any(each => ComesTwice(each, met)),
        IList list => !met.Add(list) || list.Cast<object?>().Any(each => ComesTwice(each, met)),
        _ => false,
    };

    private static async Task<ServiceClientResult<Dictionary<string, object?>>> ReadJson(
        Task<ServiceClientResult<string>> request)
    {
        var result = await request;
        if (!result.IsSuccessful)
            return new(result.ErrorInfo, result.Request, result.Response, result.IsRetryable);
        return Json.Deserialize(result.ResponseValue) is Dictionary<string, object?> data
            ? new(data, result.Request, result.Response)
            : new(TransportError.CouldNotDeserializeResponse, result.Request, result.Response);
    }
}
