/*
 * Shows a toast on a gallery page and offers steps that replace it with other messages. The first
 * display and the steps go through the local Show, which empties the page before it adds a new
 * toast.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

public sealed class ToastEntry() : GalleryEntry("toast", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var page = new Node { Margins = default };
        Show("See Wrong turned ON", "powers/see-wrong");
        exhibit.Step("off", () => Show("See Wrong turned OFF", "powers/see-wrong"));
        exhibit.Step("no icon", () => Show("Your letters are kept"));
        exhibit.Step("long", () =>
            Show("Unable to submit the report at the moment. Please check your internet connection"));
        return page;

        void Show(string message, string? icon = null)
        {
            // ToArray takes a snapshot, so the loop does not depend on Children while its nodes
            // are destroyed.
            foreach (var old in page.Children.ToArray())
                old.Destroy();
            page.Add(new Toast(message, icon) { Anchor = new(0.5f) });
        }
    }
}
