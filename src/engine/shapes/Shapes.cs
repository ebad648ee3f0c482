using SkiaSharp;

namespace Engine;

/// <summary>The shapes that the game is made of. They allocate nothing, so they may be drawn every frame.</summary>
public static class Shapes
{
    private static readonly BoundedCache<float, SKMaskFilter> Blurs = new(100);
    private static readonly BoundedCache<(SKColor, SKColor), SKShader> Gradients = new(100);
    [ThreadStatic] private static SKRoundRect? round;

    public static void FillRound(this SKCanvas canvas, SKRect rectangle, Corners corners, SKColor color) =>
        canvas.DrawRoundRect(Round(rectangle, corners), Paints.Fill(color));

    /// <summary>A line along the inside of the edge.</summary>
    public static void OutlineRound(this SKCanvas canvas, SKRect rectangle, Corners corners, float width, SKColor color)
    {
        var shape = Round(rectangle, corners);
        shape.Deflate(width / 2, width / 2);
        canvas.DrawRoundRect(shape, Paints.Stroke(color, width));
    }

    public static void DrawShadow(this SKCanvas canvas, SKRect rectangle, Corners corners, Shadow shadow)
    {
        rectangle.Offset(0, shadow.Down);
        var paint = Paints.Fill(shadow.Color);
        // Skia keeps the blurred shape itself.
        paint.MaskFilter = Blurs.Get(shadow.Blur, static blur => SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2));
        canvas.DrawRoundRect(Round(rectangle, corners), paint);
        paint.MaskFilter = null;
    }

    /// <summary>A ring whose outer edge touches the rectangle.</summary>
    public static void DrawRing(this SKCanvas canvas, SKRect rectangle, float width, SKColor color)
    {
        rectangle.Inflate(-width / 2, -width / 2);
        canvas.DrawOval(rectangle, Paints.Stroke(color, width));
    }

    /// <summary>A part of a ring with round ends, in degrees from the top, clockwise.</summary>
    public static void DrawRingPart(
        this SKCanvas canvas, SKRect rectangle, float width, float start, float length, SKColor color)
    {
        rectangle.Inflate(-width / 2, -width / 2);
        canvas.DrawArc(rectangle, start - 90, length, useCenter: false, Paints.Stroke(color, width));
    }

    /// <summary>From one colour at the top to another at the bottom.</summary>
    public static void FillGradient(this SKCanvas canvas, SKRect rectangle, SKColor top, SKColor bottom)
    {
        var paint = Paints.Fill(SKColors.Black);
        paint.Shader = Gradients.Get((top, bottom), static colors => SKShader.CreateLinearGradient(
            new(0, 0), new(0, 1), [colors.Item1, colors.Item2], SKShaderTileMode.Clamp));
        canvas.Save();
        canvas.Translate(rectangle.Left, rectangle.Top);
        canvas.Scale(rectangle.Width, rectangle.Height);
        canvas.DrawRect(SKRect.Create(1, 1), paint);
        canvas.Restore();
        paint.Shader = null;
    }

    private static SKRoundRect Round(SKRect rectangle, Corners corners)
    {
        round ??= new();
        round.SetRectRadii(rectangle,
        [
            new(corners.TopLeft, corners.TopLeft), new(corners.TopRight, corners.TopRight),
            new(corners.BottomRight, corners.BottomRight), new(corners.BottomLeft, corners.BottomLeft),
        ]);
        return round;
    }
}
