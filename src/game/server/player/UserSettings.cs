/*
 * Keeps the player's settings in memory, as an array of switches plus one colour, and moves them
 * to and from the key-value store as text. Property setters go through Set and Change, which raise
 * SettingChanged, whereas Initialize, TrySetText and the data transfer write the fields directly
 * and raise nothing. Setters don't store anything, so a change is lost at the end of the run
 * unless Persist follows. The name of each SettingKey member doubles as its storage key, so
 * renaming one cuts it off from the value already stored.
 */
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Tqv.SQLite;
using Tqv.Utility;
using Key = Tqv.Game.Managers.SettingKey;

namespace Tqv.Game.Managers;

/// <summary>How the player wants the game to be. A change holds at once, and beyond this run once it is
/// <see cref="Persist"/>ed. New ones are those that nobody has changed.</summary>
public sealed class UserSettings
{
    public const GridSelectionColorName DefaultGridSelectionColor = GridSelectionColorName.Blue;

    /// <summary>The row of the player's database that names the puzzle which was saved last.</summary>
    public const string LastPuzzleIDKey = "LastPuzzleID";

    /// <summary>
    /// These two keys hold no settings but mark a finished move, with the text "True".
    /// </summary>
    private const string DatabaseMoveKey = "UserSettingsDBTransfer";
    private const string SeeWrongMoveKey = "UserSettingsSeeWrongTransfer";

    /// <summary>Whoever came less long ago has no settings of an older version.</summary>
    private const int NewForDays = 3;

    private static readonly Key[] Keys = Enum.GetValues<Key>();

    /// <summary>
    /// The three switches that take over the value of the single PersistentSeeWrong.
    /// </summary>
    private static readonly Key[] SeeWrongBySize =
        [Key.PersistentSeeWrongThemed, Key.PersistentSeeWrongMinis, Key.PersistentSeeWrongMidis];

    /// <summary>
    /// A switch is found at the numeric value of its key, so the enum values must run from 0
    /// without gaps. GridSelectionColor has a slot here too, but its value lives in the colour
    /// field. All switches start as on, except GameCenterPostProgress.
    /// </summary>
    private readonly bool[] switches = Array.ConvertAll(Keys, static key => key != Key.GameCenterPostProgress);
    private GridSelectionColorName color = DefaultGridSelectionColor;

    /// <summary>
    /// Static, with a null sender: handlers learn which key changed, but not on which instance.
    /// Subscribers stay referenced until they unsubscribe.
    /// </summary>
    public static event EventHandler<SettingChangedEventArgs>? SettingChanged;

    /// <summary>The cursor skips full entries.</summary>
    public bool SkipCompletedEntries
    {
        get => Is(Key.SkipCompletedEntries);
        set => Set(Key.SkipCompletedEntries, value);
    }

    /// <summary>The cursor skips filled squares within an entry.</summary>
    public bool SkipCompletedCells { get => Is(Key.SkipCompletedCells); set => Set(Key.SkipCompletedCells, value); }

    /// <summary>The cursor goes on to the next entry when one is full.</summary>
    public bool AutoAdvanceEntry { get => Is(Key.AutoAdvanceEntry); set => Set(Key.AutoAdvanceEntry, value); }

    public bool ShowTimer { get => Is(Key.ShowTimer); set => Set(Key.ShowTimer, value); }

    public bool KeyboardSounds { get => Is(Key.KeyboardSounds); set => Set(Key.KeyboardSounds, value); }

    public bool GameSounds { get => Is(Key.GameSounds); set => Set(Key.GameSounds, value); }

    public bool ShowBothClues { get => Is(Key.ShowBothClues); set => Set(Key.ShowBothClues, value); }

    public bool GameCenterPostProgress
    {
        get => Is(Key.GameCenterPostProgress);
        set => Set(Key.GameCenterPostProgress, value);
    }

    public bool DailyPuzzleNotification
    {
        get => Is(Key.DailyPuzzleNotification);
        set => Set(Key.DailyPuzzleNotification, value);
    }

    public bool OtherNotifications { get => Is(Key.OtherNotifications); set => Set(Key.OtherNotifications, value); }

    public bool ChatNotifications { get => Is(Key.ChatNotifications); set => Set(Key.ChatNotifications, value); }

    public bool SocialNotifications { get => Is(Key.SocialNotification); set => Set(Key.SocialNotification, value); }

    public bool PersistentSeeWrongThemed
    {
        get => Is(Key.PersistentSeeWrongThemed);
        set => Set(Key.PersistentSeeWrongThemed, value);
    }

    public bool PersistentSeeWrongMinis
    {
        get => Is(Key.PersistentSeeWrongMinis);
        set => Set(Key.PersistentSeeWrongMinis, value);
    }

    public bool PersistentSeeWrongMidis
    {
        get => Is(Key.PersistentSeeWrongMidis);
        set => Set(Key.PersistentSeeWrongMidis, value);
    }

    public bool FrenzyMode { get => Is(Key.FrenzyMode); set => Set(Key.FrenzyMode, value); }

    public bool LeaderboardShow { get => Is(Key.LeaderboardShow); set => Set(Key.LeaderboardShow, value); }

    public bool LeaderboardShowMe { get => Is(Key.LeaderboardShowMe); set => Set(Key.LeaderboardShowMe, value); }

    public bool LeaderboardShowRnxFriends
    {
        get => Is(Key.LeaderboardShowRnxFriends);
        set => Set(Key.LeaderboardShowRnxFriends, value);
    }

    public bool UseProfileForAds { get => Is(Key.UseProfileForAds); set => Set(Key.UseProfileForAds, value); }

    public GridSelectionColorName GridSelectionColor
    {
        get => color;
        set => Change(Key.GridSelectionColor, ref color, value);
    }

    /// <summary>Takes what is stored.</summary>
    public void Initialize()
    {
        // A stored text that doesn't parse is passed over, so that setting keeps the value it had,
        // which on a new instance is the default.
        foreach (var key in Keys)
            TrySetText(key, KeyValueStore.GetString(key.ToString()));
    }

    public void Persist()
    {
        foreach (var key in Keys)
            Store(key);
    }

    /// <summary>A setting as it is stored: "True", "False" or the name of a colour.</summary>
    public string GetText(SettingKey key) => key == Key.GridSelectionColor ? color.ToString() : Is(key).ToString();

    /// <summary>Tells nobody. False for a text that is no value of this setting; then nothing changes.</summary>
    public bool TrySetText(SettingKey key, string? text)
    {
        // The two kinds of setting accept text differently: "true" works for a switch, but a
        // colour must match its name exactly, so "blue" is refused. The IsDefined check also keeps
        // out numeric texts such as "1", which Enum.Parse alone would accept.
        if (key != Key.GridSelectionColor && bool.TryParse(text, out var isOn))
            switches[(int)key] = isOn;
        else if (key == Key.GridSelectionColor && Enum.IsDefined(typeof(GridSelectionColorName), text ?? ""))
            color = Enum.Parse<GridSelectionColorName>(text!);
        else
            return false;
        return true;
    }

    /// <summary>Brings over, once, what older versions kept in the player's database, and their one setting for See
    /// Wrong.</summary>
    public void DataTransferFromDBToPlayerPrefs(DateTime installDateUtc, SettingDatabase database)
    {
        // Days counts whole days only: 2 days and 23 hours gives 2 and counts as new, exactly 3
        // days does not. For a new player both marks are set here, which turns the two moves below
        // into no-ops.
        if ((TimeUtil.CurrentDateTime() - installDateUtc).Days < NewForDays)
        {
            KeyValueStore.SetString(DatabaseMoveKey, bool.TrueString);
            KeyValueStore.SetString(SeeWrongMoveKey, bool.TrueString);
            Log<UserSettings>.Info("New User : UserSettings DB transfer not needed");
        }
        // This move must come before the next one, which copies the PersistentSeeWrong that may
        // only now be read from the database. In the other order the old value would be copied,
        // and the mark would prevent a second try.
        Once(DatabaseMoveKey, () =>
        {
            // The three switches by size are left out, so that no database row can overwrite them;
            // the second move fills them. A row without a usable text leaves the current value in
            // place.
            foreach (var key in Keys.Except(SeeWrongBySize))
                TrySetText(key, database.LoadSetting(key.ToString()));
            Persist();
            Log<UserSettings>.Info(
                "UserSettings DB transfer successful, Persistent See Wrong : {0}", Is(Key.PersistentSeeWrong));
        });
        Once(SeeWrongMoveKey, () =>
        {
            var isOn = Is(Key.PersistentSeeWrong);
            // Written straight to the array, so no SettingChanged is raised, and stored one by one
            // because Persist has already run or is not called at all here.
            foreach (var key in SeeWrongBySize)
            {
                switches[(int)key] = isOn;
                Store(key);
            }
            Log<UserSettings>.Info(
                "UserSettings SeeWrong transfer successful, Persistent See Wrong Themed : {0}", isOn);
            Log<UserSettings>.Info("UserSettings SeeWrong transfer successful, Persistent See Wrong Minis: {0}", isOn);
        });
    }

    private static void Once(string doneKey, Action move)
    {
        if (KeyValueStore.GetString(doneKey) == bool.TrueString)
            return;
        // The mark is set only after the move has returned. If the move throws, it is tried again
        // at the next call, so it must bear being repeated.
        move();
        KeyValueStore.SetString(doneKey, bool.TrueString);
    }

    /// <summary>
    /// Takes the setting by reference, so one method serves both the array slots and the colour
    /// field. Setting an equal value raises nothing.
    /// </summary>
    private static void Change<T>(Key key, ref T setting, T value) where T : struct
    {
        if (setting.Equals(value))
            return;
        // Assigned before the event is raised, so that handlers which read the setting already see
        // the new value.
        setting = value;
        SettingChanged?.Invoke(null, new(key));
    }

    private bool Is(Key key) => switches[(int)key];

    private void Set(Key key, bool value) => Change(key, ref switches[(int)key], value);

    private void Store(Key key) => KeyValueStore.SetString(key.ToString(), GetText(key));
}
