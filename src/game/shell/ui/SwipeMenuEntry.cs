/*
 * Shows the swipe menu with up to seven cards, one for each day of the week. Changing the number
 * of cards builds them all anew and hands them to SetCards, which replaces the old carousel, with
 * index 2 as the starting card.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

public sealed class SwipeMenuEntry() : GalleryEntry("card-carousel", "views")
{
    public override Node Build(Exhibit exhibit)
    {
        var menu = new SwipeMenu { SizeDelta = new(1080, 600) };
        // The event counts from 0, so index 2 is told as card 3.
        menu.AnimateButton += card => exhibit.Tell($"card {card + 1} is in the middle");
        exhibit.Value("cards", 7, count => menu.SetCards([.. Enumerable.Range(0, (int)count).Select(CardOf)], 2), 0, 7,
            isWhole: true);
        return menu;
    }

    /// <summary>
    /// Takes 0 for Sunday to 6 for Saturday, which is why the value above stops at 7 cards. The
    /// size set here counts: SetCards measures the first card to size the carousel.
    /// </summary>
    private static Card CardOf(int day)
    {
        var palette = Palette.Of((DayOfWeek)day);
        return new()
        {
            SizeDelta = new(460, 480), Color = palette.Ground,
            Children =
            [
                new DayIcon(PuzzleKind.Of((DayOfWeek)day)) { Anchor = new(0.5f), SizeDelta = new(200) },
                new Text($"{(DayOfWeek)day}", TextStyles.Heading with
                {
                    Color = palette.Deep, Horizontal = TextAlign.Center,
                })
                {
                    AnchorMax = new(1, 0), Pivot = new(0.5f, 0), SizeDelta = new(0, 72), AnchoredPosition = new(0, 24),
                },
            ],
        };
    }
}
