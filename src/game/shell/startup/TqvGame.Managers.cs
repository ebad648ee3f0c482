/*
 * Holds the table of all managers and builds them for one running game. ConstructGame walks
 * through the groups and lines in order, runs the step of each line, and after each group writes
 * the time and the names to the console and to tracking. A line either builds a manager into its
 * property, resets state that is static, does nothing because the constructor has made the object,
 * or has no step and is only named as not built. Where a manager needs one that comes later, it
 * gets a function that looks it up when called.
 */
using System.Diagnostics;
using Engine;
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Mvt.Services.Common;
using Tqv.Authentication;
using Tqv.Game.Core.IO;
using Tqv.Game.Managers;
using Tqv.RNX;
using Tqv.RNX.Api;
using Tqv.UI;
using Tqv.UI.Controllers;
using Tqv.UI.Views;
using Tqv.Utility;

namespace Tqv.Core;

/// <summary>The managers, and the order in which they come to be: many find others in their constructors.</summary>
public partial class TqvGame
{
    /// <summary>Screens need it, also samples without managers.</summary>
    private static readonly Action<TqvGame> InConstructor = static _ => { };

    /// <summary>
    /// Lines run from top to bottom, so a line may use only what stands above it, unless it wraps
    /// the use in a function. LocalDatabaseManger, for example, has to stand before JTrackManager,
    /// User and PuzzleManager, which take it or its parts directly. A line moved above what it
    /// needs would find the null that the property holds until then. The group names are reported
    /// to tracking, so renaming one changes what is measured.
    /// </summary>
    private static readonly (string Group, Line[] Lines)[] Managers =
    [
        ("fb_database",
        [
            new("FacebookSdk"),
            new("AccountMigrationHelper", static game => AccountMigrationHelper.MigrateOldAccount(
                game.Preferences, game.AuthenticationAccountStore)),
            new("GameEventManager", InConstructor),
            new("FriendManager"),
            new("QomManager", static game => game.QomManager = new(game.Qom, game)),
            new("AnalyticsManager", static game => game.AnalyticsManager = new(game.AnalyticsHooks)),
            new("GameLoadingManager", static game =>
            {
                // JTrackManager is built further down in this group, so it is passed as a
                // function; passing the property itself would hand over null.
                game.GameLoadingManager = new(() => game.JTrackManager);
                game.GameLoadingManager.SkipStepsWithoutOwner();
            }),
            new("LocalDatabaseManger", static game => game.LocalDatabaseManger = new(
                game.folder, static () => DailyPuzzleAgent.GetLatestDateAvailable(TimeUtils.UTCNow))),
            new("RnxApiPackage", static game => game.RnxApiPackage = new(
                new(game.Get<WebClientBase>(), game.Get<RNXServiceSettings>(), () => game.RnxChannel.Session),
                game.Preferences, game.DeviceInfo)),
            new("InternalApiPackage"),
            new("RnxChannel", static game => game.RnxChannel = new(
                game.RnxApiPackage.RnxAuth, game.Get<SecretStore>())),
            new("TqvSettings", static game => game.TqvSettings = new(game)),
            new("AgeGateManager"),
            new("VPPAManager"),
            new("ComplianceManager"),
            new("PrivacyManager"),
            new("HelpshiftManager", static game => game.HelpshiftManager = new(
                Deployment.SupportHost, Deployment.WebsiteHost)),
            new("AdManager"),
            new("IAPManager"),
            new("JTrackManager", static game =>
            {
                // Takes SettingDatabase directly, so LocalDatabaseManger must already be there.
                // The handler added afterwards runs when LoginManager raises the start of play,
                // and gives each start a new session id of 32 hexadecimal digits without dashes.
                game.JTrackManager = new(
                    game.Track, Constants.AppVersion, game.LocalDatabaseManger.SettingDatabase, game.Features);
                // later: AnalyticsServiceBase.SessionId, and RenewSession after a pause
                game.AnalyticsHooks.StartInteractive += (_, _) =>
                    game.JTrackManager.StartInteractive($"{Guid.NewGuid():N}", game.GameLoadingManager);
            }),
            new("DsaManager"),
            new("EmailOptInManager"),
        ]),
        ("puzzle_asset_profile",
        [
            new("User", static game => game.User = new(1, game.LocalDatabaseManger)),
            new("LoginManager", static game => game.LoginManager = new(game)),
            new("GameStateManager", InConstructor),
            new("AssetManager", InConstructor),
            new("ViewManager", InConstructor),
            new("PuzzleManager", static game => game.PuzzleManager = CreatePuzzleManager(game)),
            new("ProfileManager"),
            new("PackageSyncManager", static game => game.PackageSyncManager = new(game, game.folder)),
            new("LeaderBoardManager"),
        ]),
        ("challenge_tournament",
        [
            new("FriendsLeaderBoard"),
            new("InventoryManager", static game => game.InventoryManager = new(game)),
            new("HolidaySaleManager"),
            new("BundlePackManager"),
            new("CoinManager", static game => game.CoinManager = new(game)),
            new("StarterPackManager"),
            new("UserDataSyncManager", static game => game.UserDataSyncManager = new(game)),
            new("GiftingManager"),
            new("ChallengesManager"),
            new("WeeklyTournamentManager"),
            new("WeeklyTournament"),
            new("TournamentLeaderBoard"),
        ]),
        ("tutorial_progression",
        [
            new("PlayerProgression", static game => game.PlayerProgression = new()),
            new("PlayerStatsManager", static game =>
            {
                // These statistics are static and outlive a restart, so the new game clears what
                // the last one left. PowerupSelector and RewardPopupController are reset below for
                // the same reason.
                PlayerStatsManager.Reset();
                // Needs the PuzzleManager of the second group, which is why this line can't move
                // above it.
                game.PuzzleManager.PuzzleSyncManager.Synced += () =>
                {
                    // A sync may finish after its game has ended. The statistics may by then
                    // belong to the next game, so a late one is ignored.
                    if (!game.Ended.IsCancellationRequested)
                        PlayerStatsManager.OnSync();
                };
            }),
            new("PowerupSelector", static _ => PowerupSelector.balanceAvailable = 0),
            new("RewardPopupController", static _ => RewardPopupController.Reset()),
            new("ExploreCardsManager", static game => game.ExploreCardsManager = new(game.LocalDatabaseManger)),
            new("DailyPuzzleOpener", static game => game.DailyPuzzleOpener = new(game)),
            new("AppRatePromptManager"),
            new("NoAdsController"),
            new("NotificationManager"),
            new("AdWatchManager"),
            new("PuzzlePrePlayPromptManager", static game => game.PuzzlePrePlayPromptManager = new(
                game.QomManager, game.GameEventManager)),
            new("PushNotificationPromptManager"),
            new("TutorialManager", static game => game.TutorialManager = new(game)),
            new("MidiHelper", static game => game.MidiHelper = new(game)),
        ]),
        ("dailybonus_poweup",
        [
            new("TrophyManager"),
            new("GameCenter"),
            new("DailyBonusManager"),
            new("HomePanelCardsManager", static game => game.HomePanelCardsManager = new(game)),
            new("StreakManager", static game => game.StreakManager = new(game)),
            new("FrenzyModeManager", static game => game.FrenzyModeManager = new(game)),
            new("W2EPuzzleManager"),
            new("W2ERewardManager", static game => game.W2ERewardManager = new(game)),
            new("TimedRewardsManager"),
            new("PowerUpShopBanner"),
        ]),
        ("events_puzzlePack",
        [
            new("PuzzlePackSaleManager"),
            new("StarterPuzzlePacksManager"),
            new("SiwaButtonController"),
            new("FillerEventManager"),
            new("DynamicUsePopupManager"),
            new("QuestsManager"),
            new("FtueManager", static game => game.FtueManager = new(game)),
            new("AnniversaryPopupManager"),
            new("PrgManager"),
            new("GooglePlayGames"),
            new("DebugManager"),
            new("WordSeekerEvent"),
            new("CollectionEvent"),
            new("ThemedEvent"),
        ]),
        ("uihelper_idfa",
        [
            new("ChatManager"),
            new("CoroutineManager", InConstructor),
            new("UIHelperManager", InConstructor),
        ]),
        ("helper_objects",
        [
            new("RewardSpriteHelper", InConstructor),
            new("WeekDayHelper", InConstructor),
            new("ProfileSpriteHelper"),
            new("ObjectPoolHelper", InConstructor),
        ]),
    ];

    /// <summary>
    /// Made by its initializer, before the body of any constructor, so managers can register
    /// handlers in their own constructors. Its line in the table only makes it count as created.
    /// </summary>
    public GameEventManager GameEventManager { get; } = new();

    /// <summary>
    /// Built before GameLoadingManager, which it reaches through the game only when a fetch starts
    /// or ends. Its constructor may therefore run early, but FetchExperiments must wait until both
    /// exist.
    /// </summary>
    public QomManager QomManager { get; private set; } = null!;

    public AnalyticsManager AnalyticsManager { get; private set; } = null!;

    public GameLoadingManager GameLoadingManager { get; private set; } = null!;

    public LocalDatabaseManger LocalDatabaseManger { get; private set; } = null!;

    /// <summary>
    /// RnxChannel is built from its RnxAuth, while its own client needs the session of that
    /// channel. The function around the session breaks this circle: it is called only once a
    /// session is wanted.
    /// </summary>
    public RNXApiPackage RnxApiPackage { get; private set; } = null!;

    public RnxChannel RnxChannel { get; private set; } = null!;

    public TqvSettings TqvSettings { get; private set; } = null!;

    public User User { get; private set; } = null!;

    public UserDataSyncManager UserDataSyncManager { get; private set; } = null!;

    public HelpshiftManager HelpshiftManager { get; private set; } = null!;

    public JTrackManager JTrackManager { get; private set; } = null!;

    public LoginManager LoginManager { get; private set; } = null!;

    /// <summary>
    /// Has no setter, so it is set in the constructor and not by ConstructGame. The same holds for
    /// AssetManager, ViewManager, CoroutineManager and ObjectPoolHelper, which are there even when
    /// ConstructGame is never called.
    /// </summary>
    public GameStateManager GameStateManager { get; }

    public AssetManager AssetManager { get; }

    public ViewManager ViewManager { get; }

    public PuzzleManager PuzzleManager { get; private set; } = null!;

    public PackageSyncManager PackageSyncManager { get; private set; } = null!;

    public InventoryManager InventoryManager { get; private set; } = null!;

    public CoinManager CoinManager { get; private set; } = null!;

    public PlayerProgression PlayerProgression { get; private set; } = null!;

    /// <summary>
    /// Its constructor takes QomManager and registers with GameEventManager, so both must come
    /// first.
    /// </summary>
    public PuzzlePrePlayPromptManager PuzzlePrePlayPromptManager { get; private set; } = null!;

    public TutorialManager TutorialManager { get; private set; } = null!;

    /// <summary>
    /// Built three groups after PuzzleManager, whose sync wants the streak; CreatePuzzleManager
    /// therefore passes a function that reads Count later.
    /// </summary>
    public StreakManager StreakManager { get; private set; } = null!;

    public FtueManager FtueManager { get; private set; } = null!;

    public MidiHelper MidiHelper { get; private set; } = null!;

    public FrenzyModeManager FrenzyModeManager { get; private set; } = null!;

    public W2ERewardManager W2ERewardManager { get; private set; } = null!;

    public ExploreCardsManager ExploreCardsManager { get; private set; } = null!;

    public DailyPuzzleOpener DailyPuzzleOpener { get; private set; } = null!;

    public HomePanelCardsManager HomePanelCardsManager { get; private set; } = null!;

    public CoroutineManager CoroutineManager { get; }

    public ObjectPoolHelper ObjectPoolHelper { get; }

    /// <summary>
    /// Needs the services and the data folder to be ready. A step that throws leaves the later
    /// managers unbuilt and ends the call. Call it once for each game: a second call would replace
    /// the managers and add the event handlers again.
    /// </summary>
    public void ConstructGame()
    {
        foreach (var (group, lines) in Managers)
        {
            var start = Stopwatch.GetTimestamp();
            // Work is null for a manager that isn't built and is skipped. InConstructor is an
            // empty step but not null, so such a line counts as created.
            foreach (var line in lines)
                line.Work?.Invoke(this);
            // The cast cuts off the fraction: 12.9 ms is reported as 12, and a group that takes
            // less than a millisecond as 0.
            var milliseconds = (long)Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            EngineConsole.Note(
                $"{group}: {milliseconds} ms; created {Names(lines, isBuilt: true)}; "
                + $"not built yet: {Names(lines, isBuilt: false)}");
            // Already runs after the first group, so JTrackManager has to stay in that group.
            JTrackManager.TrackLoadTimePerformance("gameboot", "construct_game", group, milliseconds);
        }
    }

    /// <summary>
    /// Picks the lines whose having a step equals isBuilt. For "uihelper_idfa", true gives
    /// "CoroutineManager, UIHelperManager" and false gives "ChatManager". The list pattern matches
    /// one name or more, so an empty choice reads "nothing".
    /// </summary>
    private static string Names(Line[] lines, bool isBuilt) =>
        lines.Where(line => line.Work is not null == isBuilt).Select(static line => line.Name).ToArray()
            is [_, ..] names ? string.Join(", ", names) : "nothing";

    /// <summary>
    /// Wires the three helpers of the puzzles to one another: the agent for daily puzzles, the
    /// store over the local database and the sync with the servers.
    /// </summary>
    private static PuzzleManager CreatePuzzleManager(TqvGame game)
    {
        var client = game.Get<WebClientBase>();
        // Reachability.BackEnd has to be set before the managers are built; the exclamation mark
        // checks nothing at run time.
        var server = Reachability.BackEnd!;
        var database = game.LocalDatabaseManger;
        var daily = new DailyPuzzleAgent(new(client, server));
        // GetStarCount is passed as a method and the streak as a function, so both are read when
        // the sync asks and not fixed at this moment.
        var sync = new PuzzleSyncManager(
            game.RnxApiPackage.RnxPuzzle, database, game.GameEventManager, game.GameLoadingManager,
            PlayerStatsManager.GetStarCount,
            new(game.Leaderboard, database) { Streak = () => game.StreakManager.Count });
        // The player's id goes in as a function too, so each use sees the id that holds then, also
        // when the sign-in comes after this call.
        return new(daily, new(database, game.JTrackManager), sync, database, () => game.PlayerId);
    }

    /// <summary>A manager. Without it there is no game, so its failure ends the start.</summary>
    /// <param name="Work">Null as long as it isn't built.</param>
    private sealed record Line(string Name, Action<TqvGame>? Work = null);
}
