namespace Tqv.Game.Managers;

/// <summary>The player's settings; the names are the keys under which they are stored.</summary>
public enum SettingKey
{
    SkipCompletedEntries = 0,
    SkipCompletedCells = 1,
    ShowTimer = 2,
    KeyboardSounds = 3,
    GameSounds = 4,
    GridSelectionColor = 5,
    ShowBothClues = 6,
    AutoAdvanceEntry = 7,
    GameCenterPostProgress = 8,
    DailyPuzzleNotification = 9,
    OtherNotifications = 10,
    ChatNotifications = 11,
    SocialNotification = 12,

    /// <summary>From the time when all sizes shared one setting.</summary>
    PersistentSeeWrong = 13,

    PersistentSeeWrongThemed = 14,
    PersistentSeeWrongMinis = 15,
    PersistentSeeWrongMidis = 16,
    FrenzyMode = 17,
    LeaderboardShow = 18,
    LeaderboardShowMe = 19,
    LeaderboardShowRnxFriends = 20,
    UseProfileForAds = 21,
}
