using SkiaSharp;

namespace Engine;

/// <summary>A picture as large as it fits into the rectangle of its node.</summary>
public class Picture : Node
{
    private PictureSource? source;
    private SKColor? tint;

    public Picture() { }

    /// <param name="name">Of a file in the game's art, such as "icons/close".</param>
    public Picture(string name, SKColor? tint = null)
    {
        Source = Pictures.Get(name);
        this.tint = tint;
    }

    public PictureSource? Source
    {
        get => source;
        set
        {
            if (source == value)
                return;
            if (source is not null)
                source.Ready -= Invalidate;
            source = value;
            if (source is { IsReady: false })
                source.Ready += Invalidate;
            Invalidate();
        }
    }

    /// <summary>Multiplies all its colours; icons are white, so they take it on.</summary>
    public SKColor? Tint { get => tint; set => SetLook(ref tint, value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (source is not { IsReady: true })
            return;
        var scale = Math.Min(size.Width / source.Size.Width, size.Height / source.Size.Height);
        var (width, height) = (source.Size.Width * scale, source.Size.Height * scale);
        source.Draw(canvas, SKRect.Create((size.Width - width) / 2, (size.Height - height) / 2, width, height), tint);
    }
}
