/*
 * Lays the across clues and then the down clues in one column. The constructor sets up the area
 * that holds them, CreateRows yields the rows in order, and the nested Divider paints the heading
 * between the two directions.
 */
using Engine;
using Norvo.UI;
using SkiaSharp;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

/// <summary>The list that takes the place of the grid in the narrow layout: all clues with their letters.</summary>
public sealed class ListView : ClueList
{
    public ListView() : base(BoardLayout.NarrowMargin, gap: 14, Colors.Paper)
    {
        Area.Margins = default;
        Add(Area);
    }

    protected override IEnumerable<Node> CreateRows(Puzzle puzzle)
    {
        foreach (var entry in puzzle.AcrossEntries)
            yield return new ListItemEntry(entry, isTablet: false);
        if (puzzle.DownEntriesCount > 0)
            yield return new Divider();
        foreach (var entry in puzzle.DownEntries)
            yield return new ListItemEntry(entry, isTablet: false);
    }

    private sealed class Divider : Text
    {
        private const float WordRoom = 66;

        public Divider() : base("DOWN", ListViewTablets.HeadingStyle with { Horizontal = TextAlign.Center }) =>
            SizeDelta = new(0, 48);

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            base.Draw(canvas, size);
            // At a width of 400 each line is 200 - 66 = 134 long: one runs from 0 to 134, the
            // other from 266 to 400, which leaves 132 for the word.
            var length = size.Width / 2 - WordRoom;
            foreach (var left in (ReadOnlySpan<float>)[0, size.Width - length])
                canvas.FillRound(SKRect.Create(left, size.Height / 2 - 1, length, 2), 0, Colors.Line);
        }
    }
}
