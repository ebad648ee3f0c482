/*
 * Registers the experiment service and its default settings.
 */
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.QOM;

public sealed class MvtDependencyServicesQom
    : Core.Mvt.Dependency<MvtDependencyCorePlatform, MvtDependencyServicesCommon>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        // These defaults have MaxRetries at 0, so a timed-out request is repeated only if the
        // caller of Assignments passes a number above 0.
        builder.SetFactory(_ => new QOMServiceSettings.Builder().Build());
        builder.SetFactory<QOMServiceBase>(services => new QOMService(
            services.Get<ServiceClientBase>(), services.Get<ServicesSettings>(), services.Get<DeviceInfoBase>(),
            services.Get<QOMServiceSettings>()));
    }
}
