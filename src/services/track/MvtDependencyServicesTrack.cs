using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

public sealed class MvtDependencyServicesTrack : Core.Mvt.Dependency<
    MvtDependencyCoreNet, MvtDependencyCorePlatform, MvtDependencyCoreUtil, MvtDependencyServicesCommon>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        builder.SetFactory<TrackServiceBase>(services => new SilentTrackService(services.Get<ServiceClientBase>()));
    }
}
