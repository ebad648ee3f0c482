using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Net;

public sealed class MvtDependencyCoreNet : Mvt.Dependency<MvtDependencyCoreTasks, MvtDependencyCoreUtil>
{
    public override void Init(Mvt.Builder builder)
    {
    }
}
