using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>Draws an entry of the gallery into a PNG, without a window.</summary>
public static class GalleryPicture
{
    /// <summary>Time for what moves in to arrive.</summary>
    private const double Seconds = 2;

    /// <param name="size">In the units of a desktop, as a window's size.</param>
    /// <param name="scale">Pixels for each of them.</param>
    public static void Save(GalleryEntry entry, string file, Vector2 size, float scale)
    {
        var loop = new Loop();
        var stage = new Stage(loop, size * scale) { Background = Colors.Paper };
        stage.Default.Page.Add(entry.Build());
        for (double passed = 0; passed < Seconds; passed += Loop.SecondsPerTick)
            loop.Tick(Loop.SecondsPerTick);

        using var surface = SKSurface.Create(new SKImageInfo((int)stage.PixelSize.X, (int)stage.PixelSize.Y));
        stage.Draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
