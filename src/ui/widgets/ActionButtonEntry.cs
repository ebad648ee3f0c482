/*
 * Builds one button and gives the exhibit named steps that all change that same button, so what
 * one step sets stays for those after it.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

public sealed class ActionButtonEntry() : GalleryEntry("button", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var button = new ActionButton("Play on") { SizeDelta = new(440, ActionButton.Height) };
        exhibit.Step("disable", () => button.Interactable = false);
        exhibit.Step("enable", () => button.Interactable = true);
        // Each turn has its own look for its closure to keep. A new Look gets a step here unasked,
        // but needs its row in Colorings.
        foreach (var look in Enum.GetValues<ActionButton.Look>())
            exhibit.Step($"{look}".ToLowerInvariant(), () => button.Kind = look);
        exhibit.Step("icon", () => button.Icon = "icons/video");
        exhibit.Step("main", () =>
        {
            button.IsMain = true;
            // IsMain changes only the letters, so the size is set beside it.
            button.SizeDelta = new(888, ActionButton.MainHeight);
        });
        exhibit.Step("long caption", () => button.Caption = "Play on with all the letters that you have found so far");
        return button;
    }
}
