/*
 * Leads the tint or the own colour of the node's JGraphic to Color, with red, green, blue and
 * alpha as the four components that JTween blends. ColorComponentType is read at every step, so it
 * should stay the same while a tween runs.
 */
using System.Numerics;
using SkiaSharp;

namespace Norvo.GameEngine.UI.Tweening;

public sealed class JTweenColor : JTween
{
    public enum ColorComponent
    {
        /// <summary>The passing tint over all that the graphic draws.</summary>
        CanvasRenderer,

        /// <summary>The graphic's own colour.</summary>
        Graphic,
    }

    public SKColorF Color { get; set; } = SKColors.White;

    public ColorComponent ColorComponentType { get; set; }

    /// <summary>
    /// CanSnap stays false for colours: rounding would turn a channel of 0.4 into 0.
    /// </summary>
    protected override Vector4 Value
    {
        get => ToVector(IsTint ? Target!.tint : Target!.color);
        set
        {
            var color = new SKColorF(value.X, value.Y, value.Z, value.W);
            if (IsTint)
                Target!.tint = color;
            else
                Target!.color = color;
        }
    }

    protected override Vector4 EndValue => ToVector(Color);

    protected override string? Missing => MissingUnless(Target, ColorComponentType.ToString());

    private bool IsTint => ColorComponentType == ColorComponent.CanvasRenderer;

    private JGraphic? Target => Node.Find<JGraphic>();

    private static Vector4 ToVector(SKColorF color) => new(color.Red, color.Green, color.Blue, color.Alpha);
}
