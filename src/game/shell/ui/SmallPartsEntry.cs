/*
 * Puts three small controls on one node: a toggle that reports its changes, a progress ring driven
 * by a gallery value, and a text with two links. A click on a link goes from RichTextLinkHandler,
 * which asks the JText on its own node for the link's id, to the listener, which tells it to the
 * exhibit.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Norvo.UI.Gallery;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>A setting, a progress, and a text with links.</summary>
public sealed class SmallPartsEntry() : GalleryEntry("small-parts", "views")
{
    public override Node Build(Exhibit exhibit)
    {
        var toggle = new ToggleSlider { Box = SKRect.Create(0, 18, ToggleSlider.Width, ToggleSlider.Height) };
        toggle.OnValueChanged += isOn => exhibit.Tell(isOn ? "on" : "off");
        // Both steps flip the current state; they differ only in whether the knob is animated.
        exhibit.Step("slide", () => toggle.SetToggle(!toggle.IsOn, animate: true));
        exhibit.Step("jump", () => toggle.SetToggle(!toggle.IsOn, animate: false));
        var ring = new ProgressRing { Box = SKRect.Create(160, 0, 96, 96) };
        exhibit.Value("progress", 0.75f, ring.SetProgress);
        // Made before the tree because it is used twice there: as a child, and as the node that
        // the link handler searches for an IRichTextLinkHandler.
        var listener = new Listener(exhibit);
        return new()
        {
            SizeDelta = new(760, 200),
            Children =
            [
                toggle, ring, listener,
                new()
                {
                    Box = SKRect.Create(0, 120, 760, 72),
                    Components =
                    [
                        new JText("By playing you accept our <link=tos><b>terms</b></link> and our " +
                            "<link=privacy><b>privacy policy</b></link>", TextStyles.Caption),
                        new RichTextLinkHandler(listener),
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Needs no component, since the node itself implements the interface. It tells the bare id
    /// from the markup, such as "tos" or "privacy".
    /// </summary>
    private sealed class Listener(Exhibit exhibit) : Node, IRichTextLinkHandler
    {
        public void HandleLink(string id) => exhibit.Tell(id);
    }
}
