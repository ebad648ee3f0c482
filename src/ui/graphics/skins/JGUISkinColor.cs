/*
 * Keeps named colors as one skin; Initialize swaps in a new, empty list.
 */
using SkiaSharp;

namespace Norvo.GameEngine.UI.Skinning;

public class JGUISkinColor : JGUISkinAbstract
{
    public List<ColorElement> ColorMap { get; set; } = [];

    public override void Initialize() => ColorMap = [];
}

public class ColorElement : SkinElement
{
    public SKColorF Color { get; set; }
}
