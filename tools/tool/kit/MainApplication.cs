using Engine;

namespace Tools.Kit;

/// <summary>The ground on which services stand, as in the game but without its scene.</summary>
public static class MainApplication
{
    /// <param name="args">"--data DIR" among them names the folder with all that is stored, as for the game.</param>
    /// <param name="use">Answers the exit code.</param>
    public static int Run(string[] args, Func<Application, int> use)
    {
        var option = Array.IndexOf(args, "--data");
        using var folder = DataFolder.Open(option < 0 ? null : args.ElementAtOrDefault(option + 1));
        if (folder is null)
            return 1;
        using var application = new Application(folder, _ => { }).MakeMain();
        return use(application);
    }
}
