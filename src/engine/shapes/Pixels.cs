using SkiaSharp;

namespace Engine;

/// <summary>Keeps straight edges sharp: they lie between two pixels of the display, at any scale.</summary>
public static class Pixels
{
    /// <summary>The rectangle with each edge moved to the nearest pixel.</summary>
    public static SKRect OnPixels(this SKCanvas canvas, SKRect rectangle)
    {
        var matrix = canvas.TotalMatrix;
        if (matrix is not { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 })
            return rectangle;
        return new(
            Round(rectangle.Left, matrix.ScaleX, matrix.TransX), Round(rectangle.Top, matrix.ScaleY, matrix.TransY),
            Round(rectangle.Right, matrix.ScaleX, matrix.TransX), Round(rectangle.Bottom, matrix.ScaleY, matrix.TransY));
    }

    private static float Round(float edge, float scale, float start) => (MathF.Floor(edge * scale + start + 0.5f) - start) / scale;
}
