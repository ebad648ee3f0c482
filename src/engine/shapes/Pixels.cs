using SkiaSharp;

namespace Engine;

/// <summary>Keeps straight edges sharp: they lie between two pixels of the display, at any scale. What moves has them
/// where they happen to be, or it would tremble.</summary>
public static class Pixels
{
    /// <summary>What is drawn now is on its way.</summary>
    [ThreadStatic] internal static bool IsMoving;

    /// <summary>The rectangle with each edge moved to the nearest pixel.</summary>
    public static SKRect OnPixels(this SKCanvas canvas, SKRect rectangle) => OnPixels(canvas, rectangle, out _);

    /// <param name="scale">Pixels for each unit, or 0 where edges can't be sharp.</param>
    internal static SKRect OnPixels(this SKCanvas canvas, SKRect rectangle, out float scale)
    {
        scale = 0;
        if (IsMoving || canvas.TotalMatrix is not { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 } matrix)
            return rectangle;
        scale = matrix.ScaleX;
        var (left, right) = Round(rectangle.Left, rectangle.Right, matrix.ScaleX, matrix.TransX);
        var (top, bottom) = Round(rectangle.Top, rectangle.Bottom, matrix.ScaleY, matrix.TransY);
        return new(left, top, right, bottom);
    }

    /// <summary>Whether what came from one place in its parent to another looks different there: not after whole
    /// pixels.</summary>
    internal static bool AreDifferent(in SKMatrix parentToScreen, SKMatrix last, SKMatrix now)
    {
        if (last == now)
            return false;
        var (x, y) = (now.TransX - last.TransX, now.TransY - last.TransY);
        (last.TransX, last.TransY) = (now.TransX, now.TransY);
        var way = parentToScreen.MapVector(x, y);
        return last != now || !IsWhole(way.X) || !IsWhole(way.Y);
    }

    private static bool IsWhole(float number) => Math.Abs(number - MathF.Round(number)) < 0.01f;

    private static (float Low, float High) Round(float low, float high, float scale, float start)
    {
        var first = MathF.Floor(low * scale + start + 0.5f);
        var last = MathF.Floor(high * scale + start + 0.5f);
        // Even the thinnest line shows.
        if (first == last && low < high)
            last++;
        return ((first - start) / scale, (last - start) / scale);
    }
}
