/*
 * Holds the midi settings that an experiment can override, and answers questions about locks and
 * new users from them. The constructor subscribes to the user assignment event, whose handler
 * reads IsQomLoaded and so triggers the one load that copies the variables into the public fields.
 * Until then, or without the experiment, the fields keep their initial values. The lock checks
 * combine the loaded gating type with the state of today's regular puzzle.
 */
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>What the experiments say about the midi, and about the streak that came with it.</summary>
public sealed class MidiHelper
{
    /// <summary>What stays locked until the day's regular puzzle is solved.</summary>
    public enum GatingType { PuzzleGating = 0, StreakGating = 1, NoGating = 2 }

    public const string StreakInfoAnimationDate = "StreakInfoAnimationDate";

    public bool ShowMidiArchive;
    public GatingType MidiGatingType = GatingType.NoGating;
    public int LetterBlastCountForMidis = 7;
    public bool StreakCoins;
    public int ThemedStreakMultiplier = 1;
    public int MiniStreakMultiplier = 1;
    public int MidiStreakMultiplier = 1;
    public bool showBannerOnGameBoard;
    public DateTime FeatureActivationDate;

    private readonly TqvGame game;
    /// <summary>
    /// Null means not yet tried. False is remembered like true, so a read before the experiment is
    /// available also settles the answer and no later event loads it.
    /// </summary>
    private bool? isLoaded;

    public MidiHelper(TqvGame game)
    {
        this.game = game;
        game.GameEventManager.RegisterEventHandler(GameEventManager.QomUserAssignmentCompleteEvent, LoadQOM);
    }

    /// <summary>The first answer holds for the whole run.</summary>
    public bool IsQomLoaded => isLoaded ??= LoadMidiHelperQOM();

    /// <summary>
    /// Without a streak blob the comparison is null == false, which is false, so nothing counts as
    /// locked.
    /// </summary>
    private bool IsRegularPuzzleOpen => game.StreakManager.GetStreakBlob()?.IsThemedPuzzleSolvedForToday() == false;

    public void LoadQOM(string eventId, object[]? data) => _ = IsQomLoaded;

    public bool IsMidiTodayPuzzleLocked() => MidiGatingType == GatingType.PuzzleGating && IsRegularPuzzleOpen;

    public bool IsStreakSectionLocked() => MidiGatingType == GatingType.StreakGating && IsRegularPuzzleOpen;

    /// <summary>The player has never known the game without midis.</summary>
    public bool IsNewUserForThisFeature() =>
        FeatureActivationDate != default && FeatureActivationDate < game.BackendUser?.InstallDateUTC;

    /// <summary>
    /// The switch binds tighter than the plus, so only the ending is chosen: 7 gives
    /// "letter_blast_seven_letter". LetterBlastNames uses the result for all its midi names.
    /// </summary>
    public string GetLetterBlastStringForMidis() => "letter_blast_" + LetterBlastCountForMidis switch
    {
        6 => "six_letter",
        7 => "seven_letter",
        8 => "eight_letter",
        _ => "",
    };

    private bool LoadMidiHelperQOM()
    {
        if (game.QomManager.GetOptimization("TQV_MidiHelper_Config")?.Variables is not { } variables)
            return false;
        ShowMidiArchive = Flag("show_midi_archive_puzzles");
        if (variables.TryGetValue("midi_gating_type", out var gating))
            _ = Enum.TryParse(gating, out MidiGatingType);
        // A blast without letters would be paid for nothing.
        if (Number("letter_blast_quantity", 0) is > 0 and var letters)
            LetterBlastCountForMidis = letters;
        StreakCoins = Flag("streak_coins");
        ThemedStreakMultiplier = Number("themed_streak_multiplier", ThemedStreakMultiplier);
        MiniStreakMultiplier = Number("mini_streak_multiplier", MiniStreakMultiplier);
        MidiStreakMultiplier = Number("midi_streak_multiplier", MidiStreakMultiplier);
        showBannerOnGameBoard = Flag("show_banner_on_gameboard");
        // A missing date still counts as loaded. A date that is present must be readable, else the
        // result is false, though the fields set above keep their new values.
        if (!variables.TryGetValue("feature_date", out var date))
            return true;
        FeatureActivationDate = TimeUtils.TimeFromString(date) ?? default;
        return FeatureActivationDate != default;

        bool Flag(string name) => StringUtil.ParseBool(variables.GetValueOrDefault(name), false);

        // Only a missing variable yields the absent value. That is why the letter quantity passes
        // 0: it then fails the test for more than 0, and the count stays at 7.
        int Number(string name, int absent) =>
            variables.TryGetValue(name, out var text) ? StringUtil.ParseInt(text, 0) : absent;
    }
}
