using Engine;
using Norvo.Core;

namespace Tools.Kit;

/// <summary>The services of the platform, for commands that look at them or use them.</summary>
public static class CoreServices
{
    /// <summary>Builds them over the folder that <c>--data</c> names, or over nothing that lasts, and runs their main
    /// thread until the work has ended. It gets the other words and answers the exit code.</summary>
    public static int Run(string[] words, Func<Mvt, string[], Task<int>> work)
    {
        var path = ToolOptions.Take(ref words, "--data");
        using var folder = path is null ? null : DataFolder.Open(path);
        if (path is not null && folder is null)
            return 1;
        using var application = new Application(folder, _ => { }).MakeMain();
        var mvt = PlatformHost.BuildCore(new("0", "0"));
        try
        {
            var result = work(mvt, words);
            application.Loop.RunUntil(result);
            return result.GetAwaiter().GetResult();
        }
        finally
        {
            PlatformHost.Stop(mvt);
        }
    }
}
