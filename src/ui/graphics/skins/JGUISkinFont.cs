using Engine;

namespace Norvo.GameEngine.UI.Skinning;

public class JGUISkinFont : JGUISkinAbstract
{
    public List<FontElement> FontMap { get; set; } = [];

    public override void Initialize() => FontMap = [];
}

public class FontElement : SkinElement
{
    public FontFace? Font { get; set; }

    /// <summary>The name of a way to draw its letters.</summary>
    public string? MaterialPreset { get; set; }
}
