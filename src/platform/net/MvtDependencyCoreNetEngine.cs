using Norvo.Core.Util;

namespace Norvo.Core.Net;

public sealed class MvtDependencyCoreNetEngine : Mvt.Dependency<MvtDependencyCoreUtil, MvtDependencyCoreNet>
{
    public override void Init(Mvt.Builder builder)
    {
    }
}
