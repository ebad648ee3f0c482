/*
 * Checks where layout groups, size fitters, aspect ratios and edge alignment put nodes on a real
 * stage. Child makes a leaf with fixed wishes, Fitted wraps nodes in a column that takes its
 * height from them, and Place sets a group in a box of 280 x 100, ticks the loop once and hands
 * back the children. The tests then compare the children's boxes, whose tops count downwards. A
 * test that changes a size afterwards has to tick again before it reads the result.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Extensions;
using Norvo.GameEngine.UI.Layout;
using SkiaSharp;

namespace Norvo.UI.Tests;

public class LayoutTests
{
    private readonly Loop loop = new();
    private readonly Stage stage;

    /// <summary>
    /// xUnit builds a new instance for each case, so no nodes are left over from another one.
    /// </summary>
    public LayoutTests() => stage = new(loop, new(1080, 1920));

    [Fact]
    public void ARowSharesOutTheRoomBetweenItsChildren()
    {
        var row = Place(new JHorizontalLayoutGroup { spacing = 10, Padding = new(5) },
            Child(40, flexible: 1), Child(40, flexible: 3));

        // Padding and spacing leave 280 - 10 - 10 = 260. The children ask for 80 of it, and the
        // other 180 is shared 1 to 3: 40 + 45 = 85 and 40 + 135 = 175. The second starts at 5 + 85
        // + 10 = 100.
        Assert.Equal([(5, 85), (100, 175)], row.Select(child => (child.Box.Left, child.Box.Width)));
        Assert.All(row, child => Assert.Equal((5, 90), (child.Box.Top, child.Box.Height)));
    }

    [Theory]
    [InlineData(ChildAlignment.UpperCenter, 100, 0)]
    [InlineData(ChildAlignment.LowerRight, 200, 80)]
    public void ARowThatDoesNotExpandIsAligned(ChildAlignment alignment, float left, float top)
    {
        var row = Place(
            new JHorizontalLayoutGroup
            {
                ChildAlignment = alignment, childForceExpandWidth = false, childForceExpandHeight = false,
            },
            Child(40), Child(40));

        // The two children take 80 of 280, so the centre leaves 100 on the left and the right side
        // 200. At the bottom the top edge is 100 - 20 = 80.
        Assert.Equal([(left, top), (left + 40, top)], row.Select(child => (child.Box.Left, child.Box.Top)));
    }

    [Fact]
    public void FiveCellsInTwoColumnsFillThreeRowsInOrder()
    {
        var grid = new JGridLayoutGroup
        {
            cellSize = new(50, 20), constraint = JGridLayoutGroup.Constraint.FixedColumnCount, constraintCount = 2,
        };
        var cells = Place(grid, Child(1), Child(1), Child(1), Child(1), Child(1));

        Assert.Equal(
            [(0, 0), (50, 0), (0, 20), (50, 20), (0, 40)], cells.Select(cell => (cell.Box.Left, cell.Box.Top)));
        Assert.Equal((2, 3), (grid.HorizontalElements, grid.VerticalElements));
        // The full first row holds 2 cells, and the last one holds what remains, 5 - 2 * 2 = 1.
        Assert.Equal(2, grid.GetNumberOfElementsAtStart(JGridLayoutGroup.Axis.Vertical));
        Assert.Equal(1, grid.GetNumberOfElementsAtEnd(JGridLayoutGroup.Axis.Vertical));
    }

    [Theory]
    [InlineData(ChildAlignment.UpperLeft, new[] { 0f, 130, 0 }, new[] { 0f, 0, 50 })]
    [InlineData(ChildAlignment.LowerLeft, new[] { 0f, 0, 130 }, new[] { 10f, 60, 60 })]
    public void ChildrenFlowLikeWords(ChildAlignment alignment, float[] left, float[] top)
    {
        // Two children with their gap take 250 of 280, and a third would need 380, so it wraps.
        // With LowerLeft the lines fill from the end: the first child is alone in the upper line,
        // and the 90 of both lines start at 100 - 90 = 10.
        var flow = Place(new JGridLayoutGroupFlexible { Spacing = 10, ChildAlignment = alignment },
            Child(120, 40), Child(120, 40), Child(120, 40));

        Assert.Equal(left, flow.Select(child => child.Box.Left));
        Assert.Equal(top, flow.Select(child => child.Box.Top));
    }

    [Fact]
    public void NestedFittersGrowTogether()
    {
        var inner = new JLayoutElement { minHeight = 40 };
        var innerBox = Fitted(new Node { Components = [inner] });
        var outerBox = Fitted(innerBox, Child(0, 30));
        stage.Default.Page.Add(outerBox);
        loop.Tick(0.1);
        // The inner box is 40 + 2 * 5 = 50 high. The outer one adds the gap, the second child and
        // its own padding: 50 + 10 + 30 + 10 = 100.
        Assert.Equal(100, outerBox.Size.Y);

        inner.minHeight = 140;
        // A single tick must carry the change through both levels; an outer box that measured
        // before the inner one had grown would still be 100 high.
        loop.Tick(0.1);

        Assert.Equal(150, innerBox.Size.Y);
        Assert.Equal(200, outerBox.Size.Y);
    }

    [Fact]
    public void ACardGrowsWithItsText()
    {
        var text = new JText("iiii iiii", new());
        var element = new JLayoutElement { useJTextWidth = true, useJTextHeight = true };
        var group = new JHorizontalLayoutGroup { Padding = new(10) };
        var fitter = new JContentSizeFitter
        {
            LayoutGroup = group, horizontalFit = JContentSizeFitter.JFitMode.MinSize,
        };
        var card = new Node
        {
            Children = [new() { Components = [text, element] }], Components = [group, fitter],
        };
        stage.Default.Page.Add(card);
        loop.Tick(0.1);
        var narrow = card.Size;

        // Both texts have nine characters in the same places, so only the width of the glyphs
        // changes and the height must stay.
        text.text = "WWWW WWWW";
        loop.Tick(0.1);

        Assert.Equal(text.Layout.Size.Width + 20, card.Size.X, 0.01);
        Assert.InRange(card.Size.X, narrow.X * 2, narrow.X * 6);
        Assert.Equal(narrow.Y, card.Size.Y);
    }

    [Theory]
    [InlineData(JAspectRatioFitter.AspectMode.FitInParent, 200, 100)]
    [InlineData(JAspectRatioFitter.AspectMode.EnvelopeParent, 400, 200)]
    public void ANodeKeepsItsRatioInItsParent(JAspectRatioFitter.AspectMode mode, float width, float height)
    {
        var node = new Node { Components = [new JAspectRatioFitter { aspectMode = mode, aspectRatio = 2 }] };
        stage.Default.Page.Add(new Node { Box = SKRect.Create(0, 0, 400, 100), Children = [node] });

        // The parent is 400 x 100. To fit inside, the height of 100 decides and the width is 200;
        // to cover the parent, the width of 400 decides and the height is 200. No tick is needed
        // before the size is read.
        Assert.Equal(new(width, height), node.Size);
    }

    [Fact]
    public void EdgesAreBroughtTogether()
    {
        var one = new Node { Box = SKRect.Create(80, 100, 10, 10) };
        var other = new Node { Box = SKRect.Create(50, 50, 10, 10) };
        stage.Default.Page.Add(one);
        stage.Default.Page.Add(other);

        // The result is the offset that would bring the edges together, with up as positive, and
        // the node itself stays put: only adding the offset to Position below takes its top from
        // 100 to 50. With two edges, the first is the node's own: its right at 90 goes to the
        // other's left at 50, hence -40.
        Assert.Equal(new(0, 50, 0), one.AlignEdges(other, RectEdge.Top));
        Assert.Equal(new(-40, 0, 0), one.AlignEdges(other, RectEdge.Right, RectEdge.Left));
        one.Position += new Vector2(0, 50);
        Assert.Equal(50, one.Box.Top, 0.001);
    }

    [Fact]
    public void ASmallestSizeBetweenLimitsThatCrossIsTheUpperOne()
    {
        var element = new JLayoutElement { minWidthLimit = 50, maxWidthLimit = 30 };
        // 40 lies below the lower limit and above the upper one. Math.Clamp would throw for limits
        // in this order.
        element.minWidth = 40;
        Assert.Equal(30, element.minWidth);
    }

    private static Node Child(float width, float height = 20, float flexible = -1) => new()
    {
        Components =
        [
            new JLayoutElement
            {
                // The smallest height equals the preferred one, so a fitter that goes by either
                // gets the same number.
                preferredWidth = width, preferredHeight = height, minHeight = height, flexibleWidth = flexible,
            },
        ],
    };

    private static Node Fitted(params Node[] children)
    {
        // The fitter must be given the same group and element objects that sit on the node, not
        // equal ones.
        var group = new JVerticalLayoutGroup { spacing = 10, Padding = new(5) };
        var element = new JLayoutElement();
        return new()
        {
            Children = children,
            Components = [group, element, new JContentSizeFitter { LayoutGroup = group, LayoutElement = element }],
        };
    }

    private Node[] Place(LayoutGroup group, params Node[] children)
    {
        stage.Default.Page.Add(
            new Node { Box = SKRect.Create(0, 0, 280, 100), Children = children, Components = [group] });
        loop.Tick(0.1);
        return children;
    }
}
