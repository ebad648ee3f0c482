/*
 * Shows a column of 30 puzzle cards in a scroll area, with steps that move to either end and a
 * switch that enables or disables the scroll view.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

/// <summary>A page that is longer than any window.</summary>
public sealed class LongPageEntry() : GalleryEntry("page", "scrolling")
{
    public override Node Build(Exhibit exhibit)
    {
        var page = new ScrollArea
        {
            Margins = default,
            Content = new Column { Padding = new(0, 0, 32, 32), Gap = Measures.Space2, Rows = Puzzles(30) },
        };
        exhibit.Step("to the end", () => page.View.LerpToEnd(0.5f));
        exhibit.Step("to the start", () => page.View.LerpToStart(0.5f));
        exhibit.Value("can scroll", true, canScroll => page.View.Enabled = canScroll);
        return page;
    }

    /// <summary>
    /// Lazy: each enumeration makes new nodes. The remainder keeps the day within the week, so
    /// puzzle 1 is Monday's and 7 Sunday's. The number also serves as the day of a month, which
    /// holds up to 31.
    /// </summary>
    internal static IEnumerable<Node> Puzzles(int count) => Enumerable.Range(1, count).Select(number => new Node
    {
        SizeDelta = new(0, PuzzleCard.Height),
        Children =
        [
            new PuzzleCard(PuzzleKind.Of(DayOfWeek.Sunday + number % 7))
            {
                Margins = new(Measures.Space4, 0, Measures.Space4, 0),
                Title = ($"Puzzle {number}", $"03/{number:00}/2026"),
                Line = "A puzzle you have not played yet", Action = { Caption = "Play" },
            },
        ],
    });
}
