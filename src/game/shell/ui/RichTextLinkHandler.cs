using Engine;
using Norvo.GameEngine.UI;

namespace Tqv.UI.Views;

/// <summary>Tells of clicks on the links in the text of its node.</summary>
/// <param name="linkHandlers">Nodes that answer them, or carry components that do.</param>
public sealed class RichTextLinkHandler(params Node[] linkHandlers) : Component, IPointerClickHandler
{
    public void OnPointerClick(PointerEvent pointer)
    {
        if (Node.Find<JText>()?.FindLink(pointer.Position) is not { } id)
            return;
        foreach (var handler in linkHandlers.SelectMany(node => node.Answering<IRichTextLinkHandler>()))
            handler.HandleLink(id);
    }
}
