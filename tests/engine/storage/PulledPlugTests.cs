using System.Runtime.CompilerServices;

namespace Engine.Tests;

/// <summary>Kills a program in the midst of writing: everything that it had reported as stored is there.</summary>
public sealed class PulledPlugTests
{
    private const string FolderToFill = "VELLORAN_FOLDER_TO_FILL";

    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    [InlineData(40)]
    public void NothingStoredIsLost(int writes)
    {
        using var place = new TestFolder();
        var stored = KilledProgram.Run(FolderToFill, place.Path, writes);

        using var folder = place.Open();
        using var preferences = new Preferences(folder);
        Assert.Contains(preferences.GetString("text"), new[] { Text(stored), Text(stored + 1) });
        Assert.Empty(place.Said);
    }

    /// <summary>The writer is this very program, started with the name of a folder: it never gets to its tests, and
    /// would end by itself if nobody killed it.</summary>
    [ModuleInitializer]
    internal static void WriteUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(FolderToFill) is not { } path)
            return;
        var preferences = new Preferences(DataFolder.Open(path));
        for (var number = 1; number < 1000; number++)
        {
            preferences.SetString("text", Text(number));
            preferences.Flush();
            Console.WriteLine(number);
        }
        Environment.Exit(1);
    }

    private static string Text(int number) => number + new string('-', number * 997 % 50_000);
}
