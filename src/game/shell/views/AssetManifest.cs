/*
 * Gives names to the paths under which AssetManager looks up view templates. Each path is a folder
 * prefix joined at compile time to a template name, so it can stand wherever C# wants a constant,
 * such as a case label. Nothing here checks that a template exists or which view it builds: for a
 * path without a match LoadAsset returns null and the task of LoadAssetAsync fails. The method at
 * the end picks one of two paths by device, each time it is called.
 */
namespace Tqv.Core;

/// <summary>Where the template of every screen, pop-up and shared part is found. Some names and paths are crossed or
/// misspelt: the paths count.</summary>
public static class AssetManifest
{
    /// <summary>
    /// The prefixes end in a slash because the constants below add the bare template name: Screens
    /// + "ChatScreen" gives UI/Prefabs/Screens/ChatScreen. A change here moves every path built on
    /// the prefix, so the templates have to be known under the new paths too.
    /// </summary>
    private const string Screens = "UI/Prefabs/Screens/";
    /// <summary>
    /// Has no Prefabs part, unlike the other prefixes: the full path is
    /// UI/Dialogs/ResetPasswordModal, for example.
    /// </summary>
    private const string Dialogs = "UI/Dialogs/";
    private const string Tablets = "UI/Prefabs/Tablets/";
    private const string Overlays = "UI/Prefabs/Overlays/";
    /// <summary>
    /// A folder inside that of Overlays, but written out in full. A change to Overlays doesn't
    /// carry over, so the two have to be changed together.
    /// </summary>
    private const string Permissions = "UI/Prefabs/Overlays/IDFA/";
    private const string Utils = "UI/Prefabs/Utils/";
    private const string Components = "UI/Prefabs/Components/";

    /// <summary>
    /// The compiler copies a public constant into the code that uses it. Another assembly that
    /// refers to one of these keeps the old path until it is built again.
    /// </summary>
    public const string LoadingScreenDialogPrefabPath = Screens + "LoadingScreen";
    public const string HomeScreenPrefabPath = Screens + "HomeScreenParent";
    /// <summary>
    /// The same path as EditProfileScreenPrefabPath, so both names load one template. If only one
    /// of them is changed, the two part ways; and a switch over paths can't have a case for each,
    /// as the labels would be equal.
    /// </summary>
    public const string EmailChangeDialogPrefabPath = Screens + "EditProfileScreen";
    /// <summary>
    /// Called a dialog, yet kept under Screens, like the next one. The prefix follows the folder of
    /// the template and not the word in the name; with Dialogs in front this would be a different
    /// path.
    /// </summary>
    public const string EmailLoginDialogPrefabPath = Screens + "EmailLoginDialog";
    public const string VerifyEmailDialogPrefabPath = Screens + "VerifyEmailDialog";
    public const string DebugMenuDialogPrefabPath = Screens + "DebugMenuScreen";
    /// <summary>
    /// The board for devices other than an iPad. Code that uses this constant directly skips the
    /// choice made in GetGameBoardPrefabPath.
    /// </summary>
    public const string GameBoardScreenPrefabPath = Screens + "GameBoardScreen";
    public const string ShopScreenPrefabPath = Screens + "ShopScreen";
    public const string LoginScreenPrefabPath = Screens + "LoginScreen";
    public const string PackDetailScreenPrefabPath = Screens + "PackDetailScreen";
    public const string PackPurchaseScreenPrefabPath = Screens + "PackPurchaseScreen";
    public const string BadgeAchievementScreenPrefabPath = Screens + "BadgeAchievementsScreen";
    public const string TourneyPointsScreenPrefabPath = Screens + "TourneyMyPointScreen";
    public const string TourneyRulesScreenPrefabPath = Screens + "TourneyRulesScreen";
    /// <summary>
    /// PersonalizationSettingsScreen ends in the same letters as this path, so a test with
    /// EndsWith("SettingsScreen") would match both. Compare whole paths.
    /// </summary>
    public const string ProfileSettingsScreenPrefabPath = Screens + "SettingsScreen";
    public const string PersonalizationSettingsScreenPrefabPath = Screens + "PersonalizationSettingsScreen";
    /// <summary>
    /// Homescreen has a small s here and in the next path, but a capital one in
    /// WordSeekerEventHomeScreen, FillerEventHomeScreen and QuestsHomeScreen. Keep the letters as
    /// they are, since the text is what the lookup goes by.
    /// </summary>
    public const string CollectionScreenPrefabPath = Screens + "CollectionEventHomescreen";
    /// <summary>
    /// The path says Advent where the name says Themed, so a search for one word doesn't find the
    /// other.
    /// </summary>
    public const string ThemedEventScreenPath = Screens + "AdventEventHomescreen";
    public const string WordSeekerPlayScreenPrefabPath = Screens + "WordSeekerPlayScreen";
    public const string WordSeekerEventHomeScreenPrefabPath = Screens + "WordSeekerEventHomeScreen";
    public const string ChatScreenPrefabPath = Screens + "ChatScreen";
    public const string EditProfileScreenPrefabPath = Screens + "EditProfileScreen";
    public const string PlayerDataRequestScreenPrefabPath = Screens + "PlayerDataRequestScreen";
    public const string PublicProfileScreenPath = Screens + "PublicProfileScreen";
    public const string FillerEventHomeScreenPath = Screens + "FillerEventHomeScreen";
    public const string QuestsHomeScreenPath = Screens + "QuestsHomeScreen";
    public const string QuestsGameBoardPath = Screens + "QuestsGameBoard";
    public const string FriendsViewPath = Screens + "FriendsView";
    public const string FriendsSearchPath = Screens + "FriendsSearch";

    public const string VerificationLinkSentDialogPrefabPath = Dialogs + "VerificationLinkSentDialog";
    public const string ResetPasswordModalPrefabPath = Dialogs + "ResetPasswordModal";

    public const string GameBoardScreenTabsPrefabPath = Tablets + "GameBoardScreenTabs";
    /// <summary>
    /// The matching path under Components is ListEntryItemPrefabPath. No method here chooses
    /// between these two, as one does for the game board, so the choice is left to the caller.
    /// </summary>
    public const string ListEntryTabItemPrefab = Tablets + "ListItemEntryTabs";

    public const string PuzzlePrePlayOverlayPrefabPath = Overlays + "PuzzlePrePlayOverlay";
    public const string PuzzlePostPlayOverlayPrefabPath = Overlays + "PuzzlePostPlayOverlay";
    public const string MiniPuzzlePrePlayOverlayPrefabPath = Overlays + "MiniPuzzlePrePlayOverlay";
    public const string MidiPuzzlePrePlayOverlayPrefabPath = Overlays + "MidiPuzzlePrePlayOverlay";
    public const string EmailCreateOverlayPath = Overlays + "EmailCreateOverlay";
    public const string WeeklyChallengeInfoOverlayPath = Overlays + "WeeklyChallengeInfoOverlay";
    /// <summary>
    /// The i of internet is small in the path, though not in the name.
    /// </summary>
    public const string NoInternetOverlayPath = Overlays + "NointernetOverlay";
    public const string MirelChallengeInfoOverlayPath = Overlays + "MirelChallengeInfoOverlay";
    public const string TourneyInfoOverlayPrefabPath = Overlays + "TourneyInfoOverlay";
    public const string TourneyStarStreakOverlayPrefabPath = Overlays + "TourneyStarStreakOverlay";
    /// <summary>
    /// This and the next path differ by TopRank in the middle and are separate templates. Which one
    /// fits a result is for the caller to decide.
    /// </summary>
    public const string TourneyRewardPopupPrefabPath = Overlays + "TourneyPostTournamentOverlay";
    public const string TourneyRewardPopupTopRankPrefabPath = Overlays + "TourneyPostTournamentTopRankOverlay";
    public const string WordSeekerCompletedChallengesOverlayPrefabPath =
        Overlays + "WordSeekerCompletedChallengesOverlay";
    public const string WordSeekerInfoOverlayPrefabPath = Overlays + "WordSeekerInfoOverlay";
    public const string WordSeekerPostPlayOverlayPrefabPath = Overlays + "WordSeekerPostPlayOverlay";
    public const string WordSeekerBonusWordOverlayPrefabPath = Overlays + "WordSeekerBonusWordOverlay";
    /// <summary>
    /// The path says NewBundlePack. The StarterPuzzlePacks overlays further down are separate
    /// templates, in spite of the similar names.
    /// </summary>
    public const string StarterPackPopupPrefabPath = Overlays + "NewBundlePackOverlay";
    public const string HolidaySalePackPopupPrefabPath = Overlays + "HolidaySalePackOverlay";
    public const string BulkGiftNowOverlayPath = Overlays + "BulkGiftNowOverlay";
    public const string GiftYourFriendsOverlayPath = Overlays + "GiftYourFriendsOverlay";
    public const string AdLoadingPopupPrefabPath = Overlays + "LoadingAdOverlay";
    public const string WatchNEarnPopupPrefabPath = Overlays + "WatchToEarnOverlay";
    public const string NoAdsAvailablePopupPrefabPath = Overlays + "NoAdsOverlay";
    public const string AdLimitWarningPopupPrefabPath = Overlays + "AdLimitOverlay";
    /// <summary>
    /// The push notification prompts come in two pairs, each with and without New in front. All
    /// four paths differ, so a New prompt doesn't replace the other by itself: the caller picks
    /// one.
    /// </summary>
    public const string PushNotificationPromptPopupPrefabPath = Overlays + "PushNotificationPromptPopup";
    public const string NewPushNotificationPromptPopupPrefabPath = Overlays + "NewPushNotificationPromptPopup";
    public const string IncentivizedPNPromptPopupPrefabPath = Overlays + "IncentivizedPNPromptPopup";
    public const string NewIncentivizedPNPromptPopupPrefabPath = Overlays + "NewIncentivizedPNPromptPopup";
    public const string AppRatePromptOverlayPrefabPath = Overlays + "AppRatePromptOverlay";
    public const string NativeAppRatePromptOverlayPrefabPath = Overlays + "NativeAppRatePromptOverlay";
    public const string AccountSuspendedOverlayPrefabPath = Overlays + "GDPRSuspendedOverlay";
    public const string AccountBlockedOverlayPrefabPath = Overlays + "GDPRBlockedOverlay";
    public const string TOSOverlayPrefabPath = Overlays + "TOSOverlay";
    public const string TOSMigrationOverlayPrefabPath = Overlays + "TOSOverlayMigration";
    public const string CollectionPuzzlePrePlayOverlayPrefabPath = Overlays + "CollectionPuzzlePrePlayOverlay";
    public const string CollectionPuzzlePostPlayOverlayPrefabPath = Overlays + "CollectionPuzzlePostPlayOverlay";
    public const string ThemedPuzzlePrePlayOverlayPrefabPath = Overlays + "ThemedPuzzlePrePlayOverlay";
    public const string ThemedPuzzlePostPlayOverlayPrefabPath = Overlays + "ThemedPuzzlePostPlayOverlay";
    /// <summary>
    /// Here the path says AdEvent, while the two before it say ThemedPuzzle, so the three can't be
    /// built from one common beginning.
    /// </summary>
    public const string ThemedPuzzleCompletedOverlayPrefabPath = Overlays + "AdEventCompletedPuzzlesOverlay";
    public const string EventFtuOverlayPrefabPath = Overlays + "EventFtuOverlay";
    public const string ProfileBlockConfirmOverlayPath = Overlays + "ProfileBlockConfirmOverlay";
    public const string SendInviteOverlayPath = Overlays + "SendInviteOverlay";
    public const string FriendJoinedOverlayPath = Overlays + "FriendJoinedOverlay";
    public const string BlockUserChatScreenOverlayPath = Overlays + "BlockUserChatScreenOverlay";
    public const string ReportAbuseChatOverlayPath = Overlays + "ReportAbuseChatOverlay";
    public const string StarterPuzzleTutorialOverlayPath = Overlays + "StarterPuzzleTutorialOverlay";
    public const string ExitPuzzleOverlayPath = Overlays + "ExitPuzzleOverlay";
    public const string LoginReminderOverlayPath = Overlays + "LoginReminderOverlay";
    /// <summary>
    /// The path speaks of the Mirel challenge and not of quests. It is a different template from
    /// MirelChallengeInfoOverlay.
    /// </summary>
    public const string EarlyQuestTutorialOverlayPath = Overlays + "FtueMirelChallengeOverlay";
    public const string StreakConsolationPrefabPath = Overlays + "StreakConsolation";
    public const string AppExitOverlay = Overlays + "AppExitPromptPopUp";
    public const string GameRevampedOverlay = Overlays + "GameRevampedOverlay";
    public const string GameHintUsageOverlay = Overlays + "GameHIntsUsageOverlay";
    public const string DailyLoginBonusPrefabPath = Overlays + "DailyLoginBonus";
    public const string DailyChallengeOverlayPrefabPath = Overlays + "DailyChallengeOverlay";
    public const string StreakRewardInfoPrefabPath = Overlays + "StreakRewardInfo";
    public const string FrenzyModeOverlayPrefabPath = Overlays + "FrenzyModeOverlay";
    public const string PuzzlePackReward = Overlays + "PuzzlePackReward";
    public const string AllRewardOverlayPrefabPath = Overlays + "AllRewardOverlay";
    public const string ForceUpdateOverlayPrefabPath = Overlays + "ForceUpdateOverlay";
    public const string PuzzlePackSaleOverlayPath = Overlays + "PuzzlePackSaleOverlay";
    public const string StarterPuzzlePacksComboOverlay = Overlays + "StarterPuzzlePacksComboOverlay";
    public const string StarterPuzzlePacksOverlay2 = Overlays + "StarterPuzzlePacksOverlay2";
    public const string StarterPuzzlePacksChallengeOverlay = Overlays + "StarterPuzzlePacksChallengeOverlay";
    public const string AgeGateVerificationOverlayPath = Overlays + "AgeGatePopup";
    public const string AgeGateErrorOverlayPath = Overlays + "AgeGateErrorOverlay";
    public const string FBConfirmationOverlayPath = Overlays + "FBConfirmationOverlay";
    public const string FBReminderOverlayPath = Overlays + "FBReminderOverlay";
    public const string ExpiringPuzzlesOverlayPath = Overlays + "ExpiringPuzzlesOverlay";
    public const string QuestsFtuePath = Overlays + "QuestsFtue";
    public const string QuestsPopupsFtuePath = Overlays + "QuestHIntsUsageOverlay";
    public const string QuestsPopupPath = Overlays + "QuestsPopup";
    public const string QuestsPostPlayPath = Overlays + "QuestsPostPlay";
    public const string QuestsMiscellaneousPopupPath = Overlays + "QuestsMiscellaneousPopup";
    public const string QuestsEndOverlayPath = Overlays + "QuestsEndOverlay";
    /// <summary>
    /// Leads to ReportAbuseOverlay, which is easily mistaken for ReportAbuseChatOverlay, the path
    /// of ReportAbuseChatOverlayPath.
    /// </summary>
    public const string DsaPopupOverlayPath = Overlays + "ReportAbuseOverlay";
    public const string VPPAOverlayPath = Overlays + "VPPAOverlay";
    public const string PrgFtueOverlayPath = Overlays + "PrgFtueOverlay";
    public const string EmailOptConsentPopup = Overlays + "EmailSignupOverlay";
    public const string EmailOptDoubleConsentPopup = Overlays + "EmailConfirmationOverlay";
    public const string PuzzlePackInfo = Overlays + "PuzzlePackInfo";
    public const string PuzzlePackIntro = Overlays + "PuzzlePackIntro";
    public const string FriendRequestCancelConfirmOverlayPath = Overlays + "FriendRequestCancelConfirmOverlay";
    public const string FriendInviteErrorOverlayPath = Overlays + "FriendInviteErrorOverlay";
    /// <summary>
    /// FTU is in capitals here, but the path of EventFtuOverlayPrefabPath has Ftu.
    /// </summary>
    public const string CollectionEventInfoOverlayPath = Overlays + "CollectionEventFTUOverlay";
    public const string FillerEventInfoOverlayPath = Overlays + "FillerEventInfoOverlay";
    public const string AccountIssueOverlayPath = Overlays + "AccountIssueOverlay";
    public const string ExitEditProfilePrefabPath = Overlays + "ExitEditProfile";
    public const string AnniversaryPopupPrefabPath = Overlays + "AnniversaryPopup";
    public const string StreakInfoFTUEPrefabPath = Overlays + "StreakInfoFTUE";
    public const string DynamicUsePopupPrefabPath = Overlays + "DynamicUsePopup";
    public const string HbPrivacyPolicyPopupPrefabPath = Overlays + "NewPrivacyPolicyPopup";

    public const string RePromptDeclineUserOverlayPath = Permissions + "RePromptDeclineUser";
    public const string SoftPromptTextCustomizedOverlayPath = Permissions + "SoftPromptTextCustomized";
    public const string SoftPromptTextHeavyOverlayPath = Permissions + "SoftPromptTextHeavy";

    /// <summary>
    /// Not to be confused with ErrorPopUpPrefabPath in the same folder, whose path is the same but
    /// for the Dsa.
    /// </summary>
    public const string DsaImageErrorPopupOverlayPath = Utils + "DsaErrorPopUp";
    public const string ToastMessagePrefabPath = Utils + "ToastMessage";
    public const string FlyObjectPrefabPath = Utils + "FlyObject";
    public const string ScreenBlockPrefabPath = Utils + "ScreenBlock";
    public const string RewardSpriteHelper = Utils + "RewardSpriteHelper";
    public const string WeekDayHelper = Utils + "WeekDayHelper";
    public const string CoinAnimPrefabPath = Utils + "CoinAnim";
    public const string ErrorPopUpPrefabPath = Utils + "ErrorPopUp";
    public const string ProfileSpriteHelper = Utils + "ProfileSpriteHelper";

    /// <summary>
    /// This name and the next are crossed: Item leads to MorePackBox, and Box leads to MorePack.
    /// Swapping the paths to suit the names would swap the templates wherever the constants are
    /// used.
    /// </summary>
    public const string MorePackItemPrefabPath = Components + "MorePackBox";
    public const string MorePackBoxPrefabPath = Components + "MorePack";
    public const string BadgeItemPrefabPath = Components + "MyBadges";
    public const string AchievementItemPrefabPath = Components + "AchievementsInProgress";
    public const string WordSeekerEventCardPrefabPath = Components + "WordSeekerEventsCard";
    public const string GridCellItemPrefabPath = Components + "GridCell";
    public const string ListEntryItemPrefabPath = Components + "ListItemEntry";

    /// <summary>
    /// Goes by IsIPad alone: true gives UI/Prefabs/Tablets/GameBoardScreenTabs, false gives
    /// UI/Prefabs/Screens/GameBoardScreen. A caller that loads the result as one type T needs both
    /// templates to build a view of that type, or LoadAsset returns null on one kind of device.
    /// </summary>
    public static string GetGameBoardPrefabPath() =>
        Utility.ScreenInfo.IsIPad ? GameBoardScreenTabsPrefabPath : GameBoardScreenPrefabPath;
}
