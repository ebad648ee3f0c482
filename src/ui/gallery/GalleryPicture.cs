using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>An entry of the gallery on its way into a PNG, without a window.</summary>
public sealed class GalleryPicture
{
    /// <summary>Time for what moves in to arrive.</summary>
    private const double Seconds = 2;

    private readonly Stage stage;

    /// <param name="size">In the units of a desktop, as a window's size.</param>
    /// <param name="scale">Pixels for each of them.</param>
    public GalleryPicture(GalleryEntry entry, Vector2 size, float scale)
    {
        stage = new(new(), size * scale) { Background = Colors.Paper };
        Exhibit = new(entry, stage);
        stage.Loop.Tick(0);
    }

    public Exhibit Exhibit { get; }

    public void Save(string file)
    {
        for (double passed = 0; passed < Seconds; passed += Loop.SecondsPerTick)
            stage.Loop.Tick(Loop.SecondsPerTick);

        using var surface = SKSurface.Create(new SKImageInfo((int)stage.PixelSize.X, (int)stage.PixelSize.Y));
        stage.Draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
