using System.Numerics;

namespace Engine;

public enum Axis { Horizontal, Vertical }

/// <summary>Where the children stand in a group that is larger than they are: row by row.</summary>
public enum ChildAlignment
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

/// <summary>Free room at the edges inside a group, in whole units.</summary>
public readonly record struct Padding(int Left, int Right, int Top, int Bottom)
{
    public Padding(int all) : this(all, all, all, all) { }

    public int Along(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;
}

/// <summary>What all groups share that arrange the children of their node.</summary>
public abstract class LayoutGroup : Component, ILayoutElement, ILayoutController
{
    private readonly LayoutSize[] sizes = [LayoutSize.Unset, LayoutSize.Unset];
    private Padding padding;
    private ChildAlignment alignment;

    public Padding Padding { get => padding; set => Set(ref padding, value); }

    public ChildAlignment ChildAlignment { get => alignment; set => Set(ref alignment, value); }

    /// <summary>The group's own wish, as last measured.</summary>
    public LayoutSize Width => sizes[0];

    public LayoutSize Height => sizes[1];

    /// <summary>The children that take part, in order.</summary>
    protected List<Node> LayoutChildren { get; } = [];

    /// <summary>Collects the children; a group measures them after that.</summary>
    public virtual void MeasureWidth()
    {
        LayoutChildren.Clear();
        foreach (var child in Node.Children)
            if (child.Active && !child.Components.Any(each =>
                each is ILayoutIgnorer { IgnoresLayout: true } && each.IsWorking))
                LayoutChildren.Add(child);
    }

    public abstract void MeasureHeight();

    public abstract void SetLayoutHorizontal();

    public abstract void SetLayoutVertical();

    protected void SetLayoutInput(Axis axis, LayoutSize size) => sizes[(int)axis] = size;

    /// <summary>Where children of this size together begin, from the left or the top edge.</summary>
    protected float StartOffset(Axis axis, float required)
    {
        var share = (axis == Axis.Horizontal ? (int)alignment % 3 : (int)alignment / 3) * 0.5f;
        var start = axis == Axis.Horizontal ? padding.Left : padding.Top;
        return start + (Node.Size[(int)axis] - required - padding.Along(axis)) * share;
    }

    /// <summary>Puts a child at a distance from the group's left or top edge.</summary>
    protected static void PlaceChild(Node child, Axis axis, float position, float size)
    {
        var index = (int)axis;
        var edge = axis == Axis.Horizontal ? 0 : 1;
        child.AnchorMin = With(child.AnchorMin, index, edge);
        child.AnchorMax = With(child.AnchorMax, index, edge);
        child.SizeDelta = With(child.SizeDelta, index, size);
        child.AnchoredPosition = With(child.AnchoredPosition, index, axis == Axis.Horizontal
            ? position + size * child.Pivot.X
            : -position - size * (1 - child.Pivot.Y));
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkForRebuild();
    }

    protected void MarkForRebuild()
    {
        if (IsWorking)
            Node.Stage!.Layout.Mark(Node);
    }

    protected override void OnEnabled() => MarkForRebuild();

    protected override void OnDisabled() => Node.Stage?.Layout.Mark(Node);

    protected internal override void OnRectangleChanged() => MarkForRebuild();

    protected internal override void OnChildrenChanged() => MarkForRebuild();

    private static Vector2 With(Vector2 vector, int index, float value)
    {
        vector[index] = value;
        return vector;
    }
}
