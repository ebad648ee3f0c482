/*
 * Lets the container answer a request for LeaderboardServiceBase with a LeaderboardV2ServiceJson,
 * built from the ServiceClientBase and ServicesSettings it resolves when the factory runs.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.LeaderboardV2;

public sealed class MvtDependencyServicesLeaderboards : Core.Mvt.Dependency<MvtDependencyServicesCommon>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        builder.SetFactory<LeaderboardServiceBase>(services => new LeaderboardV2ServiceJson(
            services.Get<ServiceClientBase>(), services.Get<ServicesSettings>()));
    }
}
