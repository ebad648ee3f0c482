/*
 * Registers nothing itself; it names the client dependency as type argument.
 */
namespace Norvo.Core.WebSocket;

public sealed class MvtDependencyCoreWebSocketEngine : Mvt.Dependency<MvtDependencyCoreWebSocketClient>
{
    public override void Init(Mvt.Builder builder)
    {
    }
}
