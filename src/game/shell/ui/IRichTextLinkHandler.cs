/*
 * Receives the link id when RichTextLinkHandler finds a clicked link.
 */
namespace Tqv.UI.Views;

public interface IRichTextLinkHandler
{
    void HandleLink(string id);
}
