using SkiaSharp;

namespace Engine;

/// <summary>Paints that are used again, so that drawing allocates nothing. Each thread has its own. Filters are made
/// anew only when they differ from the last one, which is rare: neighbours look alike.</summary>
internal static class Paints
{
    [ThreadStatic] private static Brush? fill;
    [ThreadStatic] private static Brush? hard;
    [ThreadStatic] private static SKPaint? stroke;
    [ThreadStatic] private static SKPaint? tint;
    [ThreadStatic] private static SKColor tintColor;
    [ThreadStatic] private static SKPaint? blur;
    [ThreadStatic] private static float blurWidth;

    public static SKPaint Fill(SKColor color) => (fill ??= new(isSmooth: true)).In(color);

    /// <summary>A pixel is filled wholly or not at all.</summary>
    public static SKPaint Hard(SKColor color) => (hard ??= new(isSmooth: false)).In(color);

    public static SKPaint Stroke(SKColor color, float width, SKStrokeCap ends = SKStrokeCap.Round)
    {
        stroke ??= new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
        stroke.StrokeCap = ends;
        stroke.Color = color;
        stroke.StrokeWidth = width;
        return stroke;
    }

    /// <summary>For pictures whose colours are multiplied by this one.</summary>
    public static SKPaint Tint(SKColor color)
    {
        if (tint is null || tintColor != color)
        {
            using var filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
            tint ??= new();
            tint.ColorFilter = filter;
            tintColor = color;
        }
        return tint;
    }

    /// <summary>Fades from full to nothing over this width, half of it inside of the edge.</summary>
    public static SKPaint Blur(SKColor color, float width)
    {
        if (blur is null || blurWidth != width)
        {
            using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width / 2);
            blur ??= new() { IsAntialias = true };
            blur.MaskFilter = filter;
            blurWidth = width;
        }
        blur.Color = color;
        return blur;
    }

    /// <summary>Spares the call into Skia as long as the colour stays.</summary>
    private sealed class Brush(bool isSmooth)
    {
        private readonly SKPaint paint = new() { IsAntialias = isSmooth };
        private SKColor last = SKColors.Black;

        public SKPaint In(SKColor color)
        {
            if (color != last)
                paint.Color = last = color;
            return paint;
        }
    }
}
