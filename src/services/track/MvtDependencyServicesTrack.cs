/*
 * Registers how the tracking objects are made: settings, hooks, log and the service that takes
 * reports and sends none. The factories fetch what they need from the other registrations when
 * they run.
 */
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.QOM;

namespace Norvo.Mvt.Services.Track;

public sealed class MvtDependencyServicesTrack : Core.Mvt.Dependency<
    MvtDependencyCoreNet, MvtDependencyCorePlatform, MvtDependencyCoreUtil, MvtDependencyServicesCommon,
    MvtDependencyServicesQom>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        builder.SetFactory(services => new TrackSettings.Builder
        {
            AppVersion = services.Get<Core.MvtSettings>().AppVersion,
            BatchedTrackSettings = services.Get<BatchedTrackSettings.Builder>(),
            StoragePath = services.Get<DeviceInfoBase>().PersistentDataPath,
        }.Build());
        builder.SetFactory(_ => BatchedTrackSettings.DefaultBuilder);
        builder.SetFactory(_ => new TrackHooks());
        // Passes the request on to the TrackHooks registration, so one factory stands behind both
        // types.
        builder.SetFactory<TrackHooksBase>(services => services.Get<TrackHooks>());
        // Null is a valid outcome: when the log isn't wanted, SilentTrackService gets none and
        // makes no records.
        builder.SetFactory(services =>
            TrackingLog.IsWanted ? TrackingLog.InFolder(services.Get<DeviceInfoBase>().PersistentDataPath) : null);
        builder.SetFactory<TrackServiceBase>(services => new SilentTrackService(
            services.Get<ServiceClientBase>(), services.Get<TrackingLog?>()));
    }
}
