/*
 * Shows a small pop-up on a page that spans its parent, and has steps that replace it with other
 * figures, texts and buttons. Ask does this work: it clears the page and adds a new pop-up whose
 * buttons tell the exhibit their own caption.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

public sealed class SmallPopupEntry() : GalleryEntry("small-popup", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var page = new Node { Margins = default, Components = [new KeyScope { IsPopup = true }] };
        // Called once directly, so the page isn't empty before a step is chosen.
        Ask("powers/reveal-word", "Reveal Word", "Show an entire word in the puzzle for 30 coins?",
            "Use it", "Not now");
        exhibit.Step("no connection", () =>
            Ask("mirel/unplugged", "No connection", "Velloran is out of reach just now. Please check your network.",
                "Try again"));
        exhibit.Step("leave", () =>
            Ask("mirel/write", "Leave this puzzle?", "Your letters and your time are kept.", "Leave", "Stay"));
        // The message repeats seven characters 400 times, 2800 in all, to show how the pop-up
        // copes with too much text.
        exhibit.Step("long text", () =>
            Ask("mirel/wave", "A title that needs more than one line", string.Concat(Enumerable.Repeat("Words. ", 400)),
                "A main action with far too many words", "No"));
        return page;

        void Ask(string figure, string title, string message, string main, string? second = null)
        {
            // Loops over a copy, so that destroying a child can't disturb the enumeration.
            foreach (var old in page.Children.ToArray())
                old.Destroy();
            page.Add(new SmallPopup(figure, title, message)
            {
                Main = new(main, () => exhibit.Tell(main)) { IsMain = true },
                Second = second is null
                    ? null
                    : new(second, () => exhibit.Tell(second)) { IsMain = true, Kind = ActionButton.Look.Secondary },
            });
        }
    }
}
