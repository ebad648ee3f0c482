using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Util;
using Tqv.Authentication;
using Tqv.Core;

namespace Tqv.Game.Managers;

/// <summary>The services of the game for programs without its screens.</summary>
public static class GameServices
{
    public static Mvt Build(AuthenticationFlowCallbacksBase callbacks) =>
        new PackageProviderMvtSettings(new(callbacks)).mvtInstance;

    /// <summary>Brings back the player who was here last, or else makes a new guest.</summary>
    public static Task<Result<AccountDetails, IdentityErrorInfo>> SignIn(Mvt services)
    {
        AccountMigrationHelper.MigrateOldAccount(
            services.Get<PreferencesBase>(), services.Get<AccountStoreBase>());
        return services.Get<AuthenticationFlowBase>().Login(AuthenticationFlowStyle.Velloran.FrictionlessAutoLogin);
    }
}
