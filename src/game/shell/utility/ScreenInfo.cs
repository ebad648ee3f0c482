using Engine;

namespace Tqv.Utility;

/// <summary>What the game's layouts ask about the window.</summary>
public static class ScreenInfo
{
    /// <summary>The window is wide now, so the board has its lists beside the grid.</summary>
    public static bool IsIPad => Application.MainOrNull is { } main && Canvas.IsWideWindow(main.Stage.PixelSize);
}
