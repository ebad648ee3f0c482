/*
 * Registers LogSettings, built from the defaults and the data path of the container's
 * DeviceInfoBase, and a SilentLogService as the LogServiceBase, so nothing is sent.
 */
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Log;

public sealed class MvtDependencyServicesLog
    : Core.Mvt.Dependency<MvtDependencyCorePlatform, MvtDependencyCoreUtil, MvtDependencyServicesCommon>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        builder.SetFactory(services => new LogSettings.Builder(services.Get<DeviceInfoBase>()).Build());
        builder.SetFactory<LogServiceBase>(_ => new SilentLogService());
    }
}
