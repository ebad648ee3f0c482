using System.Numerics;

namespace Engine;

/// <summary>What the window and its display are like at the moment of asking.</summary>
/// <param name="WindowSize">In pixels that can be drawn.</param>
/// <param name="DisplaySize">In pixels.</param>
/// <param name="Density">Pixels for each unit in which the desktop measures.</param>
/// <param name="Scale">How much larger than on a plain display things are to be drawn.</param>
/// <param name="RefreshRate">In frames a second; 0 when nobody knows.</param>
public sealed record ScreenFacts(
    Vector2 WindowSize, Vector2 DisplaySize, float Density, float Scale, float RefreshRate, int DisplayCount,
    GraphicsFacts Graphics)
{
    /// <summary>By the desktops' custom: no display tells its true size.</summary>
    public float DotsPerInch => 96 * Scale;
}

/// <summary>Names that the graphics device gives itself; null when the processor draws alone.</summary>
public readonly record struct GraphicsFacts(string? Maker, string? Device, string? Driver);
