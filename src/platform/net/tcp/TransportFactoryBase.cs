/*
 * Lets callers obtain transports without knowing their concrete kind.
 */
namespace Norvo.Core.Net;

public abstract class TransportFactoryBase
{
    public abstract TransportBase CreateTransport();
}
