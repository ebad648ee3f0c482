/*
 * Feeds the online state from two sources: the events of a web client, and a test request of its
 * own. The handlers translate each started, successful or failed request into the notifications of
 * the base class, which keeps the state and raises its events. ActiveCheck, which the base class
 * calls in its periodic series, sends the test request and sets the state from its result. The
 * subscriptions last from the constructor until Dispose.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>Learns from the fate of every request whether the network works, and can send one to find out.</summary>
public class NetStatus : NetStatusCommon
{
    private readonly WebClientBase webClient;

    public NetStatus(WebClientBase webClient, ThreadDispatcherBase threadDispatcher, NetSettings settings)
        : base(settings, threadDispatcher)
    {
        this.webClient = webClient;
        webClient.OnRequestStarted += HandleOnRequestStarted;
        webClient.OnSuccess += HandleOnSuccess;
        webClient.OnError += HandleOnError;
    }

    /// <summary>Has every check find the network gone.</summary>
    public bool ForceFailPeriodicCheck { get; set; }

    /// <summary>
    /// A setting without a scheme is taken for a bare host name, whose case does not matter. A path
    /// would be put in upper case as well, so it needs a setting that spells out the scheme.
    /// </summary>
    private string TestConnectUrl => Settings.ActiveCheckUrl.Contains("://")
        ? Settings.ActiveCheckUrl
        : $"https://{Settings.ActiveCheckUrl.ToUpperInvariant()}/";

    protected override async Task ActiveCheck()
    {
        var isReachable = await IsReachable();
        // The object may have been disposed during the wait, and the setter refuses to work after
        // that.
        if (!IsDisposed)
            IsOnline = isReachable && !ForceFailPeriodicCheck;
    }

    protected virtual void HandleOnRequestStarted(object? sender, WebRequestEventArgs args) =>
        NotifyRequestStarted(args.Request?.TimeoutTimeSpan ?? TimeSpan.Zero);

    protected virtual void HandleOnSuccess(object? sender, WebRequestEventArgs args) => NotifyRequestSuccess(args);

    protected override void Dispose(bool disposing)
    {
        if (IsDisposed)
            return;
        // Must come before the base call: once IsDisposed is set, the setter does nothing and
        // listeners would not hear that the network is gone.
        IsOnline = false;
        base.Dispose(disposing);
        webClient.OnRequestStarted -= HandleOnRequestStarted;
        webClient.OnSuccess -= HandleOnSuccess;
        webClient.OnError -= HandleOnError;
    }

    /// <summary>An error that an answer brought is proof that the network works.</summary>
    private void HandleOnError(object? sender, WebRequestEventArgs args)
    {
        var error = args.Result?.ErrorInfo;
        var isNetworkGone = error?.Error.ErrorType switch
        {
            WebError.SslError or WebError.ProgressTimeout or WebError.Timeout or WebError.NoDns
                or WebError.NoInternet => true,
            WebError.UnknownError => error.Message.Contains("Cannot connect to destination host")
                || error.Message.Contains("No Internet Connection"),
            _ => false,
        };
        if (isNetworkGone)
            NotifyRequestError();
        else
            NotifyRequestSuccess(args);
    }

    private async Task<bool> IsReachable()
    {
        try
        {
            using var request = webClient.CreateRequest(WebMethod.Get, TestConnectUrl, null);
            if (request is null)
                return false;
            request.TimeoutTimeSpan = Settings.ActiveCheckTimeoutTimeSpan;
            var result = await request.Send();
            // Both conditions must hold: success, and one of these two statuses. Any other status
            // counts as unreachable.
            return result.IsSuccessful && result.Response?.HtmlStatus is HtmlStatus.Ok or HtmlStatus.Empty;
        }
        catch (Exception)
        {
            return false;
        }
    }
}
