using Engine;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>The picture of a stage as a window has it: only changes are drawn. It finds what changed its looks and did
/// not say so.</summary>
public sealed class KeptPicture(Stage stage) : IDisposable
{
    /// <summary>A curve that the edge of a drawn rectangle cuts is smoothed a little differently.</summary>
    private const int Tolerance = 64;

    private readonly SKSurface surface = SurfaceFor(stage);

    /// <summary>Draws a frame if one is due, and answers its rectangles.</summary>
    public SKRectI[] Update() => stage.NeedsFrame ? stage.DrawChanges(surface.Canvas) : [];

    /// <summary>The first pixel that a whole picture has otherwise, once all stands still.</summary>
    public SKPointI? FindStalePixel()
    {
        Update();
        Update();
        using var whole = SurfaceFor(stage);
        stage.Draw(whole.Canvas);
        using var keptPixels = surface.PeekPixels();
        using var wholePixels = whole.PeekPixels();
        ReadOnlySpan<byte> kept = keptPixels.GetPixelSpan(), right = wholePixels.GetPixelSpan();
        for (var at = 0; (at += kept[at..].CommonPrefixLength(right[at..])) < kept.Length; at++)
            if (Math.Abs(kept[at] - right[at]) > Tolerance)
                return new(at % keptPixels.RowBytes / keptPixels.BytesPerPixel, at / keptPixels.RowBytes);
        return null;
    }

    public void Dispose() => surface.Dispose();

    private static SKSurface SurfaceFor(Stage stage) =>
        SKSurface.Create(new SKImageInfo((int)stage.PixelSize.X, (int)stage.PixelSize.Y));
}
