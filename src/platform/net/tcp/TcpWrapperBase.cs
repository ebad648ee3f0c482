/*
 * Separates TcpTransport from the real socket, so another implementation can take its place.
 * Connect with BeginConnect and EndConnect before asking for a stream, and call Close at the end.
 */
using System.Net.Security;

namespace Norvo.Core.Net;

/// <summary>The socket under a <see cref="TcpTransport"/>.</summary>
public abstract class TcpWrapperBase
{
    public abstract bool Connected { get; }

    public abstract Stream GetStream();

    /// <summary>The same one each time.</summary>
    public abstract SslStream GetSslStream();

    public abstract IAsyncResult BeginConnect(string host, int port, AsyncCallback? requestCallback, object? state);

    /// <summary>
    /// A failed connect shows up here, as an exception.
    /// </summary>
    public abstract void EndConnect(IAsyncResult asyncResult);

    public abstract void Close();
}

public abstract class TcpWrapperFactoryBase
{
    /// <summary>
    /// Must give a new client each time, for the transport that takes it also closes it.
    /// </summary>
    public abstract TcpWrapperBase CreateNewTcpClient();
}
