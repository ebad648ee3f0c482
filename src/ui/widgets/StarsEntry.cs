/*
 * Shows a row of stars on Monday's ground, two of them earned at first, with steps that replay the
 * earning of none to three.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

public sealed class StarsEntry() : GalleryEntry("stars", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var palette = Palette.Of(DayOfWeek.Monday);
        var stars = new Stars(palette.Deep.WithAlpha(51)) { Anchor = new(0.5f), Count = 2 };
        for (var count = 0; count <= 3; count++)
        {
            // The closure needs its own copy: the loop variable is shared and stands at 4 after
            // the loop.
            var earned = count;
            exhibit.Step($"earn {earned}", () => stars.Earn(earned, star => exhibit.Tell($"star {star + 1} appears")));
        }
        return new Surface
        {
            SizeDelta = new(888, 280), Color = palette.Ground, Corners = Measures.CardCorner, Children = [stars],
        };
    }
}
