/*
 * Tweens SizeDelta and not Size, so Width and Height are meant as deltas too.
 */
using System.Numerics;

namespace Norvo.GameEngine.UI.Tweening;

public sealed class JTweenRectTransformSize : JTweenSides
{
    protected override Vector2 Sides { get => Node.SizeDelta; set => Node.SizeDelta = value; }

    protected override string? Missing => null;

    protected override bool CanSnap => true;
}
