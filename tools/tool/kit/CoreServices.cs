using Engine;
using Norvo.Core;

namespace Tools.Kit;

/// <summary>The services of the platform, for commands that look at them or use them.</summary>
public static class CoreServices
{
    /// <summary>What they keep lasts as long as the command, so that several can run beside each other and beside the
    /// game.</summary>
    public static int Run(Func<Mvt, Task<int>> work) => Run(null, () => PlatformHost.BuildCore(new("0", "0")), work);

    /// <summary>Runs their main thread until the work has ended, which answers the exit code.</summary>
    public static int Run(DataFolder? folder, Func<Mvt> build, Func<Mvt, Task<int>> work)
    {
        using var application = new Application(folder, _ => { }).MakeMain();
        var mvt = build();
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
