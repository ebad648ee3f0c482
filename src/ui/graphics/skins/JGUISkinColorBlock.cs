/*
 * Keeps named color blocks as one skin; Initialize swaps in a new list and leaves the old one
 * untouched.
 */
using Norvo.GameEngine.UI.Internal;

namespace Norvo.GameEngine.UI.Skinning;

public class JGUISkinColorBlock : JGUISkinAbstract
{
    public List<ColorBlockElement> ColorBlockMap { get; set; } = [];

    public override void Initialize() => ColorBlockMap = [];
}

public class ColorBlockElement : SkinElement
{
    public JColorBlock ColorBlock { get; set; }
}
