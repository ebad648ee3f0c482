/*
 * Gives every caller a new echoing connection with its own state.
 */
namespace Norvo.Core.WebSocket.Impl;

public class NoopWebSocketFactory : WebSocketFactoryBase
{
    public override WebSocketBase CreateWebSocket() => new NoopWebSocket();
}
