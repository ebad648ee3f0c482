using System.Numerics;
using Norvo.GameEngine.UI.Layout;

namespace Norvo.GameEngine.UI.Tweening;

/// <summary>Changes the smallest size that its node has in a layout.</summary>
public sealed class JTweenLayoutElement : JTweenSides
{
    protected override Vector2 Sides
    {
        get => new(Target!.minWidth, Target.minHeight);
        set => (Target!.minWidth, Target.minHeight) = (value.X, value.Y);
    }

    protected override string? Missing => MissingUnless(Target, nameof(JLayoutElement));

    private JLayoutElement? Target => Node.Find<JLayoutElement>();
}
