using SkiaSharp;

namespace Engine;

/// <summary>A filled rectangle with round corners, shadow and outline, each where it is wanted.</summary>
public class Surface : Node
{
    private SKColor color = SKColors.Transparent;
    private Corners corners;
    private Shadow? shadow;
    private float outline;
    private SKColor outlineColor;

    public SKColor Color { get => color; set => SetLook(ref color, value); }

    public Corners Corners { get => corners; set => SetLook(ref corners, value); }

    public Shadow? Shadow { get => shadow; set => SetLook(ref shadow, value); }

    /// <summary>Width of the line along the inside of the edge.</summary>
    public float Outline { get => outline; set => SetLook(ref outline, value); }

    public SKColor OutlineColor { get => outlineColor; set => SetLook(ref outlineColor, value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        if (shadow is { } thrown)
            canvas.DrawShadow(box, corners, thrown);
        if (color.Alpha > 0)
            canvas.FillRound(box, corners, color);
        if (outline > 0)
            canvas.OutlineRound(box, corners, outline, outlineColor);
    }
}
