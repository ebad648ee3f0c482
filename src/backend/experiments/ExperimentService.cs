using System.Text.Json;
using System.Text.Json.Nodes;
using LocalBackend.Identity;
using LocalBackend.Requests;

namespace LocalBackend.Experiments;

/// <summary>Steers the game by what stands in a file of the project, and in one of this machine that is laid over it.
/// </summary>
internal sealed class ExperimentService(string projectFile, string localFile, Action<string> log) : IService
{
    private const string Unknown = "EXPERIMENT_DOES_NOT_EXIST";

    private readonly ExperimentFile[] files = [new(projectFile, log), new(localFile, log) { TextIfMissing = "{}" }];

    public string Name => "experiments";

    public void Map(Routes routes)
    {
        routes.ForPlayer("POST", "optimize/v3/assignments", Assign);
        routes.ForPlayer("POST", "optimize/v3/events", AnswerEvents);
    }

    private Answer Assign(Request request, Player player)
    {
        var experiments = FindExperiments();
        var names = request.Fields.GetObjects("assignments").Select(each => each.GetText("experiment"));
        if (request.Fields.GetFlag("includeGamewideExperiments"))
            names = names.Concat(experiments.Keys);
        return List(names.Distinct().Select(name => experiments.TryGetValue(name, out var found)
            ? Describe(name, found)
            : new JsonObject
            {
                ["experiment"] = name,
                ["error"] = new JsonObject { ["code"] = Unknown, ["message"] = "There is no such experiment." },
            }));
    }

    /// <summary>Nobody reads what is reported here, so nothing is kept.</summary>
    private Answer AnswerEvents(Request request, Player player)
    {
        var experiments = FindExperiments();
        return List(request.Fields.GetObjects("events").Select(each => each.GetText("experiment")).Select(name =>
            experiments.ContainsKey(name)
                ? new JsonObject { ["experiment"] = name, ["success"] = true }
                : new JsonObject { ["experiment"] = name, ["success"] = false, ["error"] = Unknown }));
    }

    private Dictionary<string, Experiment> FindExperiments()
    {
        var all = new Dictionary<string, Experiment>();
        foreach (var file in files)
            foreach (var (name, experiment) in file.ReadOrRefuse())
                all[name] = experiment;
        return all;
    }

    private static Answer List(IEnumerable<JsonObject> data) => Answer.Data(new JsonArray([.. data]));

    private static JsonObject Describe(string name, Experiment experiment)
    {
        var variables = new JsonObject();
        if (!experiment.Off)
            foreach (var (variable, value) in experiment.Variables)
                variables[variable] = ToText(value);
        return new JsonObject
        {
            ["experiment"] = name,
            ["variant"] = experiment.Off ? "off" : experiment.Variant,
            ["variables"] = variables,
        };
    }

    /// <summary>All values are texts on the wire; some of them hold JSON.</summary>
    private static string ToText(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => value.GetString()!,
        JsonValueKind.True => "True",
        JsonValueKind.False => "False",
        _ => JsonSerializer.Serialize(value, ExperimentJson.Default.JsonElement),
    };
}
