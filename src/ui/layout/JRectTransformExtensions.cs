using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.GameEngine.UI.Extensions;

public enum RectEdge { Left, Right, Top, Bottom }

/// <summary>Sizes, edges and neighbours of a node's rectangle.</summary>
public static class JRectTransformExtensions
{
    /// <summary>In pixels of the screen, with y turned: the top is minus the height of the upper edge.</summary>
    public static SKRect GetWorldRect(this Node rt)
    {
        var corners = rt.WorldCorners;
        return SKRect.Create(
            corners[1].X, -corners[1].Y, corners[2].X - corners[1].X, corners[1].Y - corners[0].Y);
    }

    public static MinMax GetAnchors(this Node rt) => new(rt.AnchorMin, rt.AnchorMax);

    public static void SetAnchors(this Node rt, MinMax anchors) =>
        (rt.AnchorMin, rt.AnchorMax) = (anchors.min, anchors.max);

    public static Node? GetParent(this Node rt) => rt.Parent;

    public static float GetWidth(this Node rt) => rt.Size.X;

    public static float GetHeight(this Node rt) => rt.Size.Y;

    public static Vector2 GetSize(this Node rt) => rt.Size;

    /// <summary>Changes the width and keeps the anchors.</summary>
    public static void SetWidth(this Node rt, float width) => rt.SizeDelta += new Vector2(width - rt.Size.X, 0);

    public static void SetHeight(this Node rt, float height) => rt.SizeDelta += new Vector2(0, height - rt.Size.Y);

    public static void SetSize(this Node rt, float width, float height) => rt.SetSize(new(width, height));

    public static void SetSize(this Node rt, Vector2 size) => rt.SizeDelta += size - rt.Size;

    public static Vector2 GetLeft(this Node rt) => new(rt.OffsetMin.X, rt.AnchoredPosition.Y);

    public static Vector2 GetRight(this Node rt) => new(rt.OffsetMax.X, rt.AnchoredPosition.Y);

    public static Vector2 GetTop(this Node rt) => new(rt.AnchoredPosition.X, rt.OffsetMax.Y);

    public static Vector2 GetBottom(this Node rt) => new(rt.AnchoredPosition.X, rt.OffsetMin.Y);

    /// <summary>The nearest canvas, which may be the node itself; null for a node that stands on none.</summary>
    public static Canvas? GetParentCanvas(this Node rt)
    {
        for (var node = rt; node is not null; node = node.Parent)
            if (node is Canvas canvas)
                return canvas;
        return null;
    }

    public static Node? GetParentCanvasRectTransform(this Node rt) => rt.GetParentCanvas();

    /// <summary>The canvas that stands on no other.</summary>
    public static Canvas? GetRootCanvas(this Node rt)
    {
        var canvas = rt.GetParentCanvas();
        while (canvas?.Parent?.GetParentCanvas() is { } above)
            canvas = above;
        return canvas;
    }

    public static Node? GetRootCanvasRectTransform(this Node rt) => rt.GetRootCanvas();

    /// <summary>How far, in pixels of the screen with y upwards, one has to move to bring the same edge of both
    /// together.</summary>
    public static Vector3 AlignEdges(this Node rt, Node other, RectEdge edge) => rt.AlignEdges(other, edge, edge);

    public static Vector3 AlignEdges(this Node rt, Node other, RectEdge myEdge, RectEdge otherEdge)
    {
        var mine = EdgeOf(rt.GetWorldRect(), myEdge);
        var theirs = EdgeOf(other.GetWorldRect(), otherEdge);
        return myEdge switch
        {
            RectEdge.Left or RectEdge.Right => new(theirs - mine, 0, 0),
            RectEdge.Top or RectEdge.Bottom => new(0, mine - theirs, 0),
            _ => Vector3.Zero,
        };
    }

    private static float EdgeOf(SKRect rectangle, RectEdge edge) => edge switch
    {
        RectEdge.Left => rectangle.Left,
        RectEdge.Right => rectangle.Right,
        RectEdge.Top => rectangle.Top,
        RectEdge.Bottom => rectangle.Bottom,
        _ => 0,
    };
}
