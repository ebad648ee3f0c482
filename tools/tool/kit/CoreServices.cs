using Engine;
using Norvo.Core;

namespace Tools.Kit;

/// <summary>The services of the platform, for commands that look at them or use them. What they keep lasts as long as
/// the command, so that several can run beside each other and beside the game.</summary>
public static class CoreServices
{
    /// <summary>Runs their main thread until the work has ended, which answers the exit code.</summary>
    public static int Run(Func<Mvt, Task<int>> work)
    {
        using var application = new Application(null, _ => { }).MakeMain();
        var mvt = PlatformHost.BuildCore(new("0", "0"));
        try
        {
            var result = work(mvt);
            application.Loop.RunUntil(result);
            return result.GetAwaiter().GetResult();
        }
        finally
        {
            PlatformHost.Stop(mvt);
        }
    }
}
