/*
 * Supplies the factory whose connections go over the network.
 */
namespace Norvo.Core.WebSocket;

public sealed class MvtDependencyCoreWebSocketClient : Mvt.Dependency
{
    public override void Init(Mvt.Builder builder) =>
        builder.SetFactory<WebSocketFactoryBase>(_ => new WebSocketFactory());
}
