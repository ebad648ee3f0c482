using System.Text.Json;
using System.Threading;

namespace LocalBackend.Experiments;

/// <summary>A file that developers edit while the game runs.</summary>
/// <param name="isOptional">Whether it is no fault if there is none.</param>
internal sealed class ExperimentFile(string path, bool isOptional, Action<string> log)
{
    private readonly Lock reading = new();
    private Dictionary<string, Experiment>? experiments;
    private string? trouble;

    /// <summary>The experiments as they stand there now or, if the file can't be read, as they last did; null if it
    /// never could be read.</summary>
    public Dictionary<string, Experiment>? Read()
    {
        lock (reading)
        {
            string? newTrouble = null;
            try
            {
                experiments = isOptional && !File.Exists(path) ? [] : Parse(File.ReadAllText(path));
            }
            catch (JsonException e)
            {
                // The message ends with a place that is counted from 0.
                var place = e.LineNumber is { } line ? $", line {line + 1}" : "";
                newTrouble = $"{path}{place}: {e.Message.Split([" Path: ", " LineNumber: "], default)[0]}";
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                newTrouble = e.Message;
            }
            if (newTrouble is not null && newTrouble != trouble)
                log($"The experiments can't be read, so nothing changes: {newTrouble}");
            trouble = newTrouble;
            return experiments;
        }
    }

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
