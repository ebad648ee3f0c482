/*
 * Shows one round button, and lets the viewer enlarge it, switch it on and off and give it the
 * look it has on a card.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

public sealed class RoundButtonEntry() : GalleryEntry("round-button", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var button = new RoundButton("icons/settings") { SizeDelta = new(RoundButton.Small) };
        // There is no step back to the small size.
        exhibit.Step("large", () => button.SizeDelta = new(RoundButton.Large));
        exhibit.Value("enabled", true, isOn => button.Button.interactable = isOn);
        exhibit.Value("on a card", false, isOn => button.IsOnCard = isOn);
        return button;
    }
}
