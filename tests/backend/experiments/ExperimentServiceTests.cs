/*
 * Tests how experiments are read from hand-edited files and assigned to the game. The constructor
 * puts a good file in place before each case; Ask requests assignments and turns each into a line
 * of name, variant or error code, and variables. Tests then rewrite the files under the running
 * server and ask again, to see that good edits count and bad ones don't.
 */
using System.Text.Json.Nodes;
using LocalBackend.Experiments;

namespace LocalBackend.Tests.Experiments;

public sealed class ExperimentServiceTests : IDisposable
{
    /// <summary>
    /// The comments and trailing commas are deliberate, as the reader must accept them in files
    /// written by hand.
    /// </summary>
    private const string Project =
        """
        {
          // In minutes.
          "Goals": {"variables": {"three": 1.50, "strict": true, "levels": {"a": [1, 2,], /* new */ "b": "x"}}},
          "Terms": {"variant": "holdout"},
        }
        """;

    /// <summary>
    /// An experiment without a variant of its own is "on". The 1.50 keeps its zero, and the capital
    /// in True and the unspaced levels show that the variables come as text and not as JSON values.
    /// </summary>
    private const string Goals = """Goals on three=1.50 strict=True levels={"a":[1,2],"b":"x"}""";
    private const string Terms = "Terms holdout";

    private readonly TestBackend backend = new();

    public ExperimentServiceTests() => File.WriteAllText(backend.ExperimentsFile, Project);

    public void Dispose() => backend.Dispose();

    [Fact]
    public async Task Every_experiment_that_is_asked_for_comes_once()
    {
        // Answers keep the order of the questions, the repeated name is dropped and an unknown one
        // gets an error code. When everything is wanted, those asked for come first and the rest
        // follow.
        Assert.Equal([Goals, "New EXPERIMENT_DOES_NOT_EXIST"], await Ask(["Goals", "New", "Goals"]));
        Assert.Equal([Terms, Goals], await Ask(["Terms"], everything: true));

        var events = await backend.Post(
            "optimize/v3/events", """{"events":[{"experiment":"Goals"},{"experiment":"New"}]}""");
        Assert.Equal(
            ["Goals true ", "New false EXPERIMENT_DOES_NOT_EXIST"],
            events.Answer["data"]!.AsArray().Select(each =>
                $"{each!["experiment"]} {each["success"]} {each["error"]}"));
    }

    [Fact]
    public async Task An_edit_counts_at_once()
    {
        // Being off outweighs the variables, which are not sent.
        File.WriteAllText(backend.ExperimentsFile, """{"Goals": {"off": true, "variables": {"three": 1}}}""");
        Assert.Equal(["Goals off"], await Ask(["Goals"]));

        // A second file in the server's own folder adds to the first: Goals is still off and Terms
        // now comes from here.
        File.WriteAllText(
            Path.Combine(backend.Folder, "backend", "experiments.json"), """{"Terms": {"variables": {"id": "7"}}}""");
        Assert.Equal(["Goals off", "Terms on id=7"], await Ask([], everything: true));
    }

    [Theory]
    [InlineData("{\n\"Goals\": {}\n\"Terms\": {}}", "line 3")]
    [InlineData("{\n\"Goals\": {\"varables\": {}}}", "line 2")]
    [InlineData("{\"Goals\": {},\n\"Goals\": {}}", "line 2")]
    [InlineData("""{"Goals": {}, "goals": {}}""", "goals")]
    [InlineData("""{"Goals": {"variables": {"Three": 1, "three": 1}}}""", "three")]
    [InlineData("""{"Goals": {"variant": ""}}""", "Goals")]
    [InlineData("""{"Goals": {"variables": {"three": null}}}""", "Goals")]
    [InlineData("", "line 1")]
    public async Task A_mistake_changes_nothing_and_is_named_once(string text, string place)
    {
        // No request has read the good file yet, so there is nothing to fall back on and the
        // answer is 503.
        File.WriteAllText(backend.ExperimentsFile, text);
        var refused = await backend.Post("optimize/v3/assignments", """{"assignments":[]}""");
        Assert.Equal((503, "pbr.upstream.unavailable"), (refused.Status, refused.Category));
        File.WriteAllText(backend.ExperimentsFile, Project);
        // This request makes the server read the good file, which the second half of the test
        // relies on.
        Assert.Equal([Goals], await Ask(["Goals"]));

        backend.Log.Clear();
        File.WriteAllText(backend.ExperimentsFile, text);
        // With a good reading behind it the server keeps answering from that, and two requests
        // over the same bad file log one line.
        for (var time = 0; time < 2; time++)
            Assert.Equal([Goals], await Ask(["Goals"]));
        Assert.Contains(place, Assert.Single(backend.Log));
    }

    [Fact]
    public void The_projects_own_file_can_be_read()
    {
        // Assert.Fail takes the place of the log, so any complaint about the file fails the test.
        var file = new ExperimentFile(Path.Combine(TestBackend.ProjectRules, "experiments.json"), Assert.Fail);
        Assert.Equal("holdout", file.Read()!["TQV_TOS_VERSION"].Variant);
    }

    private async Task<IEnumerable<string>> Ask(string[] names, bool everything = false)
    {
        var body = new JsonObject
        {
            ["assignments"] = new JsonArray([.. names.Select(name => new JsonObject { ["experiment"] = name })]),
            ["includeGamewideExperiments"] = everything,
        };
        var reply = await backend.Post("optimize/v3/assignments", body.ToJsonString());
        // An assignment without a variant must have an error, whose code takes its place. Missing
        // variables count as an empty list.
        return reply.Answer["data"]!.AsArray().Select(each => string.Join(' ', [
            each!["experiment"]!,
            each["variant"] ?? each["error"]!["code"]!,
            .. (each["variables"]?.AsObject() ?? []).Select(variable => $"{variable.Key}={variable.Value}"),
        ]));
    }
}
