using Engine;
using SkiaSharp;

namespace Norvo.UI.Tests;

internal static class Ticking
{
    /// <summary>Lets time pass as in a window that has nothing to wait for.</summary>
    public static void Run(this Loop loop, double seconds)
    {
        for (var ticks = Math.Round(seconds / Loop.SecondsPerTick); ticks > 0; ticks--)
            loop.Tick(Loop.SecondsPerTick);
    }

    /// <summary>Whatever was moved has stopped, and no frame is drawn any more.</summary>
    public static void AssertAtRest(this Stage stage)
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        // After a movement one more frame makes edges sharp.
        stage.Draw(surface.Canvas);
        stage.Draw(surface.Canvas);
        stage.Loop.Run(1);
        Assert.False(stage.NeedsFrame);
    }
}
