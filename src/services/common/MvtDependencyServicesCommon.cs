/*
 * Tells the builder how to make the environment, the settings, the service client and the token
 * login. Each factory asks for what it needs: the settings take the environment, the client takes
 * the settings, and the login takes the client.
 */
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

public sealed class MvtDependencyServicesCommon
    : Core.Mvt.Dependency<MvtDependencyCoreNet, MvtDependencyCorePlatform, MvtDependencyCoreUtil>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        // The settings below ask for this value, so it decides which environment they are built
        // with.
        builder.SetFactory(typeof(NorvoServicesEnvironment), _ => NorvoServicesEnvironment.Production);
        builder.SetFactory(services => new ServicesSettings.Builder
        {
            NorvoAppId = services.Get<Core.MvtSettings>().AppId,
            ThreadDispatcher = services.Get<ThreadDispatcherBase>(),
            NorvoServicesEnvironment = services.Get<NorvoServicesEnvironment>(),
        }.Build());
        // Registered under the base class, so ask for ServiceClientBase, not ServiceClient.
        builder.SetFactory<ServiceClientBase>(services => new ServiceClient(
            services.Get<WebClientBase>(), services.Get<ServicesSettings>(), services.Get<DeviceInfoBase>()));
        builder.SetFactory<TokenLoginProviderBase>(services => new TokenLoginProvider(
            services.Get<ServiceClientBase>()));
    }
}
