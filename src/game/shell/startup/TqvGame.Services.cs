/*
 * Looks up each service in the container given to the constructor, anew at every read, so no
 * property here keeps a reference of its own. All lookups go through one generic method, where the
 * property's declared type is the key. A game built without a container can still be constructed
 * and disposed; only reading one of these properties throws.
 */
using Norvo.Authentication;
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Metrics.Analytics;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.LeaderboardV2;
using Norvo.Mvt.Services.Messaging;
using Norvo.Mvt.Services.QOM;
using Norvo.Mvt.Services.Storage;
using Norvo.Mvt.Services.Track;

namespace Tqv.Core;

/// <summary>The services, by the names that the game has for them.</summary>
public partial class TqvGame
{
    public PreferencesBase Preferences => Get<PreferencesBase>();

    /// <summary>
    /// StartGame subscribes to SessionExpired through one lookup and Dispose unsubscribes through
    /// another, so both must yield the same object for the handler to come off.
    /// </summary>
    public ServiceClientBase ServicesCommon => Get<ServiceClientBase>();

    public StorageServiceBase Storage => Get<StorageServiceBase>();

    public AuthenticationFlowBase Authentication => Get<AuthenticationFlowBase>();

    public AuthenticationFlowTrackingBase AuthenticationTracking => Get<AuthenticationFlowTrackingBase>();

    public SingularSsoTokenStoreBase AuthenticationSSOToken => Get<SingularSsoTokenStoreBase>();

    public AccountStoreBase AuthenticationAccountStore => Get<AccountStoreBase>();

    public AnalyticsHooksBase AnalyticsHooks => Get<AnalyticsHooksBase>();

    public TrackServiceBase Track => Get<TrackServiceBase>();

    public TrackHooksBase TrackHooks => Get<TrackHooksBase>();

    public LeaderboardServiceBase Leaderboard => Get<LeaderboardServiceBase>();

    public MessagingServiceBase Messaging => Get<MessagingServiceBase>();

    public QOMServiceBase Qom => Get<QOMServiceBase>();

    public IdentityServiceBase Identity => Get<IdentityServiceBase>();

    public ServicesSettings ServicesSettings => Get<ServicesSettings>();

    public DeviceInfoBase DeviceInfo => Get<DeviceInfoBase>();

    /// <summary>
    /// Throws at the read rather than returning null; without a container, Track fails with a
    /// message ending in "no TrackServiceBase."
    /// </summary>
    private T Get<T>() => services is null
        ? throw new InvalidOperationException($"This game has no services, and so no {typeof(T).Name}.")
        : services.Get<T>();
}
