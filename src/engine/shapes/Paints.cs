using SkiaSharp;

namespace Engine;

/// <summary>Paints that are used again, so that drawing allocates nothing. Each thread has its own.</summary>
internal static class Paints
{
    private static readonly BoundedCache<SKColor, SKColorFilter> Tints = new(200);
    [ThreadStatic] private static SKPaint? fill;
    [ThreadStatic] private static SKPaint? stroke;
    [ThreadStatic] private static SKPaint? tint;

    public static SKPaint Fill(SKColor color)
    {
        fill ??= new() { IsAntialias = true };
        fill.Color = color;
        return fill;
    }

    /// <summary>For lines with round ends.</summary>
    public static SKPaint Stroke(SKColor color, float width)
    {
        stroke ??= new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        stroke.Color = color;
        stroke.StrokeWidth = width;
        return stroke;
    }

    /// <summary>For pictures that get this colour all over.</summary>
    public static SKPaint Tint(SKColor color)
    {
        tint ??= new();
        tint.ColorFilter = Tints.Get(color, static color => SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn));
        return tint;
    }
}
