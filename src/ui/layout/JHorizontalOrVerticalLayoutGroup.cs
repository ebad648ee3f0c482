/*
 * Measures the children along and across the line, then places them by those sizes. CalcAlongAxis
 * passes the group's minimum, preferred and flexible size to SetLayoutInput; SetChildrenAlongAxis
 * then shares out the node's real size, through PlaceAlong in the direction of the line and
 * PlaceAcross at right angles to it. An axis has to be measured before it is placed, as PlaceAlong
 * reads the totals back from Width and Height. A subclass chooses the direction through
 * IsVertical.
 */
using Engine;

namespace Norvo.GameEngine.UI.Layout;

/// <summary>Arranges the children in one line and shares out the room between them.</summary>
public abstract class JHorizontalOrVerticalLayoutGroup : LayoutGroup
{
    private float lineSpacing;
    private bool forceExpandWidth = true;
    private bool forceExpandHeight = true;

    public float spacing { get => lineSpacing; set => Set(ref lineSpacing, value); }

    /// <summary>Every child takes part in the room that is left over, at least with a share of 1.</summary>
    public bool childForceExpandWidth { get => forceExpandWidth; set => Set(ref forceExpandWidth, value); }

    public bool childForceExpandHeight { get => forceExpandHeight; set => Set(ref forceExpandHeight, value); }

    protected abstract bool IsVertical { get; }

    public override void MeasureWidth()
    {
        base.MeasureWidth();
        CalcAlongAxis(Axis.Horizontal, IsVertical);
    }

    public override void MeasureHeight() => CalcAlongAxis(Axis.Vertical, IsVertical);

    public override void SetLayoutHorizontal() => SetChildrenAlongAxis(Axis.Horizontal, IsVertical);

    public override void SetLayoutVertical() => SetChildrenAlongAxis(Axis.Vertical, IsVertical);

    protected void CalcAlongAxis(Axis axis, bool isVertical)
    {
        float edges = Padding.Along(axis);
        var total = new LayoutSize(edges, edges, 0);
        foreach (var child in LayoutChildren)
        {
            var size = SizeOf(child, axis);
            total = IsAlong(axis, isVertical)
                ? new(
                    total.Minimum + size.Minimum + spacing,
                    total.Preferred + size.Preferred + spacing,
                    total.Flexible + size.Flexible)
                : new(
                    Math.Max(total.Minimum, size.Minimum + edges),
                    Math.Max(total.Preferred, size.Preferred + edges),
                    Math.Max(total.Flexible, size.Flexible));
        }
        // The loop added a gap for each child, one too many: 40 and 60 with spacing 10 come to
        // 120, less 10 is 110.
        if (IsAlong(axis, isVertical) && LayoutChildren.Count > 0)
            total = total with { Minimum = total.Minimum - spacing, Preferred = total.Preferred - spacing };
        SetLayoutInput(axis, total with { Preferred = Math.Max(total.Minimum, total.Preferred) });
    }

    protected void SetChildrenAlongAxis(Axis axis, bool isVertical)
    {
        if (IsAlong(axis, isVertical))
            PlaceAlong(axis);
        else
            PlaceAcross(axis);
    }

    /// <summary>
    /// Compares two truths: the vertical axis runs along a column, the horizontal one along a row.
    /// </summary>
    private static bool IsAlong(Axis axis, bool isVertical) => axis == Axis.Vertical == isVertical;

    private void PlaceAcross(Axis axis)
    {
        var full = Node.Size[(int)axis];
        var inner = full - Padding.Along(axis);
        foreach (var child in LayoutChildren)
        {
            var size = SizeOf(child, axis);
            // With 200 inside the padding, a child that prefers 80 gets 80, a flexible one gets
            // 200, and one with a minimum of 250 gets 250 and sticks out.
            var bound = size.Flexible > 0 ? full : size.Preferred;
            var required = inner < size.Minimum ? size.Minimum : Math.Min(inner, bound);
            PlaceChild(child, axis, StartOffset(axis, required), required);
        }
    }

    private void PlaceAlong(Axis axis)
    {
        var full = Node.Size[(int)axis];
        var total = axis == Axis.Horizontal ? Width : Height;
        float position = axis == Axis.Horizontal ? Padding.Left : Padding.Top;
        // Alignment matters only when room is left over and no child takes it.
        if (total.Flexible == 0 && full > total.Preferred)
            position = StartOffset(axis, total.Preferred - Padding.Along(axis));

        // How far the children grow from minimum to preferred: totals of 100 and 300 in a node of
        // 200 give 0.5, so a child between 40 and 120 gets 80. Equal totals would divide by zero.
        var towardsPreferred = total.Minimum == total.Preferred
            ? 0
            : Math.Clamp((full - total.Minimum) / (total.Preferred - total.Minimum), 0, 1);
        // Room beyond the preferred total goes out by flexible shares: 500 against 300 with 2
        // shares gives 100 for each.
        var extra = full > total.Preferred && total.Flexible > 0 ? (full - total.Preferred) / total.Flexible : 0;
        foreach (var child in LayoutChildren)
        {
            var size = SizeOf(child, axis);
            var length = size.Minimum + (size.Preferred - size.Minimum) * towardsPreferred + size.Flexible * extra;
            PlaceChild(child, axis, position, length);
            position += length + spacing;
        }
    }

    private LayoutSize SizeOf(Node child, Axis axis)
    {
        var size = Engine.Layout.SizeOf(child, axis);
        // Measuring and placing both read sizes through here, so the shares handed out match the
        // total. A child with a share of 3 keeps it, one with 0 is raised to 1.
        var expands = axis == Axis.Horizontal ? childForceExpandWidth : childForceExpandHeight;
        return expands ? size with { Flexible = Math.Max(size.Flexible, 1) } : size;
    }
}
