/*
 * Sets the direction to horizontal; the base class measures and places.
 */
namespace Norvo.GameEngine.UI.Layout;

/// <summary>A row.</summary>
public class JHorizontalLayoutGroup : JHorizontalOrVerticalLayoutGroup
{
    protected override bool IsVertical => false;
}
