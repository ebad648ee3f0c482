using System.Numerics;
using SkiaSharp;
using static Norvo.GameEngine.UI.JImage;

namespace Norvo.GameEngine.UI.Internal;

/// <summary>The part of its rectangle that a filled image shows.</summary>
internal static class ImageFill
{
    /// <summary>Up, right, down and left, as a clock's hand turns.</summary>
    private static readonly Vector2[] Directions = [new(0, -1), new(1, 0), new(0, 1), new(-1, 0)];

    public static SKPath Outline(SKRect box, FillMethod method, int origin, bool isClockwise, float amount)
    {
        using var path = new SKPathBuilder();
        if (method is FillMethod.Horizontal or FillMethod.Vertical)
            path.AddRect(Bar(box, method, isFromEnd: origin == 1, amount));
        else
            path.AddPoly(Sector(box, method, origin, isClockwise, amount), close: true);
        return path.Detach();
    }

    private static SKRect Bar(SKRect box, FillMethod method, bool isFromEnd, float amount)
    {
        var (width, height) = method == FillMethod.Horizontal
            ? (box.Width * amount, box.Height)
            : (box.Width, box.Height * amount);
        var isAtLeft = method == FillMethod.Vertical || !isFromEnd;
        var isAtTop = method == FillMethod.Horizontal || isFromEnd;
        return SKRect.Create(
            isAtLeft ? box.Left : box.Right - width, isAtTop ? box.Top : box.Bottom - height, width, height);
    }

    /// <summary>What a hand sweeps over that turns about a corner, the middle of a side or the centre. Each quarter
    /// turn takes as long, however long and narrow the rectangle is.</summary>
    private static SKPoint[] Sector(SKRect box, FillMethod method, int origin, bool isClockwise, float amount)
    {
        var (quarters, first, pivot) = method switch
        {
            FillMethod.Radial90 => (1, origin, (Directions[(origin + 2) % 4] + Directions[(origin + 3) % 4]) / 2),
            FillMethod.Radial180 => (2, origin + 3, Directions[(origin + 2) % 4] / 2),
            _ => (4, 6 - origin, Vector2.Zero),
        };
        // In eighths of a turn, for the hand passes a corner at each odd one.
        var start = 2 * (isClockwise ? first : first + quarters);
        var length = 2 * quarters * amount;
        var points = new List<SKPoint> { At(Vector2.Zero), At(Edge(start)) };
        for (var passed = 1; passed < length; passed += 2)
            points.Add(At(Edge(isClockwise ? start + passed : start - passed)));
        points.Add(At(Edge(isClockwise ? start + length : start - length)));
        return [.. points];

        static Vector2 Edge(float eighths)
        {
            var (x, y) = MathF.SinCos(eighths * MathF.PI / 4);
            return new Vector2(x, -y) / Math.Max(Math.Abs(x), Math.Abs(y));
        }

        SKPoint At(Vector2 hand)
        {
            var place = pivot + hand * (new Vector2(0.5f) + Vector2.Abs(pivot));
            return new(box.MidX + place.X * box.Width, box.MidY + place.Y * box.Height);
        }
    }
}
