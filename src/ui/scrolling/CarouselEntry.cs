/*
 * Builds a gallery page in which a carousel sits in a column between a heading and further rows,
 * all inside one scroll area. Build makes the carousel first, places it in the page, then links it
 * to the page's view and registers two steps that turn its pages. Challenge makes each carousel
 * page from a day of the week, which sets both its colours and its heading.
 */
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>A carousel on a page that scrolls itself: sideways turns the one, upwards moves the other.</summary>
public sealed class CarouselEntry() : GalleryEntry("carousel", "scrolling")
{
    public override Node Build(Exhibit exhibit)
    {
        // GetValues sorts by value and Sunday is 0, so the four pages run from Sunday to
        // Wednesday.
        var carousel = new Carousel
        {
            SizeDelta = new(0, 240 + Carousel.DotsHeight),
            Pages = [.. Enum.GetValues<DayOfWeek>().Take(4).Select(Challenge)],
        };
        var title = TextStyles.Title with { Horizontal = TextAlign.Center };
        var page = new ScrollArea
        {
            Margins = default,
            Content = new Column
            {
                Padding = new(0, 0, 32, 32), Gap = Measures.Space2,
                Rows =
                [
                    new Text("This week", title) { SizeDelta = new(0, 72) },
                    carousel,
                    .. LongPageEntry.Puzzles(12),
                ],
            },
        };
        // Set only here because each needs the other: the page's rows take the finished carousel,
        // and the carousel takes the page's view.
        carousel.Outer = page.View;
        exhibit.Step("next page", carousel.Snap.NextScreen);
        exhibit.Step("previous page", carousel.Snap.PreviousScreen);
        return page;
    }

    private static Node Challenge(DayOfWeek day)
    {
        var palette = Palette.Of(day);
        return new()
        {
            Children =
            [
                new Card
                {
                    Margins = new(32, 16, 32, 16), Color = palette.Ground,
                    Children =
                    [
                        new Text($"{day}'s challenge", TextStyles.Heading with { Color = palette.Deep })
                        {
                            Box = SKRect.Create(40, 32, 560, 60),
                        },
                        new ActionButton("Play") { Box = SKRect.Create(40, 112, 200, ActionButton.Height) },
                    ],
                },
            ],
        };
    }
}
