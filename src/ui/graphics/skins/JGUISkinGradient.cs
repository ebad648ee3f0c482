/*
 * Keeps named gradients as one skin, each given by the colors of its four corners; Initialize
 * swaps in a new, empty list.
 */
using SkiaSharp;

namespace Norvo.GameEngine.UI.Skinning;

public class JGUISkinGradient : JGUISkinAbstract
{
    public List<GradientElement> GradientMap { get; set; } = [];

    public override void Initialize() => GradientMap = [];
}

public class GradientElement : SkinElement
{
    public SKColorF TopLeft { get; set; }

    public SKColorF TopRight { get; set; }

    public SKColorF BottomLeft { get; set; }

    public SKColorF BottomRight { get; set; }
}
