using SkiaSharp;

namespace Engine;

/// <summary>Finds out how far a drawing reaches by recording it, so no node has to tell of its shadows or of art that
/// hangs over its edge.</summary>
internal static class Extent
{
    /// <summary>Pixels by which smooth edges, and edges moved onto whole pixels, may lie further out.</summary>
    private const float Fringe = 2;

    private static readonly SKRect Everywhere = new(-100_000, -100_000, 100_000, 100_000);

    [ThreadStatic] private static SKPictureRecorder? recorder;

    public static SKRect Of(Action<SKCanvas> draw)
    {
        recorder ??= new();
        var wasMoving = Pixels.IsMoving;
        // The recorder's pixels are not the screen's: edges stay where they are.
        Pixels.IsMoving = true;
        draw(recorder.BeginRecording(Everywhere, useRTree: true));
        Pixels.IsMoving = wasMoving;
        using var picture = recorder.EndRecording();
        return picture.CullRect;
    }

    /// <summary>The pixels within <paramref name="sight"/> that a drawing of this extent may touch.</summary>
    public static SKRect OnScreen(SKRect extent, SKMatrix toScreen, SKRect sight)
    {
        if (extent.IsEmpty)
            return default;
        var box = SKRect.Inflate(toScreen.Map(extent), Fringe, Fringe);
        return box.IntersectsWith(sight) ? SKRect.Intersect(box, sight) : default;
    }

    public static SKRect Join(SKRect one, SKRect other) =>
        one.IsEmpty ? other : other.IsEmpty ? one : SKRect.Union(one, other);
}
