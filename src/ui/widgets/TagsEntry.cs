/*
 * Shows a bell with a count badge, a pill with a coin and a discount tag in one row, with controls
 * for the count and the coins.
 */
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>What stands beside other things: counts, prices, discounts.</summary>
public sealed class TagsEntry() : GalleryEntry("tags", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        // Measured from the bell, whose child it is: it starts 8 above the bell and ends at 68, 16
        // beyond its right edge.
        var badge = new CountBadge { Box = SKRect.Create(36, -8, 32, 32), Pivot = new(0, 0.5f) };
        var coins = new Pill("", "items/coin") { Anchor = new(0, 0.5f), AnchoredPosition = new(120, 0) };
        exhibit.Value("count", 3, count => badge.Count = (int)count, 0, 120, isWhole: true);
        exhibit.Value("coins", 1240, count => coins.Text = $"{count}", 0, 99_999, isWhole: true);
        return new()
        {
            SizeDelta = new(520, 104),
            Children =
            [
                new Picture("icons/bell", Colors.Ink) { Box = SKRect.Create(0, 26, 52, 52), Children = [badge] },
                coins,
                new DiscountTag("50%", "OFF") { Box = SKRect.Create(416, 0, 104, 104) },
            ],
        };
    }
}
