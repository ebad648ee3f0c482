using Engine;

namespace Norvo.UI.Tests;

internal static class Ticking
{
    /// <summary>Lets time pass as in a window that has nothing to wait for.</summary>
    public static void Run(this Loop loop, double seconds)
    {
        for (var ticks = Math.Round(seconds / Loop.SecondsPerTick); ticks > 0; ticks--)
            loop.Tick(Loop.SecondsPerTick);
    }
}
