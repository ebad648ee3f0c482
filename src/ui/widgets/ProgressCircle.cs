/*
 * Draws a ring gauge: a full ring in the track colour and over it an arc in the main colour. A new
 * value becomes the target of the glide, while drawing reads what the glide shows at that moment,
 * so the arc can trail the value.
 */
using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A ring that fills from the top, clockwise.</summary>
public class ProgressCircle : Node
{
    private readonly Glide glide;
    private SKColor color = Colors.Fir;
    private SKColor track = Colors.Mist;
    private float width = 8;

    public ProgressCircle() => glide = new(this);

    /// <summary>From 0 to 1; a new value glides in.</summary>
    public float Value { get => glide.Target; set => glide.Target = value; }

    public SKColor Color { get => color; set => SetLook(ref color, value); }

    public SKColor Track { get => track; set => SetLook(ref track, value); }

    public float Width { get => width; set => SetLook(ref width, value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.DrawRing(box, width, track);
        // A shown share of 0.25 sweeps 90 degrees; at 0 the arc is left out.
        if (glide.Shown > 0)
            canvas.DrawRingPart(box, width, 0, 360 * glide.Shown, color);
    }
}
