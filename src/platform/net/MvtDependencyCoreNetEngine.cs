using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>Puts a client that really sends in the place of the one that refuses everything.</summary>
public sealed class MvtDependencyCoreNetEngine : Mvt.Dependency<MvtDependencyCoreUtil, MvtDependencyCoreNet>
{
    public override void Init(Mvt.Builder builder) =>
        builder.SetFactory<WebClientBase>(services => new EngineWebClient(services.Get<NetSettings>()));
}
