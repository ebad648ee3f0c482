/*
 * Builds a gallery page from four sections, each a node of fixed height that carries one layout
 * group. Build ties a control and a step to objects inside the tree it returns, so both act on
 * what is shown; Section and Cells make the repeated nodes.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Extensions;
using Norvo.GameEngine.UI.Layout;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

/// <summary>A grid of two columns, one with as many as fit, a row that breaks like words, and a card as wide as its
/// text. They follow the window.</summary>
public sealed class LayoutEntry() : GalleryEntry("layout", "layout")
{
    public override Node Build(Exhibit exhibit)
    {
        exhibit.Stage.Default.Shape = CanvasShape.WideIfPossible;
        var columns = new JGridLayoutGroup
        {
            cellSize = new(200, 72), spacing = new(16), constraint = JGridLayoutGroup.Constraint.FixedColumnCount,
        };
        // The callback holds the same grid that goes into the first section below.
        exhibit.Value("columns", 2, count => columns.constraintCount = (int)count, 1, 4, isWhole: true);

        var text = new JText("iiii iiii", TextStyles.Heading);
        exhibit.Step("wide letters", () => text.text = "WWWW WWWW");
        // childForceExpandWidth is off here and in the section around the card, so that spare
        // width doesn't stretch the card and hide how it follows its text.
        var card = new Card
        {
            Components = [new JHorizontalLayoutGroup { Padding = new(32), childForceExpandWidth = false }],
            Children = [new() { Components = [text] }],
        };
        // A height of 248 holds three rows of 72 with two gaps of 16 (216 + 32), which is what
        // five cells in two columns need.
        return new Column
        {
            AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), Padding = new(32), Gap = 48,
            Rows =
            [
                Section(248, columns, Cells(200, 200, 200, 200, 200)),
                Section(248, new JGridLayoutGroup { cellSize = new(200, 72), spacing = new(16) },
                    Cells(Enumerable.Repeat(200, 12))),
                Section(248, new JGridLayoutGroupFlexible { Spacing = 16 },
                    Cells(120, 300, 180, 240, 420, 90, 200, 330, 150)),
                Section(116, new JHorizontalLayoutGroup { childForceExpandWidth = false }, card),
            ],
        };
    }

    private static Node Section(float height, LayoutGroup group, params Node[] children) =>
        new() { SizeDelta = new(0, height), Components = [group], Children = children };

    /// <summary>
    /// Numbers the cells from 1 in the order of the widths; each width travels as minWidth, for a
    /// group that asks its children.
    /// </summary>
    private static Node[] Cells(params IEnumerable<int> widths) =>
    [
        .. widths.Select((width, index) => new Surface
        {
            Color = Colors.FirTint, Corners = Measures.KeyCorner,
            Components = [new JLayoutElement { minWidth = width, minHeight = 72 }],
            Children =
            [
                new Text($"{index + 1}", TextStyles.Button with
                {
                    Color = Colors.FirDeep, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
                }) { Margins = default },
            ],
        }),
    ];
}
