using System.Runtime.CompilerServices;
using LocalBackend.Requests;

namespace LocalBackend;

/// <param name="DataFolder">All that the back end keeps lies in the folder <c>backend</c> below it.</param>
/// <param name="ContentFolder">What comes with the program; it is only read.</param>
public sealed record BackendSettings(string DataFolder, string ContentFolder)
{
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public FaultRules Faults { get; init; } = FaultRules.None;

    /// <summary>Holds experiments, catalogue and configuration. Developers edit them while the game runs: where there
    /// is the project, it is the project's own folder and not the copy in a build.</summary>
    public string RulesFolder { get; init; } = FindRules(ContentFolder);

    /// <summary>0 stands for any free one.</summary>
    public int Port { get; init; }

    /// <summary>How long a player's token counts. The game warns a day before the end.</summary>
    public TimeSpan SessionLength { get; init; } = TimeSpan.FromDays(30);

    /// <summary>Gets a sentence for everything that an operator should know, on any thread.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    private static string FindRules(string contentFolder, [CallerFilePath] string thisFile = "")
    {
        var original = Path.GetFullPath("../../../content/backend", thisFile);
        return Directory.Exists(original) ? original : Path.Combine(contentFolder, "backend");
    }
}
