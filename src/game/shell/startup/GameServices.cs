using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Eventbus;
using Norvo.Mvt.Services.LeaderboardV2;
using Norvo.Mvt.Services.Log;
using Norvo.Mvt.Services.Storage;
using Tqv.Authentication;

namespace Tqv.Game.Managers;

/// <summary>The services of the game, and what each start does with them first.</summary>
public static class GameServices
{
    private const string AppVersion = "1.0";

    /// <summary>Where the servers are must be known by now.</summary>
    public static Mvt Build(AuthenticationFlowCallbacksBase callbacks)
    {
        var game = new MvtSettings(Deployment.AppId, AppVersion);
        return PlatformHost.BuildCore(game, builder =>
        {
            builder.Register<MvtDependencyAuthentication>();
            builder.Register<MvtDependencyServicesStorage>();
            builder.Register<MvtDependencyServicesLeaderboards>();
            builder.Register<MvtDependencyServicesEventbus>();
            builder.Register<MvtDependencyServicesLog>();
            builder.SetFactory(
                services => AuthenticationSettings.Create(callbacks, game, services.Get<DeviceInfoBase>()));
        });
    }

    /// <summary>Brings back the player who was here last, or else makes a new guest.</summary>
    public static Task<Result<AccountDetails, IdentityErrorInfo>> SignIn(Mvt services)
    {
        AccountMigrationHelper.MigrateOldAccount(
            services.Get<PreferencesBase>(), services.Get<AccountStoreBase>());
        return services.Get<AuthenticationFlowBase>().Login(AuthenticationFlowStyle.Velloran.FrictionlessAutoLogin);
    }
}
