/*
 * Carries bytes over one TCP client, plain or through TLS, and turns failures of connecting,
 * reading and writing into results instead of exceptions. Connect comes first: it picks the kind
 * of stream, opens the socket and, with TLS, completes the handshake. Read and Write then use that
 * same stream. Dispose sets a flag and closes the client, which makes pending calls fail; the flag
 * tells them how to report that.
 */
using System.Net.Security;
using System.Security.Authentication;
using System.Security.Cryptography.X509Certificates;
using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>A connection over TCP. It is encrypted, and the server proves who it is, unless the server runs on this
/// machine.</summary>
public sealed class TcpTransport(TcpWrapperFactoryBase tcpWrapperFactory) : TransportBase
{
    private const string DisposedMessage = "TcpTransport is disposed";

    private readonly TcpWrapperBase client = tcpWrapperFactory.CreateNewTcpClient();
    /// <summary>
    /// Volatile, as is the next field, because calls go on in worker threads while another thread
    /// may dispose.
    /// </summary>
    private volatile bool disposed;
    private volatile bool useSsl;

    public TcpTransport()
        : this(new TcpWrapperFactory())
    {
    }

    public override bool Connected => !disposed && client.Connected;

    public override bool IsDisposed => disposed;

    private Stream Stream => useSsl ? client.GetSslStream() : client.GetStream();

    public override async Task<Result> Connect(string host, int port, bool useSslConnection)
    {
        if (disposed)
            return Result.Error(null, DisposedMessage);
        // Refused before any socket is opened, so no byte goes unencrypted to another machine.
        if (!useSslConnection && !ThisMachine.Is(host))
            return Result.Error(null, $"The connection to {host}:{port} must be encrypted");
        try
        {
            useSsl = useSslConnection;
            // Run on a worker thread, so that whatever BeginConnect does before it returns cannot
            // hold up the caller.
            await Task.Run(() => Task.Factory.FromAsync(client.BeginConnect, client.EndConnect, host, port, null));
            // No validation callback is given, so the platform's own checks decide: the
            // certificate must fit the host name, and its revocation is looked up online.
            if (useSslConnection)
                await client.GetSslStream().AuthenticateAsClientAsync(new SslClientAuthenticationOptions
                {
                    TargetHost = host,
                    EnabledSslProtocols = SslProtocols.Tls12 | SslProtocols.Tls13,
                    CertificateRevocationCheckMode = X509RevocationMode.Online,
                });
            // Dispose may have come during the connect, and a closed connection must not be
            // reported as a success.
            return disposed ? Result.Error(null, DisposedMessage) : Result.Success();
        }
        catch (Exception e)
        {
            return Result.Error(null, $"Error connecting to {host}:{port}", null, e);
        }
    }

    public override async Task<TransportReadResult> Read(byte[] readBuffer, int offset, int size)
    {
        if (disposed)
            return new(new ErrorInfo(null, DisposedMessage));
        try
        {
            return new(await Stream.ReadAsync(readBuffer.AsMemory(offset, size)));
        }
        catch (Exception e)
        {
            // A read broken off by Dispose looks like an orderly close, 0 bytes, while any other
            // failure is an error.
            return disposed
                ? new(0)
                : new(new ErrorInfo(null, $"Error reading {size} bytes from the input stream.", null, e));
        }
    }

    public override async Task<Result> Write(byte[] bytes, int offset, int size)
    {
        if (disposed)
            return Result.Error(null, DisposedMessage);
        try
        {
            await Stream.WriteAsync(bytes.AsMemory(offset, size));
            // Pushes out whatever the stream may still hold, so success means the bytes were
            // handed on, not that the server has them.
            await Stream.FlushAsync();
            return Result.Success();
        }
        catch (Exception e)
        {
            return Result.Error(null, "Error writing bytes to the input stream.", null, e);
        }
    }

    protected override void Dispose(bool disposing)
    {
        if (disposed)
            return;
        // Set before closing, so that a read which Close interrupts already finds the flag.
        disposed = true;
        client.Close();
    }
}
