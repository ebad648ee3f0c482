using Engine.Tests;
using Tqv.Game.Managers;

namespace Tqv.Tests;

/// <summary>What tests tell the back end of a <see cref="RunningGame"/> and read there, also between two runs.
/// </summary>
internal static class TestServers
{
    /// <summary>As if the servers had said so in an earlier run; for a game that is running.</summary>
    public static void StoreExperiment(string name, params (string, string)[] variables) =>
        QomManager.SaveToPreferences(name, new(name, "on", variables.ToDictionary(), null));

    /// <param name="variables">A JSON object.</param>
    public static void SetExperiment(this TestFolder place, string name, string variables) =>
        place.SetExperiments($$"""{"{{name}}": {"variables": {{variables}} } }""");

    public static void SetExperiments(this TestFolder place, string json)
    {
        Directory.CreateDirectory(place.File("backend"));
        File.WriteAllText(place.File("backend/experiments.json"), json);
    }

    public static int CountRequests(this TestFolder place, string endOfPath) =>
        File.ReadLines(place.File("backend/requests.log")).Count(line => line.Split(' ')[2].EndsWith(endOfPath));
}
