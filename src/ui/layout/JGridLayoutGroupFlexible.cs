/*
 * Breaks the children into rows by their preferred widths and aligns each row on its own.
 * SetLayout serves all passes: without an axis it only adds up the height, with one it also places
 * the children along it, row by row through LayoutRow. Both methods share the list row, which is
 * refilled for each row. MeasureHeight has to run before the vertical pass, because middle
 * alignment reads the layoutHeight that it stores.
 */
using Engine;

namespace Norvo.GameEngine.UI.Extensions;

/// <summary>Lets the children flow like words in a paragraph: a child that does not fit begins a new row.</summary>
public class JGridLayoutGroupFlexible : LayoutGroup
{
    private readonly List<Node> row = [];
    private float gap;
    private bool expandsWidth;
    private bool expandsHeight;
    private float layoutHeight;

    public float Spacing { get => gap; set => Set(ref gap, value); }

    /// <summary>The flexible children of a row fill it.</summary>
    public bool ChildForceExpandWidth { get => expandsWidth; set => Set(ref expandsWidth, value); }

    /// <summary>Every child is as high as its row.</summary>
    public bool ChildForceExpandHeight { get => expandsHeight; set => Set(ref expandsHeight, value); }

    /// <summary>
    /// The alignments are numbered row by row, three to a row: 5 is right, as 5 % 3 = 2, and
    /// middle, as 5 / 3 = 1.
    /// </summary>
    public bool IsCenterAlign => (int)ChildAlignment % 3 == 1;

    public bool IsRightAlign => (int)ChildAlignment % 3 == 2;

    public bool IsMiddleAlign => (int)ChildAlignment / 3 == 1;

    public bool IsLowerAlign => (int)ChildAlignment / 3 == 2;

    public override void MeasureWidth()
    {
        base.MeasureWidth();
        SetLayoutInput(Axis.Horizontal, new(GetGreatestMinimumChildWidth() + Padding.Along(Axis.Horizontal), -1, -1));
    }

    public override void MeasureHeight()
    {
        layoutHeight = SetLayout(null);
        SetLayoutInput(Axis.Vertical, new(layoutHeight, layoutHeight, -1));
    }

    public override void SetLayoutHorizontal() => SetLayout(Axis.Horizontal);

    public override void SetLayoutVertical() => SetLayout(Axis.Vertical);

    public float GetGreatestMinimumChildWidth() =>
        LayoutChildren.Select(child => Engine.Layout.SizeOf(child, Axis.Horizontal).Minimum).DefaultIfEmpty(0).Max();

    /// <summary>Answers the height that all rows need, and places the children along an axis if one is given.</summary>
    private float SetLayout(Axis? axis)
    {
        // From the lower edge the rows grow upwards and are filled from the last child on.
        var ordered = IsLowerAlign ? LayoutChildren.AsEnumerable().Reverse() : LayoutChildren;
        var working = Node.Size.X - Padding.Along(Axis.Horizontal);
        float offset = IsLowerAlign ? Padding.Bottom : Padding.Top;
        float width = 0, height = 0;
        row.Clear();
        foreach (var child in ordered)
        {
            // Capped to the room, so a child that is too wide gets a row of its own and shrinks to
            // fit.
            var childWidth = Math.Min(Preferred(child, Axis.Horizontal), working);
            if (row.Count > 0)
                width += Spacing;
            // The width already holds the gap before this child, so closing the row takes it off
            // again. With room for 300, gaps of 10 and children of 140, two make 290; the third
            // finds 300 + 140 and begins a new row.
            if (row.Count > 0 && width + childWidth > working)
            {
                LayoutRow(width - Spacing, height, working, offset, axis);
                offset += height + Spacing;
                width = height = 0;
                row.Clear();
            }
            width += childWidth;
            row.Add(child);
            height = Math.Max(height, Preferred(child, Axis.Vertical));
        }
        // The last row is still open when the loop ends. Without children it is empty, and the
        // answer is just the padding.
        LayoutRow(width, height, working, offset, axis);
        return offset + height + (IsLowerAlign ? Padding.Top : Padding.Bottom);
    }

    private void LayoutRow(float rowWidth, float rowHeight, float maxWidth, float offset, Axis? axis)
    {
        if (axis is not { } along)
            return;
        var top = CalculateRowVerticalOffset(offset, rowHeight);
        float x = Padding.Left;
        float extra = 0;
        // Flexible children share the rest evenly: 290 used of 300 gives two of them 5 each. In
        // this mode the horizontal alignment is not applied, so a row without flexible children
        // stays at the left.
        if (ChildForceExpandWidth)
            extra = row.Count(IsFlexible) is > 0 and var flexible ? (maxWidth - rowWidth) / flexible : 0;
        else if (IsCenterAlign)
            x += (maxWidth - rowWidth) * 0.5f;
        else if (IsRightAlign)
            x += maxWidth - rowWidth;

        // Lower alignment collected the row from the last child on; turning it round restores the
        // order from left to right.
        foreach (var child in IsLowerAlign ? row.AsEnumerable().Reverse() : row)
        {
            var width = Math.Min(Preferred(child, Axis.Horizontal) + (IsFlexible(child) ? extra : 0), maxWidth);
            var height = ChildForceExpandHeight ? rowHeight : Preferred(child, Axis.Vertical);
            var y = top + (IsMiddleAlign ? (rowHeight - height) * 0.5f : IsLowerAlign ? rowHeight - height : 0);
            if (along == Axis.Horizontal)
                PlaceChild(child, along, x, width);
            else
                PlaceChild(child, along, y, height);
            x += width + Spacing;
        }
    }

    /// <summary>
    /// For lower alignment the offset counts from the bottom edge: in a node 500 high, an offset of
    /// 10 and a row of 50 give a top of 440. For middle alignment the whole block of rows is
    /// centred first.
    /// </summary>
    private float CalculateRowVerticalOffset(float offset, float rowHeight) =>
        IsLowerAlign ? Node.Size.Y - offset - rowHeight
        : IsMiddleAlign ? Node.Size.Y * 0.5f - layoutHeight * 0.5f + offset
        : offset;

    private static float Preferred(Node child, Axis axis) => Engine.Layout.SizeOf(child, axis).Preferred;

    private static bool IsFlexible(Node child) => Engine.Layout.SizeOf(child, Axis.Horizontal).Flexible > 0;
}
