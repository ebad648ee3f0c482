using Tqv.Core;
using Tqv.SQLite;

namespace Tqv.Game.Managers;

/// <summary>Knows which tutorials the player has seen, which are switched on, and whether one is on the screen.
/// </summary>
public sealed partial class TutorialManager
{
    public const string HasSeenPrefix = "TutorialHasSeen_";
    public const string TodayPuzzleExit = "today_puzzle_exit";

    /// <summary>Whoever shows a tutorial sets it, and whoever ends one clears it.</summary>
    public bool IsAnyTutorialActive;

    public bool IsRewardPopUpGrantInProgress;

    private readonly TqvGame game;

    public TutorialManager(TqvGame game)
    {
        this.game = game;
        game.Features.IsTutorialRunning = () => IsAnyTutorialActive;
        game.GameEventManager.RegisterEventHandler(
            GameEventManager.QomUserAssignmentCompleteEvent, (_, _) => LoadQomValues());
        game.GameEventManager.RegisterEventHandler(
            GameEventManager.RnxSessionAcquiredEvent, (_, _) => game.UserDataSyncManager.RetrieveTutorialBlobData());
        game.Forget(CheckAndMarkEngineUser());
    }

    private SettingDatabase Settings => game.LocalDatabaseManger.SettingDatabase;

    /// <summary>On this device; what follows the account is <see cref="HasProxySeen"/>.</summary>
    public bool HasSeen(TutorialId id) => IsSet(HasSeenPrefix + id);

    public void SetHasSeen(TutorialId id, bool seen) => Settings.SaveSetting(HasSeenPrefix + id, seen.ToString());

    public bool HasExitedTodayPuzzle() => IsSet(TodayPuzzleExit);

    // later: StarterPuzzle brings the rules for its card and pop-up, and those for players of the earlier game

    private bool IsSet(string key) => bool.TryParse(Settings.LoadSetting(key), out var isSet) && isSet;
}
