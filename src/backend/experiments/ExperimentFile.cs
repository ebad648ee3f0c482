using System.Text.Json;
using LocalBackend.Data;

namespace LocalBackend.Experiments;

internal sealed class ExperimentFile(string path, Action<string> log)
    : EditedFile<Dictionary<string, Experiment>>(path, "experiments", Parse, log)
{
    private static Dictionary<string, Experiment> Parse(string text)
    {
        var found = JsonSerializer.Deserialize(text, ExperimentJson.Default.DictionaryStringExperiment) ?? [];
        CheckNames(found.Keys);
        foreach (var (name, experiment) in found)
        {
            if (experiment is null or { Variant: "" }
                || experiment.Variables.Values.Any(value => value.ValueKind == JsonValueKind.Null))
                throw new JsonException($"Something in \"{name}\" is empty.");
            CheckNames(experiment.Variables.Keys);
        }
        return found;
    }

    /// <summary>The form alone allows names that differ in their case.</summary>
    private static void CheckNames(IEnumerable<string> names)
    {
        var known = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        if (names.FirstOrDefault(name => !known.Add(name)) is { } twice)
            throw new JsonException($"\"{twice}\" stands there twice.");
    }
}
