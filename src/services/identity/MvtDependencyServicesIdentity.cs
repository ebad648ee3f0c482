using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

public sealed class MvtDependencyServicesIdentity : Core.Mvt.Dependency<MvtDependencyServicesCommon>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        builder.SetFactory(typeof(ServiceEnvironment), _ => ServiceEnvironment.Production);
        builder.SetFactory<IdentityServiceBase>(services => new IdentityService(
            services.Get<ServiceClientBase>(), services.Get<ServiceEnvironment>()));
    }
}
