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

    /// <summary>Fills the rectangle. A tint gives the whole picture this one colour.</summary>
    public void Draw(SKCanvas canvas, SKRect target, SKColor? tint = null)
    {
        if (drawing is null)
            return;
        canvas.Save();
        canvas.Translate(target.Left, target.Top);
        canvas.Scale(target.Width / Size.Width, target.Height / Size.Height);
        if (tint is { } color)
            canvas.DrawPicture(drawing.Value, Paints.Tint(color));
        else
            canvas.DrawPicture(drawing.Value);
        canvas.Restore();
    }

    /// <summary>Fills the rectangle, but keeps the size of its margins and stretches only what lies between.</summary>
    public void DrawSliced(SKCanvas canvas, SKRect target, SKRect margins, SKColor? tint = null)
    {
        Span<float> fromX = [0, margins.Left, Size.Width - margins.Right, Size.Width];
        Span<float> fromY = [0, margins.Top, Size.Height - margins.Bottom, Size.Height];
        Span<float> toX = [target.Left, target.Left + margins.Left, target.Right - margins.Right, target.Right];
        Span<float> toY = [target.Top, target.Top + margins.Top, target.Bottom - margins.Bottom, target.Bottom];
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 3; column++)
        {
            var part = new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]);
            var scaleX = part.Width / (fromX[column + 1] - fromX[column]);
            var scaleY = part.Height / (fromY[row + 1] - fromY[row]);
            if (!(scaleX > 0 && scaleY > 0 && float.IsFinite(scaleX * scaleY)))
                continue;
            canvas.Save();
            // A smooth edge would leave a hairline between the parts.
            canvas.ClipRect(part, antialias: false);
            Draw(canvas, SKRect.Create(
                part.Left - fromX[column] * scaleX, part.Top - fromY[row] * scaleY,
                Size.Width * scaleX, Size.Height * scaleY), tint);
            canvas.Restore();
        }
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
