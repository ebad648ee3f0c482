/*
 * Fetches the experiment assignments of the player, keeps them in memory for this run and writes
 * them to the preferences for later ones. At the start, FetchExperiments runs the fetch with its
 * tries, while UseStoredExperiments ends the same step without asking; both finish in EndStep,
 * which tells the listeners. Readers call GetOptimization, which looks in memory first and then in
 * the preferences.
 */
using System.Diagnostics.CodeAnalysis;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.QOM;
using Tqv.Core;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager.ShowPuzzleGridType;

namespace Tqv.Game.Managers;

/// <summary>The experiments that steer the game. What the servers said last is in force until they say something new,
/// also in the next run.</summary>
public sealed class QomManager(QOMServiceBase qomService, TqvGame game)
{
    public const string ExperimentNameKey = "experimentName";
    public const string VariantKey = "variant";
    public const string VariablesKey = "variables";
    public const string PayloadKey = "payload";

    public const QOMEnvironment QomEnvironment = QOMEnvironment.Production;

    /// <summary>The servers choose the names, and must not reach other preferences.</summary>
    private const string KeyPrefix = "experiment.";

    /// <summary>
    /// What this run has fetched, together with what GetOptimization has read back from the
    /// preferences. FetchWithTries also looks at it: when it holds anything, a failed fetch still
    /// counts as enough.
    /// </summary>
    private Dictionary<string, QOMAssignmentResult> sessionOptimizations = [];

    /// <summary>The step of the start that waits for the experiments, with all its tries.</summary>
    public void FetchExperiments() => game.Forget(FetchWithTries());

    /// <summary>Ends that step without the servers.</summary>
    public void UseStoredExperiments() => EndStep(isKnown: true);

    public Task<bool> FetchAllExperiments() => FetchExperiments([], null, true, true);

    /// <param name="overwrite">Whether those of this run that are not in the answer count no longer.</param>
    /// <returns>Whether the servers answered.</returns>
    public async Task<bool> FetchExperiments(
        IEnumerable<string> experiments, Dictionary<string, string>? attributes, bool includeGameWideExperiments,
        bool overwrite)
    {
        var result = await game.Await(qomService.Assignments(
            experiments, AddAttributes(attributes ?? []), null, QomEnvironment, includeGameWideExperiments, null, null,
            0, null));
        // No usable answer: memory and preferences stay as they were, and FetchWithTries sees a
        // failed try unless something is already held.
        if (!result.IsSuccessful || result.Assignments is null)
            return false;
        // Assignments that failed on their own are dropped here, so they neither replace a held
        // one nor reach the preferences.
        var taken = result.Assignments.Where(static each => each.Value.IsSuccessful).ToDictionary();
        // The servers answered but assigned nothing usable. That is a success, and even with
        // overwrite the held assignments stay.
        if (taken.Count == 0)
            return true;
        // Without overwrite the new ones are laid over the old. With A and B held and B and C
        // taken, the result is the old A, the new B and C. The old B has to be filtered out first,
        // because building a dictionary from pairs throws on a repeated key.
        sessionOptimizations = overwrite
            ? taken
            : new(sessionOptimizations.Where(each => !taken.ContainsKey(each.Key)).Concat(taken));
        foreach (var (name, assignment) in taken)
            SaveToPreferences(name, assignment);
        // Saved once, after the whole loop, rather than for each experiment.
        KeyValueStore.Preferences.Save();
        return true;
    }

    /// <summary>Null for an experiment that nobody has heard of.</summary>
    public QOMAssignmentResult? GetOptimization(string name)
    {
        // A name missing from memory is looked up in the preferences, and a hit is kept so that
        // the text is parsed only once in a run. A miss is not remembered; the next call looks
        // again.
        if (!sessionOptimizations.TryGetValue(name, out var assignment)
            && RestoreFromPreferences(name, out assignment))
            sessionOptimizations[name] = assignment;
        return assignment;
    }

    public static bool TryGetVariable(
        QOMAssignmentResult? result, string key, [NotNullWhen(true)] out string? value)
    {
        value = null;
        // The comparison with true also covers a null result and null Variables, where the call is
        // skipped and gives null. That skip is why value is set beforehand.
        if (result?.Variables?.TryGetValue(key, out value) == true)
            return true;
        Log<QomManager>.Error("QOMManager {0} {1}", result switch
        {
            null => $"QOMAssignmentResult was null! Key was {key}!",
            { Variables: null } => "QOMAssignmentResult.Variables was null!",
            { Variables.Count: 0 } => "QOMAssignmentResult.Variables was empty!",
            _ => $"{key} key not found!",
        }, result);
        return false;
    }

    public static void SaveToPreferences(string key, QOMAssignmentResult assignment) =>
        KeyValueStore.SetString(KeyPrefix + key, Json.Serialize(new Dictionary<string, object?>
        {
            [ExperimentNameKey] = assignment.Experiment,
            [VariantKey] = assignment.Variant,
            [VariablesKey] = assignment.Variables?.ToDictionary(
                static each => each.Key, static object? (each) => each.Value),
            [PayloadKey] = assignment.Payload,
        }) ?? "");

    /// <summary>What is damaged counts as absent.</summary>
    public static bool RestoreFromPreferences(string key, [NotNullWhen(true)] out QOMAssignmentResult? assignment)
    {
        // Undoes SaveToPreferences, though not exactly: absent names come back as empty text and
        // absent variables as an empty dictionary, while an absent payload stays null.
        assignment = null;
        // Nothing stored is the normal case for an unknown experiment, so it is not logged, unlike
        // damaged text below.
        if (KeyValueStore.GetString(KeyPrefix + key) is not { Length: > 0 } text)
            return false;
        if (Json.Deserialize(text) is not Dictionary<string, object?> json)
        {
            Log<QomManager>.Warn("What is stored of the experiment {0} is damaged.", key);
            return false;
        }
        var variables = json.GetValueOrDefault(VariablesKey) as Dictionary<string, object?> ?? [];
        assignment = new(
            json.GetValueOrDefault(ExperimentNameKey) as string ?? "",
            json.GetValueOrDefault(VariantKey) as string ?? "",
            variables.ToDictionary(static each => each.Key, static each => $"{each.Value}"),
            json.GetValueOrDefault(PayloadKey) as string);
        return true;
    }

    /// <summary>
    /// A try succeeds when the servers answer or when some assignment is already in memory. Its
    /// outcome, good or bad, goes to EndStep, so the step is closed either way.
    /// </summary>
    private async Task FetchWithTries() => EndStep(await game.GameLoadingManager.Try(
        GameLoadingStep.FetchOptimizations, async () => await FetchAllExperiments() || sessionOptimizations.Count > 0,
        game.Ended));

    /// <summary>
    /// The event is fired only when the experiments count as known, because its listeners read them
    /// at once, as PuzzlePrePlayPromptManager does. The culture is set in both cases.
    /// </summary>
    private void EndStep(bool isKnown)
    {
        game.GameLoadingManager.SetTaskCompleted(GameLoadingStep.FetchOptimizations, isKnown);
        if (isKnown)
            game.GameEventManager.FireEvent(GameEventManager.QomUserAssignmentCompleteEvent, true);
        BackendUser.SetCultureInfo(this);
    }

    /// <summary>
    /// Writes into the dictionary it is given and returns the same one, so attributes passed to
    /// FetchExperiments come out extended, and equal keys are replaced.
    /// </summary>
    private Dictionary<string, string> AddAttributes(Dictionary<string, string> attributes)
    {
        attributes["request.custom.app_version"] = Constants.GetVersionCode();
        if (game.DeviceInfo.OperatingSystemVersion is { } system)
        {
            attributes["request.custom.major_os_version"] = ConvertInvariant.ToString(system.Major);
            attributes["request.custom.minor_os_version"] = ConvertInvariant.ToString(system.Minor);
        }
        // The flags are sent as the text "True" or "False", read from the store at the time of
        // each request.
        foreach (var (name, key) in new[]
        {
            ("last_seewrong_state", SeeWrongHint.KeyOf(regular)),
            ("last_midi_seewrong_state", SeeWrongHint.KeyOf(midi)),
            ("last_mini_seewrong_state", SeeWrongHint.KeyOf(mini)),
            ("timed_reward_enabled", "TimedRewardEnabled"),
        })
            attributes[$"request.custom.{name}"] = $"{KeyValueStore.GetBool(key)}";
        return attributes;
    }
}
