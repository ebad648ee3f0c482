using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>An entry of the gallery on its way into a PNG, without a window.</summary>
public sealed class GalleryPicture
{
    /// <summary>Time for what moves in to arrive.</summary>
    private const double Seconds = 2;

    private const double SecondsPerTick = 0.1;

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

    /// <summary>Lets what moves in arrive.</summary>
    /// <param name="afterTick">Sees each moment on the way there.</param>
    public void LetTimePass(Action? afterTick = null)
    {
        for (double passed = 0; passed < Seconds; passed += SecondsPerTick)
        {
            stage.Loop.Tick(SecondsPerTick);
            afterTick?.Invoke();
        }
    }

    public void Save(string file)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)stage.PixelSize.X, (int)stage.PixelSize.Y));
        LetTimePass();
        stage.Draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
