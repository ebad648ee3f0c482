/*
 * Fades the node's CanvasGroup through JTween; the alpha fills all four components, and only X is
 * written back.
 */
using System.Numerics;
using Engine;

namespace Norvo.GameEngine.UI.Tweening;

public sealed class JTweenAlpha : JTween
{
    public float Alpha { get; set; }

    protected override Vector4 Value { get => new(Group!.Alpha); set => Group!.Alpha = value.X; }

    protected override Vector4 EndValue => new(Alpha);

    protected override string? Missing => MissingUnless(Group, nameof(CanvasGroup));

    private CanvasGroup? Group => Node.Find<CanvasGroup>();
}
