/*
 * Keeps named sprites and a packing tag as one skin; Initialize renews the sprites but leaves the
 * tag.
 */
namespace Norvo.GameEngine.UI.Skinning;

public class JGUISkinSprite : JGUISkinAbstract
{
    public List<SpriteElement> SpriteMap { get; set; } = [];

    public string? AtlasPackingTag { get; set; }

    public override void Initialize() => SpriteMap = [];
}

public class SpriteElement : SkinElement
{
    public Sprite? Sprite { get; set; }
}
