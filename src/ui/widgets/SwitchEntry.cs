/*
 * Shows a row of three switches tied together by a toggle group, and below it a free switch with a
 * word and a check box. The control for "enabled" reaches only the lower two.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>Three switches of which one is on at a time, one with a word, and a check box.</summary>
public sealed class SwitchEntry() : GalleryEntry("switch", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var group = new JToggleGroup();
        var word = new Switch { OffWord = "OFF", Box = SKRect.Create(0, 108, Switch.Width, Switch.Height) };
        var box = new CheckBox { Box = SKRect.Create(160, 114, CheckBox.Side, CheckBox.Side) };
        exhibit.Value("enabled", true, isOn => word.Toggle.interactable = box.Toggle.interactable = isOn);
        // The size encloses the switches: 2 * 160 + 112 = 432 wide and 108 + 60 = 168 high.
        return new()
        {
            SizeDelta = new(432, 168), Components = [group],
            Children =
            [
                .. Enumerable.Range(0, 3).Select(index => new Switch
                {
                    Box = SKRect.Create(index * 160, 0, Switch.Width, Switch.Height), Toggle = { group = group },
                }),
                word, box,
            ],
        };
    }
}
