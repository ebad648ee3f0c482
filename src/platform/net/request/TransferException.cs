/*
 * Turns the ways an exchange can fail into one exception that carries both a text, as its message,
 * and an error kind. The static properties cover failures with a fixed text, and From translates
 * what the HTTP client throws. Each access builds a new exception, so no stack trace is shared
 * between two failures.
 */
using System.Net.Http;
using System.Net.Sockets;

namespace Norvo.Core.Net.EngineWebRequestImplementation;

/// <summary>Why an exchange came to nothing, in the words by which requests tell one failure from another.</summary>
internal sealed class TransferException(string text, EngineWebRequestError error) : Exception(text)
{
    public EngineWebRequestError Error { get; } = error;

    public static TransferException AddressNotAllowed =>
        new("-1002,unsupported URL", EngineWebRequestError.UnsupportedProtocol);

    public static TransferException NoNetwork =>
        new(EngineWebRequest.NoInternet3, EngineWebRequestError.NoInternetConnection);

    public static TransferException ConnectionLost =>
        new(EngineWebRequest.ConnectionLost, EngineWebRequestError.FailedToReceiveData);

    public static TransferException TooLarge =>
        new("The answer is too large.", EngineWebRequestError.DataProcessingError);

    public static TransferException TimedOut =>
        new(EngineWebRequest.ClientTimeoutWindows, EngineWebRequestError.Timeout);

    /// <summary>
    /// The order of the cases matters. An unreachable network usually arrives as a ConnectionError
    /// with a SocketException inside, so the inner exception is examined before the general
    /// connection case. For example, NetworkUnreachable gives NoNetwork, while ConnectionRefused
    /// falls through to CannotConnectToHost. Whatever matches nothing counts as a lost connection.
    /// </summary>
    public static TransferException From(HttpRequestException exception, Uri address) => exception switch
    {
        { HttpRequestError: HttpRequestError.NameResolutionError } =>
            new($"{EngineWebRequest.NoDnsPre} {address.Host}", EngineWebRequestError.CannotResolveHost),
        { HttpRequestError: HttpRequestError.SecureConnectionError } =>
            new($"-1200,{EngineWebRequest.SslHandshakeErrorIos}", EngineWebRequestError.SSLCannotConnect),
        {
            InnerException: SocketException
            {
                SocketErrorCode: SocketError.NetworkUnreachable or SocketError.HostUnreachable
                    or SocketError.NetworkDown or SocketError.AddressNotAvailable,
            },
        } => NoNetwork,
        { HttpRequestError: HttpRequestError.ConnectionError or HttpRequestError.ProxyTunnelError } =>
            new(EngineWebRequest.CannotConnectDestinationHost, EngineWebRequestError.CannotConnectToHost),
        _ => ConnectionLost,
    };
}
