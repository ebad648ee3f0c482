using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>How far something is. It keeps its round end from the first percent on.</summary>
public sealed class ProgressBar : Node
{
    private readonly Glide glide;
    private SKColor color = Colors.Fir;
    private SKColor track = Colors.Mist;

    public ProgressBar() => glide = new(this);

    /// <summary>From 0 to 1; a new value glides in.</summary>
    public float Value { get => glide.Target; set => glide.Target = value; }

    public SKColor Color { get => color; set => SetLook(ref color, value); }

    public SKColor Track { get => track; set => SetLook(ref track, value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.FillRound(SKRect.Create(size), Corners.Pill, track);
        if (glide.Shown > 0)
            canvas.FillRound(
                SKRect.Create(Math.Max(size.Height, size.Width * glide.Shown), size.Height), Corners.Pill, color);
    }
}
