using SkiaSharp;

namespace Engine;

/// <summary>The parts of the last picture that are out of date, as a few rectangles of whole pixels, y downwards.
/// </summary>
internal sealed class Damage
{
    /// <summary>Each costs a walk through the tree.</summary>
    private const int MostRectangles = 8;

    private readonly List<SKRectI> rectangles = [];

    public void Add(SKRect box)
    {
        if (box.Width > 0 && box.Height > 0)
            Add(SKRectI.Ceiling(box, outwards: true));
    }

    /// <summary>Answers them and begins anew.</summary>
    public SKRectI[] Take()
    {
        var taken = rectangles.ToArray();
        rectangles.Clear();
        return taken;
    }

    private void Add(SKRectI box)
    {
        if (rectangles.Count > 0)
        {
            var nearest = rectangles.MinBy(each => Waste(each, box));
            if (Waste(nearest, box) <= 0 || rectangles.Count == MostRectangles)
            {
                rectangles.Remove(nearest);
                Add(SKRectI.Union(nearest, box));
                return;
            }
        }
        rectangles.Add(box);
    }

    /// <summary>How many more pixels one rectangle around both has than the two.</summary>
    private static long Waste(SKRectI one, SKRectI other) => Area(SKRectI.Union(one, other)) - Area(one) - Area(other);

    private static long Area(SKRectI box) => (long)box.Width * box.Height;
}
