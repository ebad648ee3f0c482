using SkiaSharp;

namespace Engine;

/// <summary>A picture that can be drawn at any size; many nodes may share it. The game's art is drawn from its outlines
/// each time: that takes microseconds and is sharp at any scale.</summary>
public sealed class PictureSource
{
    private static readonly Lazy<SKPicture> MissingSign = new(DrawMissingSign);

    private Lazy<SKPicture>? drawing;

    /// <summary>A picture that is still on its way.</summary>
    internal PictureSource() { }

    internal PictureSource(SKSize size, Lazy<SKPicture> drawing)
    {
        Size = size;
        this.drawing = drawing;
    }

    /// <summary>Its natural size; empty until it <see cref="IsReady"/>.</summary>
    public SKSize Size { get; private set; }

    /// <summary>False while it is being decoded; until then it draws nothing.</summary>
    public bool IsReady => drawing is not null;

    /// <summary>There is no such picture, or it can't be read: it draws a sign that says so.</summary>
    public bool IsMissing => drawing == MissingSign;

    /// <summary>Raised once when a picture that was not ready becomes so.</summary>
    public event Action? Ready;

    /// <summary>Fills the rectangle. A tint multiplies all colours, so white art takes it on.</summary>
    public void Draw(SKCanvas canvas, SKRect target, SKColor? tint = null)
    {
        if (drawing is null)
            return;
        canvas.Save();
        canvas.Translate(target.Left, target.Top);
        canvas.Scale(target.Width / Size.Width, target.Height / Size.Height);
        if (tint is { } color && color != SKColors.White)
            canvas.DrawPicture(drawing.Value, Paints.Tint(color));
        else
            canvas.DrawPicture(drawing.Value);
        canvas.Restore();
    }

    /// <summary>Fills the rectangle with a part of it. Parts that touch each other show no line between them.</summary>
    public void DrawPart(SKCanvas canvas, SKRect part, SKRect target, SKColor? tint = null)
    {
        target = canvas.OnPixels(target);
        var scaleX = target.Width / part.Width;
        var scaleY = target.Height / part.Height;
        if (!(scaleX > 0 && scaleY > 0 && float.IsFinite(scaleX * scaleY)))
            return;
        canvas.Save();
        canvas.ClipRect(target, antialias: false);
        Draw(canvas, SKRect.Create(
            target.Left - part.Left * scaleX, target.Top - part.Top * scaleY,
            Size.Width * scaleX, Size.Height * scaleY), tint);
        canvas.Restore();
    }

    /// <summary>How opaque it is at a point of its natural size, from 0 to 1.</summary>
    public float AlphaAt(SKPoint point) => ColorAt(point).Alpha / 255f;

    /// <summary>Its colour at a point of its natural size.</summary>
    public SKColor ColorAt(SKPoint point)
    {
        using var pixel = new SKBitmap(1, 1);
        using var canvas = new SKCanvas(pixel);
        Draw(canvas, SKRect.Create(0.5f - point.X, 0.5f - point.Y, Size.Width, Size.Height));
        return pixel.GetPixel(0, 0);
    }

    /// <summary>Ends the waiting for it; null means that there is no such picture.</summary>
    internal void Arrive(SKPicture? picture)
    {
        drawing = picture is null ? MissingSign : new(picture);
        Size = drawing.Value.CullRect.Size;
        Ready?.Invoke();
    }

    private static SKPicture DrawMissingSign()
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(48, 48));
        var paint = Paints.Stroke(SKColors.Magenta, 4);
        canvas.DrawRect(SKRect.Create(4, 4, 40, 40), paint);
        canvas.DrawLine(4, 4, 44, 44, paint);
        canvas.DrawLine(4, 44, 44, 4, paint);
        return recorder.EndRecording();
    }
}
