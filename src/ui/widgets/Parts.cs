using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

internal static class Parts
{
    /// <summary>Makes a node one of several equal parts that lie side by side within these margins.</summary>
    public static void BecomePart(this Node node, int index, int count, SKRect margins)
    {
        var taken = (margins.Left + margins.Right) / count;
        node.AnchorMin = new(index / (float)count, 0);
        node.AnchorMax = new((index + 1) / (float)count, 1);
        node.OffsetMin = new(margins.Left - index * taken, margins.Bottom);
        node.OffsetMax = new(margins.Left - (index + 1) * taken, -margins.Top);
    }
}
