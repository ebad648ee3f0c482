/*
 * Lets the container answer a request for StorageServiceBase with a StorageService, built from the
 * ServiceClientBase and ServicesSettings it resolves when the factory runs.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Storage;

public sealed class MvtDependencyServicesStorage : Core.Mvt.Dependency<MvtDependencyServicesCommon>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        builder.SetFactory<StorageServiceBase>(services => new StorageService(
            services.Get<ServiceClientBase>(), services.Get<ServicesSettings>()));
    }
}
