namespace Norvo.GameEngine.UI;

/// <summary>For lists with several kinds of rows.</summary>
public interface IJScrollViewDelegate
{
    /// <summary>The template for an entry: always the same one for the same kind, and of a class of its own.</summary>
    JScrollViewElement GetScrollViewElement(JScrollViewElementData entry);
}
