using SkiaSharp;

namespace Engine;

/// <summary>The shapes that the game is made of.</summary>
public static class Shapes
{
    [ThreadStatic] private static SKRoundRect? round;

    public static void FillRound(this SKCanvas canvas, SKRect rectangle, Corners corners, SKColor color) =>
        canvas.DrawRoundRect(Sharp(canvas, rectangle, corners, out _), Paints.Fill(color));

    /// <summary>The cheapest of all, for what comes by the hundred: no corners, and always on whole pixels.</summary>
    public static void FillPlain(this SKCanvas canvas, SKRect rectangle, SKColor color) =>
        canvas.DrawRect(rectangle, Paints.Hard(color));

    public static void FillTriangle(this SKCanvas canvas, SKPoint first, SKPoint second, SKPoint third, SKColor color)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([first, second, third]);
        using var path = builder.Detach();
        canvas.DrawPath(path, Paints.Fill(color));
    }

    /// <summary>A line along the inside of the edge.</summary>
    public static void OutlineRound(this SKCanvas canvas, SKRect rectangle, Corners corners, float width, SKColor color)
    {
        var shape = Sharp(canvas, rectangle, corners, out var scale);
        if (scale > 0)
            width = MathF.Max(1, MathF.Round(width * scale)) / scale;
        shape.Deflate(width / 2, width / 2);
        canvas.DrawRoundRect(shape, Paints.Stroke(color, width));
    }

    public static void DrawShadow(this SKCanvas canvas, SKRect rectangle, Corners corners, Shadow shadow)
    {
        rectangle.Offset(0, shadow.Down);
        var shape = Round(rectangle, corners);
        if (!ShadowPictures.TryDraw(canvas, shape, shadow))
            canvas.DrawRoundRect(shape, Paints.Blur(shadow.Color, shadow.Blur));
    }

    /// <summary>A ring whose outer edge touches the rectangle.</summary>
    public static void DrawRing(this SKCanvas canvas, SKRect rectangle, float width, SKColor color)
    {
        rectangle.Inflate(-width / 2, -width / 2);
        canvas.DrawOval(rectangle, Paints.Stroke(color, width));
    }

    /// <summary>A part of a ring, in degrees from the top, clockwise.</summary>
    public static void DrawRingPart(this SKCanvas canvas, SKRect rectangle, float width, float start, float length,
        SKColor color, SKStrokeCap ends = SKStrokeCap.Round)
    {
        rectangle.Inflate(-width / 2, -width / 2);
        canvas.DrawArc(rectangle, start - 90, length, useCenter: false, Paints.Stroke(color, width, ends));
    }

    /// <summary>A line with round ends and corners.</summary>
    public static void DrawLine(this SKCanvas canvas, SKPath way, float width, SKColor color)
    {
        var paint = Paints.Stroke(color, width);
        paint.StrokeJoin = SKStrokeJoin.Round;
        canvas.DrawPath(way, paint);
        paint.StrokeJoin = SKStrokeJoin.Miter;
    }

    /// <summary>From one colour at the top to another at the bottom.</summary>
    public static void FillGradient(this SKCanvas canvas, SKRect rectangle, SKColor top, SKColor bottom)
    {
        using var shader = SKShader.CreateLinearGradient(
            new(0, rectangle.Top), new(0, rectangle.Bottom), [top, bottom], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(canvas.OnPixels(rectangle), paint);
    }

    /// <summary>From now on, until the canvas is restored, nothing shows outside of it.</summary>
    public static void ClipRound(this SKCanvas canvas, SKRect rectangle, Corners corners) =>
        canvas.ClipRoundRect(Sharp(canvas, rectangle, corners, out _), SKClipOperation.Intersect, antialias: true);

    /// <summary>With its straight edges on whole pixels. A side that is all corners stays where it is, or a disc would
    /// become an oval.</summary>
    private static SKRoundRect Sharp(SKCanvas canvas, SKRect rectangle, Corners corners, out float scale)
    {
        var sharp = canvas.OnPixels(rectangle, out scale);
        if (Math.Min(corners.TopLeft + corners.BottomLeft, corners.TopRight + corners.BottomRight) >= rectangle.Height)
            (sharp.Left, sharp.Right) = (rectangle.Left, rectangle.Right);
        if (Math.Min(corners.TopLeft + corners.TopRight, corners.BottomLeft + corners.BottomRight) >= rectangle.Width)
            (sharp.Top, sharp.Bottom) = (rectangle.Top, rectangle.Bottom);
        return Round(sharp, corners);
    }

    internal static SKRoundRect Round(SKRect rectangle, Corners corners)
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
