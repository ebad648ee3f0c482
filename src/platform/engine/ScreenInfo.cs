using Engine;

namespace Norvo.Core.EngineUtil;

/// <summary>The window as it is now; without one, what a phone would answer.</summary>
public static class ScreenInfo
{
    public static int Width => (int)(Facts?.WindowSize.X ?? 1080);

    public static int Height => (int)(Facts?.WindowSize.Y ?? 1920);

    /// <summary>In dots per inch; 0 when nobody knows.</summary>
    public static float Dpi => Facts?.DotsPerInch ?? 0;

    private static ScreenFacts? Facts => Application.MainOrNull?.Screen;
}
