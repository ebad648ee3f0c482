/*
 * Puts the platform's TcpClient behind the abstract wrapper that TcpTransport uses, with a factory
 * that makes one for each transport.
 */
using System.Net.Security;
using System.Net.Sockets;

namespace Norvo.Core.Net;

public sealed class TcpWrapper : TcpWrapperBase
{
    /// <summary>Speaks both versions of the protocol, or only the old one where the new is switched off.</summary>
    private readonly TcpClient tcpClient = new();

    private SslStream? sslStream;

    public override bool Connected => tcpClient.Connected;

    public override Stream GetStream() => tcpClient.GetStream();

    /// <summary>
    /// Made at first use and kept, since the handshake and the keys belong to this one object. It
    /// needs a connected client, for GetStream throws before that.
    /// </summary>
    public override SslStream GetSslStream() => sslStream ??= new SslStream(GetStream());

    public override IAsyncResult BeginConnect(string host, int port, AsyncCallback? requestCallback, object? state) =>
        tcpClient.BeginConnect(host, port, requestCallback, state);

    public override void EndConnect(IAsyncResult asyncResult) => tcpClient.EndConnect(asyncResult);

    public override void Close()
    {
        // The encrypted stream goes first, while the socket under it is still open; it is null if
        // TLS was never used.
        sslStream?.Dispose();
        tcpClient.Close();
    }
}

public sealed class TcpWrapperFactory : TcpWrapperFactoryBase
{
    public override TcpWrapperBase CreateNewTcpClient() => new TcpWrapper();
}
