/*
 * Lets callers open connections without knowing whether they use a network.
 */
namespace Norvo.Core.WebSocket;

public abstract class WebSocketFactoryBase
{
    public abstract WebSocketBase CreateWebSocket();
}
