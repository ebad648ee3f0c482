/*
 * Carries a node's X and Y scale in the first two parts of a Vector4; an axis that is switched off
 * keeps the node's present scale.
 */
using System.Numerics;

namespace Norvo.GameEngine.UI.Tweening;

public sealed class JTweenTransformScale : JTween
{
    public Vector2 Scale { get; set; } = Vector2.One;

    public bool TweenX { get; set; } = true;

    public bool TweenY { get; set; } = true;

    protected override Vector4 Value
    {
        get => new(Node.Scale, 0, 0);
        set => Node.Scale = new(TweenX ? value.X : Node.Scale.X, TweenY ? value.Y : Node.Scale.Y);
    }

    protected override Vector4 EndValue => new(Scale, 0, 0);

    protected override string? Missing => null;
}
