/*
 * Supplies a factory of connections that echo, so no network is needed.
 */
using Norvo.Core.WebSocket.Impl;

namespace Norvo.Core.WebSocket;

public sealed class MvtDependencyCoreWebSocket : Mvt.Dependency
{
    public override void Init(Mvt.Builder builder) =>
        builder.SetFactory<WebSocketFactoryBase>(_ => new NoopWebSocketFactory());
}
