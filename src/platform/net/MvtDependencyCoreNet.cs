using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Net;

public sealed class MvtDependencyCoreNet : Mvt.Dependency<MvtDependencyCoreTasks, MvtDependencyCoreUtil>
{
    public override void Init(Mvt.Builder builder)
    {
        builder.SetFactory<WebClientBase>(_ => new WebClientNoOp());
        builder.SetFactory(_ => new NetSettings.Builder().Build());
        builder.SetFactory<NetStatusBase>(services => new NetStatus(
            services.Get<WebClientBase>(), services.Get<ThreadDispatcherBase>(), services.Get<NetSettings>()));
        builder.SetFactory<TransportFactoryBase>(_ => new TcpTransportFactory());
    }
}
