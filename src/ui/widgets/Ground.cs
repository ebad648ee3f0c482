using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>The filled shape under a widget, which its control can tint.</summary>
public sealed class Ground : JGraphic
{
    private Corners corners = Corners.Pill;
    private Shadow? shadow;
    private float outline;
    private SKColor outlineColor;

    public Corners Corners { get => corners; set => Set(ref corners, value); }

    public Shadow? Shadow { get => shadow; set => Set(ref shadow, value); }

    /// <summary>Width of the line along the inside of the edge.</summary>
    public float Outline { get => outline; set => Set(ref outline, value); }

    public SKColor OutlineColor { get => outlineColor; set => Set(ref outlineColor, value); }

    /// <summary>Has no colour of its own and only darkens what is beneath, as far as it is tinted.</summary>
    public bool IsClear { get; set; }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        if (IsClear)
        {
            canvas.FillRound(box, corners, (SKColor)new SKColorF(0, 0, 0, 1 - tint.Red));
            return;
        }
        var shown = (SKColor)color.Times(tint);
        // A shadow would show through a pale surface.
        if (shadow is { } thrown && shown.Alpha == 255)
            canvas.DrawShadow(box, corners, thrown);
        canvas.FillRound(box, corners, shown);
        if (outline > 0)
            canvas.OutlineRound(box, corners, outline, outlineColor);
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        Redraw();
    }
}
