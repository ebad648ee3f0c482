/*
 * Carries a width in X and a height in Y through JTween, while subclasses say in Sides where the
 * pair is kept.
 */
using System.Numerics;

namespace Norvo.GameEngine.UI.Tweening;

/// <summary>Changes a width, a height or both.</summary>
public abstract class JTweenSides : JTween
{
    public float Width { get; set; }

    public float Height { get; set; }

    public bool TweenWidth { get; set; } = true;

    public bool TweenHeight { get; set; } = true;

    protected abstract Vector2 Sides { get; set; }

    protected sealed override Vector4 Value
    {
        get => new(Sides, 0, 0);
        // A side that is switched off gets its present value back.
        set => Sides = new(TweenWidth ? value.X : Sides.X, TweenHeight ? value.Y : Sides.Y);
    }

    protected sealed override Vector4 EndValue => new(Width, Height, 0, 0);
}
