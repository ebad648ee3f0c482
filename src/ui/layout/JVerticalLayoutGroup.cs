/*
 * Turns the shared row-or-column group into a column by answering IsVertical with true.
 */
namespace Norvo.GameEngine.UI.Layout;

/// <summary>A column.</summary>
public class JVerticalLayoutGroup : JHorizontalOrVerticalLayoutGroup
{
    protected override bool IsVertical => true;
}
