/*
 * Gives every caller a fresh connection, since each allows one Connect.
 */
namespace Norvo.Core.WebSocket;

public class WebSocketFactory : WebSocketFactoryBase
{
    public override WebSocketBase CreateWebSocket() => new LibraryWebSocketWrapper();
}
