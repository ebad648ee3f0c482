/*
 * Shows a pop-up with everything it can hold, then offers steps that strip its head, take away an
 * action or overfill it. The steps change the same living pop-up through its setters, each of
 * which brings the frame up to date, so nothing has to be built again.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

public sealed class PopupEntry() : GalleryEntry("popup", "widgets")
{
    private const string Sentence = "A pop-up may have much to say, and all of it can be read. ";

    public override Node Build(Exhibit exhibit)
    {
        var palette = Palette.Of(DayOfWeek.Monday);
        var stars = new Stars(palette.Deep.WithAlpha(51)) { Anchor = new(0.5f), Count = 3 };
        var popup = new PopupFrame
        {
            Palette = palette, Title = "Melody Monday", Closed = () => exhibit.Tell("closed"),
            HeadContent = new Node { SizeDelta = new(0, 240), Children = [stars] },
            Content = Words("Stuck on a word? Its crossing words give you the letters!", 120),
            Main = new("Next") { IsMain = true },
            Second = new("Share") { Kind = ActionButton.Look.Secondary, Icon = "icons/share" },
        };
        exhibit.Step("plain", () =>
        {
            // Without a palette the head draws no ground and the title goes back to ink.
            popup.Palette = null;
            popup.HeadContent = null;
        });
        // Destroys the button, and the main action takes the whole width.
        exhibit.Step("one action", () => popup.Second = null);
        exhibit.Step("long text", () =>
        {
            popup.Title = "A title that is so long that it needs a second line in any window";
            // The height of 2600 is there to outgrow the window, so that the content scrolls
            // between head and actions.
            popup.Content = Words(string.Concat(Enumerable.Repeat(Sentence, 60)), 2600);
            popup.Main!.Caption = "A main action with far too many words on it";
            popup.Second!.Caption = "And another";
        });
        return popup;
    }

    /// <summary>
    /// The frame goes by the height given here and doesn't measure the text, so it has to be enough
    /// for all lines. The 32 on the right keeps the words out of the scrollbar's room.
    /// </summary>
    private static Node Words(string text, float height) => new()
    {
        SizeDelta = new(0, height),
        Children = [new Text(text, TextStyles.Body with { Wrap = true }) { Margins = new(0, 24, 32, 0) }],
    };
}
