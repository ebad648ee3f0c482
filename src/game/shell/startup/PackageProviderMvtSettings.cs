/*
 * Puts together the container of services that the rest of the program asks for its sign-in,
 * network, storage, tracking and experiments. The constructor first lays out a table of rows, each
 * with a number, a name and perhaps a step to run on the builder. It then runs those steps from
 * top to bottom and builds the container once, into mvtInstance. A row without a step is passed
 * over and registers nothing. GameServices.Build takes this way for programs without screens.
 */
using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Norvo.Metrics.Analytics;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Eventbus;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.LeaderboardV2;
using Norvo.Mvt.Services.Log;
using Norvo.Mvt.Services.QOM;
using Norvo.Mvt.Services.Storage;
using Norvo.Mvt.Services.Track;
using Tqv.Authentication;

namespace Tqv.Core;

/// <summary>Builds the services of the game. Where the servers are must be known by now.</summary>
public sealed class PackageProviderMvtSettings
{
    /// <summary>
    /// The only result of the class. It is set by the last statement of the constructor, so whoever
    /// holds a finished object finds the container here, and a failure while building leaves no
    /// object at all.
    /// </summary>
    public readonly Mvt mvtInstance;

    /// <summary>In this order: what comes later takes the place of an earlier service of the same type.</summary>
    private readonly Row[] rows;

    /// <summary>
    /// The settings arrive with their sign-in part already built, as MvtSettingsHelper does that in
    /// its own initializer. Row 12 only hands the finished object on. It is the one row that needs
    /// this parameter, so its lambdas can't be static like those of the other rows.
    /// </summary>
    public PackageProviderMvtSettings(MvtSettingsHelper settings)
    {
        // The place in this array decides the order of registration; the loop below reads neither
        // Number nor Type, so changing a number moves nothing. Rows 30 and 50 show why the place
        // matters: both set NetStatusBase, and the NetStatus of row 50 is the one that stays in
        // force. To give an empty row something behind it, add its step where it stands, and check
        // which rows below set the same type.
        rows =
        [
            new(1, "RNXServiceSettings",
                static builder => builder.SetFactory(static _ => GameSettings.RnxServiceSettings)),
            Package<Norvo.Core.EngineUtil.MvtDependencyCoreUtilEngine>(2),
            Package<MvtDependencyCoreNetEngine>(3),
            new(4, "MvtDependencyMetricsAnalyticsServicesLog"),
            new(5, "MvtDependencyServicesComplianceEngine"),
            new(6, "MvtDependencyServicesFinder"),
            new(7, "MvtDependencyMetricsAnalytics", static builder =>
            {
                // later: MvtDependencyMetricsAnalytics brings both, and all else of its kind
                builder.Register<MvtDependencyServicesEventbus>();
                // Registered under its own class, so that code which has to raise the events, and
                // not only listen to them, can ask for it.
                builder.SetFactory(static _ => new AnalyticsHooks());
                // The base type is answered by asking the container for the class above, not by a
                // second constructor call here. Whoever gets the base type thus gets an
                // AnalyticsHooks, the class to which LoginManager casts before it raises the start
                // of play.
                builder.SetFactory<AnalyticsHooksBase>(static services => services.Get<AnalyticsHooks>());
            }),
            new(8, "AnalyticsSettings"),
            new(9, "AnalyticsSettings"),
            Package<MvtDependencyAuthentication>(10),
            new(11, "MvtDependencyMetricsUserAcquisitionAuthenticationEngine"),
            new(12, "AuthenticationFlowSettings",
                builder => builder.SetFactory(_ => settings.AuthenticationFlowSettings)),
            new(13, "MvtDependencyAuthenticationFacebook"),
            new(14, "MvtDependencyAuthenticationFacebookEngine"),
            new(15, "LoginChannelFacebookSettings"),
            new(16, "MvtDependencyAuthenticationGooglePlayGames"),
            new(17, "MvtDependencyAuthenticationGooglePlayGamesEngine"),
            new(18, "MvtDependencyAuthenticationAppleGameCenter"),
            new(19, "MvtDependencyAuthenticationAppleGameCenterEngine"),
            new(20, "LoginChannelAppleGameCenterSettings"),
            new(21, "MvtDependencyAuthenticationSignInWithApple"),
            new(22, "MvtDependencyAuthenticationSignInWithAppleEngine"),
            new(23, "MvtDependencyAuthenticationCaptchaEngine"),
            new(24, "MvtDependencyServicesConversationVorlo"),
            Package<MvtDependencyCoreUtil>(25),
            Package<Norvo.Core.EngineUtil.MvtDependencyCoreUtilEngine>(26),
            Package<MvtDependencyCorePlatform>(27),
            Package<MvtDependencyCoreNet>(28),
            new(29, "MvtDependencyCoreNetNoEngine"),
            new(30, "NetStatusBase", static builder => builder.SetFactory<NetStatusBase>(services =>
                new ReachabilityNetStatus(
                    static () => Reachability.Current, services.Get<NetSettings>(),
                    services.Get<ThreadDispatcherBase>()))),
            Package<MvtDependencyServicesCommon>(31),
            new(32, "MvtDependencyServicesCsReport"),
            Package<MvtDependencyServicesQom>(33),
            new(34, "MvtDependencyPaymentsIapEngine"),
            new(35, "MvtDependencyMetricsUserAcquisitionPaymentsIapEngine"),
            new(36, "InAppPurchaseServiceBase"),
            new(37, "InAppPurchaseSettings"),
            new(38, "MvtDependencyServicesProfanityFilter"),
            new(39, "MvtDependencyServicesProfile"),
            Package<MvtDependencyServicesStorage>(40),
            Package<MvtDependencyServicesTrack>(41),
            new(42, "TrackSettings"),
            new(43, "MvtDependencyMetricsUserAcquisitionEngine"),
            new(44, "MvtDependencyMetricsUserAcquisitionAnalyticsEngine"),
            new(45, "MvtDependencyMetricsUserAcquisitionQomEngine"),
            new(46, "MvtDependencyMetricsUserAcquisitionTrackEngine"),
            new(47, "MvtDependencyMetricsUserAcquisitionJTrackEngine"),
            new(48, "UATrackerSettings"),
            new(49, "MvtDependencyServicesVorlo"),
            // later: VorloNetStatus around it. The one of row 30 says "offline" until somebody has it check.
            new(50, "NetStatusBase", static builder => builder.SetFactory<NetStatusBase>(services => new NetStatus(
                services.Get<WebClientBase>(), services.Get<ThreadDispatcherBase>(), services.Get<NetSettings>()))),
            new(51, "MvtDependencyServicesCompliance"),
            new(52, "MvtDependencyMessagingNotificationsEngine"),
            new(53, "NotificationsSettings"),
            Package<Norvo.Mvt.Services.Messaging.MvtDependencyServicesMessaging>(54),
            new(55, "MvtDependencyServicesMedia"),
            Package<MvtDependencyServicesLog>(56),
            new(57, "LogSettings"),
            new(58, "LogSampler"),
            new(59, "LogServiceAppender"),
            Package<MvtDependencyServicesLeaderboards>(60),
            Package<MvtDependencyServicesIdentity>(61),
            new(62, "MvtDependencyServicesGuilds"),
            new(63, "MvtDependencyServicesGuildsVorlo"),
            new(64, "MvtDependencyServicesGraph"),
            new(65, "MvtDependencyServicesGraphVorlo"),
            new(66, "MvtDependencyMetricsAnalyticsServicesGraph"),
            Package<MvtDependencyGameRegistering>(67),
            new(68, "AppsFlyerSettings"),
        ];
        // Deployment.AppId is read here at once, whereas the factory of row 1 reads GameSettings
        // only when it runs. The deployment must therefore be chosen before this constructor is
        // called.
        var builder = new Mvt.Builder(new(Deployment.AppId, Constants.AppVersion));
        // For a row without a step, Register is null and the call is skipped. A step that throws
        // ends the constructor, and the rows after it are not run.
        foreach (var row in rows)
            row.Register?.Invoke(builder);
        // Comes after the loop because the container is made from what the rows have put into the
        // builder.
        mvtInstance = builder.Build(validateDependencyUnions: true);
    }

    /// <summary>
    /// Makes the row of a whole package. The name comes from the type, so it can't differ from what
    /// is registered, and the new() constraint limits T to packages that need no arguments. The
    /// package itself is only registered when the loop runs the step.
    /// </summary>
    private static Row Package<T>(int number) where T : Mvt.Dependency, new() =>
        new(number, typeof(T).Name, static builder => builder.Register<T>());

    /// <param name="Type">The package, or the service that is registered by itself.</param>
    /// <param name="Register">Null as long as there is nothing behind it.</param>
    private sealed record Row(int Number, string Type, Action<Mvt.Builder>? Register = null);
}
