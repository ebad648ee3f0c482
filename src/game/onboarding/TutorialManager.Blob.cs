/*
 * Keeps the tutorial marks that belong to the account, in one dictionary from key to bool.
 * SaveTuotrialSeenToBlob sets a mark in memory and can start an upload, while SetTutorialStatBlob
 * merges in the server's marks. CheckAndMarkEngineUser, started by the constructor, waits for
 * user, session and blob before it may set IS_ENGINE_USER. Until the blob has come, HasProxySeen
 * knows only the marks set in this run.
 */
namespace Tqv.Game.Managers;

// What follows the account to other devices: the blob "tutorial". A key is set once and never taken back.
public partial class TutorialManager
{
    /// <summary>
    /// These strings are the keys inside the blob, so a changed one would no longer match the marks
    /// that accounts already have.
    /// </summary>
    public const string PROFILE_TUTORIAL = "profile_tutorial";
    public const string CALENDAR_TUTORIAL_ONE = "calendar_tutorial_one";
    public const string CALENDAR_TUTORIAL_TWO = "calendar_tutorial_two";
    public const string MIDI_CALENDAR_TUTORIAL = "midi_calendar_tutorial";
    public const string PUZZLE_PACK_TUTORIAL = "puzzle_pack_tutorial";
    public const string ADD_PUZZLE_PACK = "add_puzzle_pack_tutorial";
    public const string LEADERBOARD_TUTORIAL = "leaderboard_tutorial";
    public const string TODAY_PUZZLE_TUTORIAL = "today_puzzle_tutorial";
    public const string MIDI_TODAY_PUZZLE_TUTORIAL = "midi_today_puzzle_tutorial";
    public const string DISCOVER_FRIENDS_TUTORIAL = "discover_friend_tutorial";
    public const string CALENDAR_ARCHIVE_TUTORIAL = "calendar_archive_puzzle";
    public const string EARLY_QUEST_EVENT = "early_quest_event";
    public const string SKIP_TUTORIAL = "starter_puzzle_tutorial_skip";
    public const string EXIT_STARTER_PUZZLE = "starter_puzzle_exit";
    public const string IS_ENGINE_USER = "is_engine_user";
    public const string MIREL_CHALLENGE_TUTORIAL = "mirel_challenge_tutorial";
    public const string SOCIAL_TUTORIAL = "social_tutorial";
    public const string ADD_FRIEND_DISCOVER_FRIENDS_TUTORIAL = "add_friend_discover_friend_tutorial";

    /// <summary>
    /// A key listed here is in the blob as false from the start. One that isn't listed still reads
    /// as false and enters the blob only when it is set or the server sends it.
    /// </summary>
    private static readonly string[] Tutorial_Keys =
    [
        PROFILE_TUTORIAL, CALENDAR_TUTORIAL_ONE, CALENDAR_TUTORIAL_TWO, MIDI_CALENDAR_TUTORIAL, PUZZLE_PACK_TUTORIAL,
        ADD_PUZZLE_PACK, LEADERBOARD_TUTORIAL, TODAY_PUZZLE_TUTORIAL, MIDI_TODAY_PUZZLE_TUTORIAL,
        DISCOVER_FRIENDS_TUTORIAL, CALENDAR_ARCHIVE_TUTORIAL, EARLY_QUEST_EVENT, SKIP_TUTORIAL, EXIT_STARTER_PUZZLE,
        IS_ENGINE_USER, MIREL_CHALLENGE_TUTORIAL, SOCIAL_TUTORIAL, ADD_FRIEND_DISCOVER_FRIENDS_TUTORIAL,
    ];

    private readonly Dictionary<string, bool> tutorialBlobDict =
        Tutorial_Keys.ToDictionary(static key => key, static _ => false);

    public bool HasProxySeen(string key) => tutorialBlobDict.GetValueOrDefault(key);

    /// <summary>The account was made with this generation of the game.</summary>
    public bool IsEngineUser() => HasProxySeen(IS_ENGINE_USER);

    /// <param name="shouldSave">Without it the key goes out with the next save, as it does when this one fails.</param>
    public void SaveTuotrialSeenToBlob(string key, bool shouldSave)
    {
        // Set before the save starts, so HasProxySeen answers true at once, whatever becomes of
        // the upload.
        tutorialBlobDict[key] = true;
        if (shouldSave)
            game.Forget(game.UserDataSyncManager.SaveTutorial());
    }

    /// <summary>
    /// Hands out the dictionary itself and no copy, so a caller who changes it changes the marks.
    /// </summary>
    public Dictionary<string, bool> GetTutorialStatBlob() => tutorialBlobDict;

    /// <summary>The server's values win.</summary>
    public void SetTutorialStatBlob(IReadOnlyDictionary<string, bool> blob)
    {
        // This merges and doesn't replace: keys that the server leaves out keep their value, and
        // keys unknown here are added.
        foreach (var (key, seen) in blob)
            tutorialBlobDict[key] = seen;
    }

    /// <summary>Marks an account whose first session on the game server is this one.</summary>
    private async Task CheckAndMarkEngineUser()
    {
        // The blob has to be there first, or an account marked long ago would look unmarked. The
        // user has to be there because its install date is read below.
        var isLoaded = await game.Await(game.GameLoadingManager.WaitFor(
        [
            GameLoadingStep.BackendUserLoaded, GameLoadingStep.AcquiredRnxSession, GameLoadingStep.TutorialBlobLoaded,
        ]));
        var acquired = game.rnxSessionAcquiredTimeStamp;
        // An unset time stamp must be ruled out, since default minus the install date is far below
        // zero and would pass as less than five minutes. A session two minutes after the install
        // marks the account; one after exactly five minutes doesn't.
        if (isLoaded && !IsEngineUser() && acquired != default
            && acquired - game.BackendUser!.InstallDateUTC < TimeSpan.FromMinutes(5))
            SaveTuotrialSeenToBlob(IS_ENGINE_USER, shouldSave: true);
    }
}
