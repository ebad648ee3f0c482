/*
 * Translates the error text of an attempt into a WebError and decides whether the request may be
 * sent again at once. An error is either a number before a comma, read as an NSURLError, or a bare
 * message that is compared with the constants here. Both checks try the number first and turn to
 * the words when it settles nothing. EngineWebRequest asks IsRetryableLowLevelNetworkError after a
 * finished attempt, and GetWebError when it builds the final result.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Net.EngineWebRequestImplementation;

public sealed partial class EngineWebRequest
{
    /// <summary>
    /// Texts that end in a colon, and SslHandshakeErrorAndroid2, are compared as beginnings,
    /// because details can follow them. The others must match whole; they serve as constant
    /// patterns and so have to stay const.
    /// </summary>
    public const string ClientTimeout = "timeout exceeded";
    public const string ClientTimeoutWindows = "Request timeout";
    public const string ClientTimeoutAndroid = "java.net.SocketTimeoutException:";
    public const string NoInternet = "No internet connection found.";
    public const string NoInternet2 = "The Internet connection appears to be offline.";
    public const string NoInternet3 = "Network is unreachable";
    public const string NoInternet4 = "Cannot resolve destination host";
    public const string NoInternetAndroid = "java.net.NoRouteToHostException:";
    public const string NoDnsPre = "Could not resolve host:";
    public const string NoDns = "A server with the specified hostname could not be found.";
    public const string DnsTimeoutPre = "Resolving host timed out:";
    public const string DnsAndroidPre = "java.net.UnknownHostException:";
    public const string ConnectionLost = "The network connection was lost.";
    public const string SslHandshakeErrorIos =
        "An SSL error has occurred and a secure connection to the server cannot be made.";
    public const string SslHandshakeErrorAndroid1 = "javax.net.ssl.SSLHandshakeException:";
    public const string SslHandshakeErrorAndroid2 = "javax.net.ssl.SSLException: SSL handshake";
    public const string CannotConnectDestinationHost = "Cannot connect to destination host.";

    /// <summary>What the error of an attempt means, by the number or the words with which it begins.</summary>
    public static WebError GetWebError(EngineWebRequestWrapper attempt)
    {
        if (attempt.Error is not { Length: > 0 } error)
            return WebError.None;
        // "-1001,The request timed out." is cut to -1001 and gives Timeout. "Network is
        // unreachable" has no comma and gives -1, which no numeric case accepts, so the words
        // decide. The case for numbers below NSURLErrorUnknown has to follow the specific ones,
        // since it would cover them too.
        return (NSURLError)ParseiOSErrorCodeFromErrorString(error) switch
        {
            >= NSURLError.NSURLErrorClientCertificateRejected and <= NSURLError.NSURLErrorSecureConnectionFailed =>
                WebError.SslError,
            NSURLError.NSURLErrorNotConnectedToInternet or NSURLError.NSURLErrorNetworkConnectionLost
                or NSURLError.NSURLErrorCannotConnectToHost => WebError.NoInternet,
            NSURLError.NSURLErrorDNSLookupFailed or NSURLError.NSURLErrorCannotFindHost => WebError.NoDns,
            NSURLError.NSURLErrorUnsupportedURL or NSURLError.NSURLErrorBadURL => WebError.BadRequest,
            NSURLError.NSURLErrorTimedOut => WebError.Timeout,
            < NSURLError.NSURLErrorUnknown => WebError.UnknownError,
            _ => GetWebErrorByText(error),
        };
    }

    /// <summary>Whether the connection failed, not the server: such a request is sent again at once.</summary>
    public static bool IsRetryableLowLevelNetworkError(string? error, EngineWebRequestError requestError)
    {
        // Without a text nothing counts as a failed connection, whatever requestError says.
        if (string.IsNullOrEmpty(error))
            return false;
        var number = ParseiOSErrorCodeFromErrorString(error);
        // A number decides alone; words and requestError are not consulted. NSURLErrorTimedOut is
        // not in the list, so a time-out is not repeated at once.
        if (number != -1)
        {
            return (NSURLError)number is
                >= NSURLError.NSURLErrorClientCertificateRejected and <= NSURLError.NSURLErrorSecureConnectionFailed
                or NSURLError.NSURLErrorUserAuthenticationRequired or NSURLError.NSURLErrorUserCancelledAuthentication
                or NSURLError.NSURLErrorNotConnectedToInternet or NSURLError.NSURLErrorResourceUnavailable
                or NSURLError.NSURLErrorDNSLookupFailed or NSURLError.NSURLErrorNetworkConnectionLost
                or NSURLError.NSURLErrorCannotConnectToHost or NSURLError.NSURLErrorCannotFindHost;
        }
        // requestError also catches failed connections whose wording is not among the constants.
        return error is ConnectionLost or SslHandshakeErrorIos or CannotConnectDestinationHost
            || requestError is EngineWebRequestError.CannotConnectToHost or EngineWebRequestError.SSLCannotConnect
            || StartsWithAny(error, SslHandshakeErrorAndroid1, SslHandshakeErrorAndroid2);
    }

    /// <summary>The number before the first comma, else -1.</summary>
    public static int ParseiOSErrorCodeFromErrorString(string error) =>
        error.Split(',', 2) is [var number, _] && StringUtil.TryParseInvariant(number, out int code) ? code : -1;

    /// <summary>
    /// Whole texts are tried before beginnings. What matches neither, such as "HTTP/1.1 404 Not
    /// Found", becomes UnknownError, and GetResult then goes by the status.
    /// </summary>
    private static WebError GetWebErrorByText(string error) => error switch
    {
        NoDns => WebError.NoDns,
        NoInternet or NoInternet2 or NoInternet3 or NoInternet4 => WebError.NoInternet,
        ClientTimeout or ClientTimeoutWindows => WebError.Timeout,
        ConnectionLost => WebError.NetworkingError,
        _ when StartsWithAny(error, NoDnsPre, DnsTimeoutPre, DnsAndroidPre) => WebError.NoDns,
        _ when StartsWithAny(error, NoInternetAndroid) => WebError.NoInternet,
        _ when StartsWithAny(error, ClientTimeoutAndroid) => WebError.Timeout,
        _ => WebError.UnknownError,
    };

    /// <summary>
    /// Compares ordinally, so case matters and the language of the device does not.
    /// </summary>
    private static bool StartsWithAny(string text, params ReadOnlySpan<string> beginnings)
    {
        foreach (var beginning in beginnings)
            if (text.StartsWith(beginning, StringComparison.Ordinal))
                return true;
        return false;
    }
}
