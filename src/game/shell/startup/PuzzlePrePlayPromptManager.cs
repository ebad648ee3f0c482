/*
 * Keeps the switch and the threshold for the explaining card, which an experiment may change, and
 * the count of showings, which lives in the key-value store. The constructor registers for the
 * event that QomManager fires once the experiments are known, and each such event reads the two
 * values anew. Until a usable value arrives the card is off and the threshold is zero.
 */
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>How often a player sees the card that explains a puzzle before it opens.</summary>
public sealed class PuzzlePrePlayPromptManager
{
    public const string TUTORIAL_COUNT = "tutorial_count";

    private readonly QomManager qomManager;

    public PuzzlePrePlayPromptManager(QomManager qomManager, GameEventManager events)
    {
        this.qomManager = qomManager;
        events.RegisterEventHandler(GameEventManager.QomUserAssignmentCompleteEvent, LoadQOMEvent);
    }

    public bool TutorialEnabled { get; set; }

    public int TutorialCountThreshold { get; set; }

    /// <summary>How often he has seen it.</summary>
    public int CurrentTutorialCount
    {
        get => KeyValueStore.GetInt(TUTORIAL_COUNT);
        set => KeyValueStore.SetInt(TUTORIAL_COUNT, value);
    }

    public void LoadQOMEvent(string eventId, object[]? data) => LoadQOM();

    /// <summary>A value that makes no sense leaves the old one in force.</summary>
    public void LoadQOM()
    {
        // Without the experiment, or without its variables, both properties keep what they have.
        if (qomManager.GetOptimization("TQV_Puzzle_PrePlay_Prompt")?.Variables is not { } variables)
            return;
        // An "enabled" of "true" or "False" is taken; "yes" can't be parsed, so it is logged and
        // the old value stays.
        if (variables.TryGetValue("enabled", out var enabled))
            TutorialEnabled = bool.TryParse(enabled, out var isOn) ? isOn : Keep(TutorialEnabled, enabled);
        if (variables.TryGetValue("tutorialCount", out var count))
            TutorialCountThreshold = StringUtil.TryParseInvariant(count, out int most)
                ? most
                : Keep(TutorialCountThreshold, count);
    }

    private static T Keep<T>(T old, string text)
    {
        Log<PuzzlePrePlayPromptManager>.Warn("\"{0}\" makes no sense; {1} stays.", text, old);
        return old;
    }
}
