/*
 * Turns the text variables of an experiment into switches, numbers and variants for the tutorials.
 * LoadQomValues, called when the assignment of experiments is complete, sorts each text into flags
 * or numbers. The properties look their value up on each read, so a later load takes effect
 * without further steps. The variant fields are set apart from these, and SocialTutorialEnabled
 * comes from a second experiment, which is looked at only if the first one is there.
 */
using Norvo.Core.Util;

namespace Tqv.Game.Managers;

// What the experiment "TQV_Tutorial_Parameters" steers. Without it every tutorial is off.
public partial class TutorialManager
{
    /// <summary>
    /// Without an initializer this starts as FTUE_Variant1, the member with the value 0.
    /// </summary>
    public StarterPuzzleTutorialType starterPuzzleTutorialType;
    public HintUsagePromptVariant hintUsagePromptVariant = HintUsagePromptVariant.Type2;

    /// <summary>
    /// Entries are added or overwritten but not removed, so a variable missing from a later load
    /// keeps its earlier value.
    /// </summary>
    private readonly Dictionary<string, bool> flags = [];
    private readonly Dictionary<string, int> numbers = [];

    public enum StarterPuzzleTutorialType { FTUE_Variant1, FTUE_Variant2, FTUE_Variant3 }

    public enum HintUsagePromptVariant { Type1, Type2 }

    /// <summary>
    /// The names must match the experiment's variables exactly, case included. A switch sent as "1"
    /// is no bool: it lands in numbers, and the flag stays as it was.
    /// </summary>
    public bool TutorialEnabled => Flag("FtueEnabled");
    public bool StarterPuzzleTutorialEnabled => Flag("starter_puzzle_tutorial_enabled");
    public bool HomeTutorialEnabled => Flag("home_tutorial_enabled");
    public bool DiscoverFriendsTutorialEnabled => Flag("discover_friend_tutorial_enabled");
    /// <summary>
    /// Reads the same variable as the property above, so the two are on or off together.
    /// </summary>
    public bool AddFriendDiscoverFriendsTutorialEnabled => Flag("discover_friend_tutorial_enabled");
    public bool LeaderBoardTutorialEnabled => Flag("leader_board_tutorial_enabled");
    public bool CalendarTutorialEnabled => Flag("calendar_tutorial_enabled");
    public bool PuzzlePackTutorialEnabled => Flag("puzzle_pack_tutorial_enabled");
    public bool ProfileTutorialEnabled => Flag("profile_tutorial_enabled");
    public bool GameRevampOverlayEnabled => Flag("welcome_popup_enabled");
    public bool CanCloseMirelChallengeIntro => Flag("CloseMirelChallenegeIntro");

    /// <summary>
    /// The second argument counts only while no number has been read under that name. A 0 from the
    /// experiment is a value like others and doesn't bring back the 30.
    /// </summary>
    public int StarterPuzzleTutorialCellFillCount => Number("CellFillCount", 30);
    public int DiscoverFriendsTutorialSessionCount => Number("friend_ftue_min_session", 1);
    public int MinPuzzlesPlayForLeaderBoardTutorial => Number("min_leaderboard_ftue_puzzles", 1);
    public int MinCoinsForShopUseTutorial => Number("shop_toast_trigger_min_coins", 50);
    public int MinCoinsForWatchNEarnTutorial => Number("w2e_toast_trigger_min_coins", 500);
    public int ShopUseTutorialShowCountThreshold => Number("shop_toast_max_show_count", 5);
    public int W2ETutorialShowCountThreshold => Number("w2e_toast_max_show_count", 5);

    // Seconds
    public int TutorialAssistanceDuration => Number("FtueAssistanceTimeInterval", 0);
    public int ShopUseTutorialAssitanceDuration => Number("shop_toast_trigger_duration_in_seconds", 10);
    public int W2ETutorialAssitanceDuration => Number("w2e_toast_trigger_duration_in_seconds", 5);

    // Days
    public int StarterPuzzleCardShowDuration => Number("StarterPuzzleCardShowDuration", 15);
    public int ShopUseTutorialCoolDownTime => Number("shop_toast_cooldown_duration", 20);
    public int W2ETutorialCoolDownTime => Number("w2e_toast_cooldown_duration", 20);
    public int TutorialForMigartedUserDaysCount => Number("tutorial_migarted_user_days_count", 3);

    public bool SocialTutorialEnabled { get; private set; }

    /// <summary>
    /// FTUE_Variant2 has the value 1 and gives "ftue_type_2". The check is needed because
    /// Enum.TryParse also accepts numbers: a variant sent as "7" is stored as 7, names no member
    /// and gives "no_ftue".
    /// </summary>
    public string GetFTUETypeTrackerParameter() =>
        Enum.IsDefined(starterPuzzleTutorialType) ? $"ftue_type_{(int)starterPuzzleTutorialType + 1}" : "no_ftue";

    /// <summary>A switch or number that is missing or makes no sense stays as it was.</summary>
    public void LoadQomValues()
    {
        if (game.QomManager.GetOptimization("TQV_Tutorial_Parameters")?.Variables is not { } variables)
            return;
        // A text is tried as a bool first and then as a number: "true" goes to flags, "30" to
        // numbers, and "Type1" to neither.
        foreach (var (name, text) in variables)
            if (bool.TryParse(text, out var flag))
                flags[name] = flag;
            else if (StringUtil.TryParseInvariant(text, out int number))
                numbers[name] = number;

        // A missing or empty text leaves the variant alone, while one that can't be parsed sets it
        // back to FTUE_Variant1.
        if (variables.TryGetValue("StarterPuzzleFtueVariant", out var variant) && variant.Length > 0)
            starterPuzzleTutorialType = Enum.TryParse(variant, out StarterPuzzleTutorialType type) ? type : default;
        // Empty text isn't exempt here: like an unknown name it gives default, which is Type1 and
        // not the Type2 of the field's initializer. Only a missing variable keeps the old value.
        if (variables.TryGetValue("hint_usage_popup_type", out var prompt))
            hintUsagePromptVariant = Enum.TryParse(prompt, out HintUsagePromptVariant layout) ? layout : default;
        if (game.QomManager.GetOptimization("DVK_IncentivizedInvite")?.Variables is { } invite
            && bool.TryParse(invite.GetValueOrDefault("Enabled"), out var isOn))
            SocialTutorialEnabled = isOn;
    }

    private bool Flag(string variable) => flags.GetValueOrDefault(variable);

    private int Number(string variable, int otherwise) => numbers.GetValueOrDefault(variable, otherwise);
}
