using SkiaSharp;

namespace Engine;

/// <summary>Skia keeps the blurred corners and sides of a large shape, but blurs a low or narrow one anew for each
/// frame that touches it: a button, a tab, a row. Those are kept here, as pictures in pixels. Each thread has its own.
/// </summary>
internal static class ShadowPictures
{
    private const int Most = 32;

    [ThreadStatic] private static Dictionary<Look, SKImage>? kept;

    /// <returns>False for what is large, turned or on its way: Skia has to draw that.</returns>
    public static bool TryDraw(SKCanvas canvas, SKRoundRect shape, Shadow shadow)
    {
        var matrix = canvas.TotalMatrix;
        if (Pixels.IsMoving || matrix is not { SkewX: 0, SkewY: 0, ScaleX: > 0 } || matrix.ScaleY != matrix.ScaleX)
            return false;
        var scale = matrix.ScaleX;
        var box = SKRectI.Round(matrix.Map(shape.Rect));
        var corners = new Corners(
            Radius(SKRoundRectCorner.UpperLeft), Radius(SKRoundRectCorner.UpperRight),
            Radius(SKRoundRectCorner.LowerRight), Radius(SKRoundRectCorner.LowerLeft));
        var look = new Look(box.Width, box.Height, corners, shadow.Blur * scale, shadow.Color);
        if (look.IsLarge || box.Width <= 0 || box.Height <= 0)
            return false;
        box.Inflate(look.Reach, look.Reach);
        canvas.DrawImage(Get(look), matrix.Invert().Map(box), SKSamplingOptions.Default);
        return true;

        float Radius(SKRoundRectCorner corner) => MathF.Round(shape.GetRadii(corner).X * scale);
    }

    private static SKImage Get(Look look)
    {
        kept ??= [];
        if (kept.TryGetValue(look, out var picture))
            return picture;
        if (kept.Count == Most)
        {
            foreach (var old in kept.Values)
                old.Dispose();
            kept.Clear();
        }
        var size = new SKImageInfo(look.Width + 2 * look.Reach, look.Height + 2 * look.Reach);
        using var surface = SKSurface.Create(size);
        surface.Canvas.DrawRoundRect(
            Shapes.Round(SKRect.Create(look.Reach, look.Reach, look.Width, look.Height), look.Corners),
            Paints.Blur(look.Color, look.Blur));
        return kept[look] = surface.Snapshot();
    }

    private sealed record Look(int Width, int Height, Corners Corners, float Blur, SKColor Color)
    {
        /// <summary>Beyond the edge of the shape.</summary>
        public int Reach => (int)MathF.Ceiling(1.5f * Blur);

        /// <summary>Each side has a stretch that the blur of its corners doesn't reach.</summary>
        public bool IsLarge =>
            Math.Min(Width, Height) > 4 * Reach + 2 * Math.Max(Corners.TopLeft, Corners.BottomRight) + 3;
    }
}
