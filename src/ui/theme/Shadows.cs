using Engine;
using SkiaSharp;

namespace Norvo.UI;

/// <summary>What surfaces throw on the ground. There are no outlines where a shadow does the work.</summary>
public static class Shadows
{
    public static readonly Shadow Card = Of(4, 16, Colors.Ink, 0.08f);
    public static readonly Shadow Raised = Of(8, 32, Colors.Ink, 0.12f);
    public static readonly Shadow Knob = Of(2, 8, Colors.Ink, 0.2f);
    public static readonly Shadow Popup = Of(20, 56, Colors.Night, 0.22f);

    private static Shadow Of(float down, float blur, SKColor color, float opacity) =>
        new(down, blur, color.WithAlpha((byte)Math.Round(opacity * 255)));
}
