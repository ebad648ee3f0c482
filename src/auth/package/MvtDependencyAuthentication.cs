using Norvo.Core;
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Messaging;
using Norvo.Mvt.Services.Track;

namespace Norvo.Authentication;

/// <summary>A game puts its own <see cref="AuthenticationFlowSettings"/> in the place of those that ask nobody.
/// </summary>
public sealed class MvtDependencyAuthentication : Core.Mvt.Dependency<
    MvtDependencyCorePlatform, MvtDependencyCoreUtil, MvtDependencyServicesCommon, MvtDependencyServicesIdentity,
    MvtDependencyServicesMessaging, MvtDependencyServicesTrack>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        builder.SetFactory(_ => new AuthenticationFlowSettings.Builder(new AuthenticationFlowCallbacksNoOp()).Build());
        builder.SetFactory<AccountStoreBase>(services => new AccountStorePreferences(
            services.Get<SecretStore>(), services.Get<PreferencesBase>(), services.Get<MvtSettings>().AppId));
        builder.SetFactory<SingularSsoTokenStoreBase>(services => new SingularSsoTokenStoreWrappingMultiple(
            services.Get<SsoTokenStoreBase>()));
        builder.SetFactory<SsoTokenStoreFactoryBase>(services => new SsoTokenStoreFactory(services.Get<SecretStore>()));
        builder.SetFactory(services => services.Get<SsoTokenStoreFactoryBase>().CreateTokenStore(
            services.Get<PreferencesBase>(), services.Get<MvtSettings>().AppId,
            services.Get<AuthenticationFlowSettings>().DisableSso));
        builder.SetFactory<AuthenticationFlowTrackingBase>(services => new AuthenticationFlowTracking(
            services.Get<TrackServiceBase>()));
        builder.Set(new LoginChannels());
        builder.SetFactory(services => new AuthenticationFlow(
            services.Get<AuthenticationFlowSettings>(), services.Get<AccountStoreBase>(),
            services.Get<SingularSsoTokenStoreBase>(), services.Get<AuthenticationFlowTrackingBase>(),
            services.Get<IdentityServiceBase>(), services.Get<MessagingServiceBase>(),
            services.Get<ServiceClientBase>(), services.Get<LoginChannels>(),
            services.Get<IApplicationLifecycleConsumer>()));
        builder.SetFactory<AuthenticationFlowBase>(services => services.Get<AuthenticationFlow>());
    }
}
