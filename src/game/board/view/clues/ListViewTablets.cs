/*
 * Puts the clues of one direction on a card under a heading. The flag given to the constructor
 * picks both the heading and, in CreateRows, the entries, so showing both directions takes two
 * instances.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

/// <summary>One of the two lists beside the grid in the wide layout: the clues of one direction.</summary>
public sealed class ListViewTablets : ClueList
{
    internal static readonly TextStyle HeadingStyle =
        TextStyles.Caption with { Weight = 700, Color = Colors.Soft, Vertical = TextAlign.Center };

    private const float HeadingHeight = 68;

    private readonly bool isAcross;

    public ListViewTablets(bool isAcross) : base(side: 14, gap: 0, Colors.Card)
    {
        this.isAcross = isAcross;
        // The heading's box ends at 6 + 62 = 68, which is HeadingHeight, so the clues begin right
        // below it; change these numbers together.
        Area.Margins = new(0, HeadingHeight, 0, 0);
        var heading = new Text(isAcross ? "ACROSS" : "DOWN", HeadingStyle) { Box = SKRect.Create(26, 6, 300, 62) };
        Add(new Card
        {
            Margins = default, Corners = Measures.RowCorner, ClipCorner = Measures.RowCorner,
            Children = [heading, Area],
        });
    }

    protected override IEnumerable<Node> CreateRows(Puzzle puzzle) =>
        from entry in isAcross ? puzzle.AcrossEntries : puzzle.DownEntries
        select new ListItemEntry(entry, isTablet: true);
}
