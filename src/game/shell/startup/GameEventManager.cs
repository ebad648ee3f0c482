using Norvo.Core.JLogger;

namespace Tqv.Game.Managers;

/// <summary>The game's event bus and the names on it. Beside a name stands the data that comes with it.</summary>
public sealed class GameEventManager : EventManager
{
    public const string RewardAdEventId = "AdRewardEvent"; // what was watched
    public const string RewardAdEventSuccessId = "AdRewardEventSuccess";
    public const string InterstitialAdClosed = "InterstitialAdClosed";
    public const string LoadingComplete = "LoadingComplete"; // true
    public const string LeaderBoardUIRefreshed = "LeaderBoardUIRefreshed"; // bool
    public const string SessionAcquiredEvent = "SessionAcquiredEvent"; // true
    public const string RnxSessionAcquiredEvent = "RnxSessionAcquiredEvent"; // the SessionResult
    public const string RnxSessionGivenUp = "RnxSessionGivenUp"; // in its place: take what the device holds
    public const string FriendsLoadedEvent = "FriendsLoaded"; // bool
    public const string SyncPuzzlesComplete = "SyncPuzzlesComplete";
    public const string QomUserAssignmentCompleteEvent = "QomUserAssignmentCompleteEvent"; // true
    public const string CoinBalanceUpdatedEvent = "CoinBalanceUpdatedEvent"; // int: the balance
    public const string FriendInviteAccepted = "FriendInviteAccepted"; // the player's id
    public const string FriendInviteRejected = "FriendInviteRejected"; // the player's id
    public const string FriendInvited = "FriendInvited"; // the player's id
    public const string InviteRewardClaimed = "InviteRewardClaimed";
    public const string OnHintAnimationComplete = "HintAnimationCompelete"; // "LetterBlast", "RevealWord", "SeeWrong"
    public const string KeyBoardLetterInput = "KeyBoardLetterInput"; // the letter
    public const string TrophyClaimed = "TrophyClaimed"; // the trophy
    public const string CarousalCardsLoadedEvent = "CarousalCardsLoaded"; // bool
    public const string PackagesSynced = "PackagesSynced";
    public const string GooglePlayGamesConnect = "GooglePlayGamesConnect"; // bool: success
    public const string DiscoverFriendsViewLoadedEvent = "discoverFriendsLoaded"; // bool
    public const string LeaderBoardViewLoadedEvent = "LeaderBoardLoad"; // bool
    public const string TodayPuzzleCardLoadEvent = "todayPuzzleCardLoaded"; // bool
    public const string PuzzleBoardLoadedEvent = "PuzzleBoardLoaded";
    public const string FTUEShownEvent = "FTUEInProgress"; // bool
    public const string AndroidNativeBackButtonPress = "NativeBackButtonPress";
    public const string AppRatePromptEventId = "AppRatePromptEvent"; // what the player just enjoyed
    public const string TourneyRankUpdate = "TourneyRankUpdate"; // int: the rank
    public const string ExitConfirmation = "ExitEditProfile";
    public const string BannerLoaded = "BannerLoaded"; // bool
    public const string OnStreakReset = "OnStreakReset";

    /// <summary>The managers that listen know nothing of each other, so none may suffer for another's fault.</summary>
    protected override void Call(EventHandler handler, string eventId, object[]? data)
    {
        try
        {
            handler(eventId, data);
        }
        catch (Exception trouble)
        {
            Log<GameEventManager>.Error(trouble, "A handler of {0} failed.", eventId);
        }
    }
}
