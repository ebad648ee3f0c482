/*
 * Works out a content size from the children's minimum sizes, or from a grid, and sizes the node
 * by it, one axis at a time. Changes only mark the node in the stage's layout; the fitting itself
 * happens in SetLayoutHorizontal and SetLayoutVertical, or at once through ForceUpdate. After a
 * fit the size is compared with the last one, and a difference makes the fitter of the parent node
 * update as well, and so on upwards.
 */
using Engine;
using Norvo.GameEngine.UI.Extensions;

namespace Norvo.GameEngine.UI.Layout;

/// <summary>Makes its node as large as the smallest sizes of its children ask, and tells the fitter above when that
/// changed something, so that nested ones grow and shrink together.</summary>
public class JContentSizeFitter : Component, ILayoutController
{
    public enum JFitMode { Expand, MinSize }

    /// <summary>
    /// One size for each axis, by its number; an unchanged one ends the climb to the parents.
    /// </summary>
    private readonly float[] lastSize = [0, 0];
    private JFitMode horizontal = JFitMode.Expand;
    private JFitMode vertical = JFitMode.MinSize;

    /// <summary>When set, a side that expands is never smaller than this.</summary>
    public Node? Viewport { get; set; }

    /// <summary>Decides how the children are counted together.</summary>
    public LayoutGroup? LayoutGroup { get; set; }

    /// <summary>Gives the limits and receives the size.</summary>
    public JLayoutElement? LayoutElement { get; set; }

    public JFitMode horizontalFit { get => horizontal; set => Set(ref horizontal, value); }

    public JFitMode verticalFit { get => vertical; set => Set(ref vertical, value); }

    public void SetLayoutHorizontal() => HandleSelfFittingAlongAxis(Axis.Horizontal);

    public void SetLayoutVertical() => HandleSelfFittingAlongAxis(Axis.Vertical);

    /// <summary>Fits one side at once and arranges the children anew.</summary>
    public void ForceUpdate(Axis axis)
    {
        HandleSelfFittingAlongAxis(axis);
        if (axis == Axis.Horizontal)
        {
            LayoutGroup?.MeasureWidth();
            LayoutGroup?.SetLayoutHorizontal();
        }
        else
        {
            LayoutGroup?.MeasureHeight();
            LayoutGroup?.SetLayoutVertical();
        }
    }

    protected override void OnEnabled() => SetDirty();

    protected override void OnDisabled() => Node.Stage?.Layout.Mark(Node);

    protected override void OnRectangleChanged() => SetDirty();

    private void SetDirty()
    {
        if (IsWorking)
            Node.Stage!.Layout.Mark(Node);
    }

    private void HandleSelfFittingAlongAxis(Axis axis)
    {
        var content = ContentSize(axis);
        // An expanding side keeps its size unless there is a Viewport and some content. In a
        // viewport of 500, content of 300 gives 500 and content of 700 gives 700.
        if ((axis == Axis.Horizontal ? horizontalFit : verticalFit) == JFitMode.MinSize)
            FitToContent(axis, content);
        else if (Viewport is not null && content > 0)
            SetSizeDelta(axis, Math.Max(content, Viewport.Size[(int)axis]));

        var size = Node.Size[(int)axis];
        if (size == lastSize[(int)axis])
            return;
        // Stored before the parent is told, so that a call which comes back here with the same
        // size stops.
        lastSize[(int)axis] = size;
        Node.Parent?.Find<JContentSizeFitter>()?.ForceUpdate(axis);
    }

    private void FitToContent(Axis axis, float content)
    {
        if (axis == Axis.Horizontal)
        {
            // Without content the node keeps its width, but the element still gets a minimum of 0.
            // The limit raises only the node: content of 80 with a limit of 120 gives a width of
            // 120 and a minWidth of 80.
            if (content > 0)
                Node.SetWidth(Math.Max(content, LayoutElement?.minWidthLimit ?? content));
            if (LayoutElement is not null)
                LayoutElement.minWidth = content;
        }
        else
        {
            if (content > 0)
                Node.SetHeight(Math.Max(content, LayoutElement?.minHeightLimit ?? content));
            if (LayoutElement is not null)
                LayoutElement.minHeight = content;
        }
    }

    private float ContentSize(Axis axis)
    {
        if (LayoutGroup is JGridLayoutGroup grid)
        {
            // The grid's Size is only as fresh as its last placing, so it is placed first.
            grid.SetLayoutVertical();
            return grid.Size[(int)axis];
        }
        if (LayoutGroup is not (null or JHorizontalOrVerticalLayoutGroup))
            return 0;

        var sizes = Node.Children
            .Where(child => child.IsVisible)
            .Select(child => child.Find<JLayoutElement>())
            .Where(element => element is { IsWorking: true, ignoreLayout: false })
            .Select(element => Math.Max(0, axis == Axis.Horizontal ? element!.minWidth : element!.minHeight))
            .ToArray();
        // Without a group the sizes add up on both axes, with no padding or spacing.
        if (LayoutGroup is not JHorizontalOrVerticalLayoutGroup line)
            return sizes.Sum();
        var isAlong = axis == Axis.Vertical == line is JVerticalLayoutGroup;
        // In a column with heights 30 and 50, spacing 10 and padding 5 on each side, the height is
        // 10 + 80 + 10 = 100, while the width is that of the widest child plus padding.
        return line.Padding.Along(axis) + (isAlong
            ? sizes.Sum() + line.spacing * Math.Max(0, sizes.Length - 1)
            : sizes.DefaultIfEmpty(0).Max());
    }

    private void SetSizeDelta(Axis axis, float value)
    {
        var delta = Node.SizeDelta;
        delta[(int)axis] = value;
        Node.SizeDelta = delta;
    }

    private void Set(ref JFitMode field, JFitMode value)
    {
        if (field == value)
            return;
        field = value;
        SetDirty();
    }
}
