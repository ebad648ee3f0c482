/*
 * Tweens the font size of the node's JText through JTween; without CanSnap, the sizes between
 * aren't rounded to whole numbers.
 */
using System.Numerics;

namespace Norvo.GameEngine.UI.Tweening;

public sealed class JTweenFontSize : JTween
{
    public float FontSize { get; set; }

    protected override Vector4 Value { get => new(Target!.fontSize); set => Target!.fontSize = value.X; }

    protected override Vector4 EndValue => new(FontSize);

    protected override string? Missing => MissingUnless(Target, nameof(JText));

    private JText? Target => Node.Find<JText>();
}
