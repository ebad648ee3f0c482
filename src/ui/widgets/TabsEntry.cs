/*
 * Shows the bottom tabs together with two rows of segmented tabs, one with icons and one with
 * captions only, on a node that spans its parent. A control sets the count on one of the bottom
 * tabs.
 */
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

public sealed class TabsEntry() : GalleryEntry("tabs", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var pages = new BottomTabs(
            ("Profile", "icons/profile"), ("Puzzles", "icons/puzzles"), ("Home", "icons/home"),
            ("Tournaments", "icons/trophy"), ("Store", "icons/shop"))
        {
            AnchorMax = new(1, 0), Pivot = new(0.5f, 0), SizeDelta = new(0, BottomTabs.Height), Selected = 2,
        };
        // The control offers whole numbers from 0 to 120, and the cast turns them into the integer
        // that is passed on.
        exhibit.Value("new things", 3, count => pages.SetCount(1, (int)count), 0, 120, isWhole: true);
        return new()
        {
            Margins = default,
            Children =
            [
                new SegmentedTabs(("Regular", "icons/puzzles"), ("Mini", "days/mini"), ("Midi", "days/midi"))
                {
                    // This row ends at 32 + 84 = 116, which leaves a gap of 32 above the next one.
                    Box = SKRect.Create(32, 32, 1016, SegmentedTabs.Height),
                },
                new SegmentedTabs("Across", "A caption that is far too long")
                {
                    Box = SKRect.Create(32, 148, 520, SegmentedTabs.Height),
                },
                pages,
            ],
        };
    }
}
