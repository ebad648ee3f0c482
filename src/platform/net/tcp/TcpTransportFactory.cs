/*
 * Makes a new, unconnected TcpTransport on each call, over real sockets or over the wrappers of a
 * given factory.
 */
namespace Norvo.Core.Net;

public class TcpTransportFactory : TransportFactoryBase
{
    public static TransportBase CreateTransport(TcpWrapperFactoryBase tcpWrapperFactory) =>
        new TcpTransport(tcpWrapperFactory);

    public override TransportBase CreateTransport() => new TcpTransport();
}
