using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>Makes requests, and tells how each of them fares.</summary>
public abstract class WebClientBase : IDisposable
{
    private const string FormType = "application/x-www-form-urlencoded";

    public event EventHandler<WebRequestEventArgs>? OnRequestStarted;

    public event EventHandler<WebRequestEventArgs>? OnError;

    public event EventHandler<WebRequestEventArgs>? OnSuccess;

    /// <summary>Gets each request just before it goes out and may change it.</summary>
    public virtual Action<WebRequestBase>? RewriteHook { get; set; }

    /// <summary>Copied into every request that is made from now on.</summary>
    public bool HoldCompletion { get; set; }

    /// <summary>A form to post; null from a disposed client.</summary>
    public virtual WebRequestBase? CreateRequest(string url, IReadOnlyDictionary<string, string>? parameters)
    {
        var request = CreateRequest(WebMethod.Post, url, null);
        if (request is null || parameters is null)
            return request;
        request.Parameters = new(parameters);
        request.Text = string.Join(
            '&', parameters.Select(each => $"{HttpUtility.UrlEncode(each.Key)}={HttpUtility.UrlEncode(each.Value)}"));
        request.Headers["Content-Type"] = FormType;
        return request;
    }

    /// <summary>Null from a disposed client.</summary>
    public abstract WebRequestBase? CreateRequest(WebMethod method, string url, byte[]? payload);

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);

    protected void DropSubscribers() => OnRequestStarted = OnError = OnSuccess = null;

    /// <summary>Passes on the events of a new request, each of them once.</summary>
    protected T Adopt<T>(T request)
        where T : WebRequestBase
    {
        request.HoldCompletion = HoldCompletion;
        request.OnRequestStarted += Started;
        request.OnError += Failed;
        request.OnSuccess += Succeeded;
        return request;

        void Started(object? sender, WebRequestEventArgs args)
        {
            request.OnRequestStarted -= Started;
            Raise(OnRequestStarted, args);
        }

        void Failed(object? sender, WebRequestEventArgs args)
        {
            request.OnError -= Failed;
            Raise(OnError, args);
        }

        void Succeeded(object? sender, WebRequestEventArgs args)
        {
            request.OnSuccess -= Succeeded;
            Raise(OnSuccess, args);
        }
    }

    private void Raise(EventHandler<WebRequestEventArgs>? handlers, WebRequestEventArgs args) =>
        EventsUtil.SafeInvoke(handlers, Log<WebClientBase>.Instance, this, args);
}
