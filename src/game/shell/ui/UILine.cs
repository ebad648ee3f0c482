using System.Numerics;
using Engine;
using SkiaSharp;
using Tqv.Utility;

namespace Tqv.UI.Views;

/// <summary>A thick line through points that are given as seen from the middle of its node, y upwards.</summary>
public sealed class UILine : Node
{
    private SKColor color;
    private SKPath way = new();

    /// <summary>Half of its width.</summary>
    public float Thickness { get; init; } = 10;

    /// <summary>Rounds its corners by leading it through at least so many points; 0 keeps them.</summary>
    public int CubicSplinePoints { get; init; }

    public void SetPoints(IEnumerable<Vector2> points)
    {
        var line = new List<Vector2>();
        foreach (var point in points)
            if (line.Count == 0 || line[^1] != point)
                line.Add(point);
        if (CubicSplinePoints > 0 && line.Count > 2)
            line = [.. CubicSpline.FitParametric(line, Math.Max(CubicSplinePoints, line.Count))];
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. line.Select(point => new SKPoint(point.X, -point.Y))], close: false);
        way.Dispose();
        way = builder.Detach();
        Invalidate();
    }

    public void SetColor(SKColor value) => SetLook(ref color, value);

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Translate(size.Width / 2, size.Height / 2);
        canvas.DrawLine(way, 2 * Thickness, color);
        canvas.Translate(-size.Width / 2, -size.Height / 2);
    }
}
